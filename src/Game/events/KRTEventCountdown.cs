using System.Text;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// A countdown to an event's start or end, as text after a prefix. The callback gets the text at once and whenever the whole seconds
/// change.
/// </summary>
public sealed class KRTEventCountdown
{
    private readonly StringBuilder timeLeftSB = new();
    private readonly string prefix;
    private readonly Action<StringBuilder> show;
    private double approxSecondsLeft;

    public KRTEventCountdown(string prefix, KRTTimeSpan timeLeft, Action<StringBuilder> show)
    {
        this.prefix = prefix;
        this.show = show;
        approxSecondsLeft = timeLeft.spanBetweenTimes.TotalSeconds;
        Refresh();
    }

    public void Advance(float seconds)
    {
        int before = (int)approxSecondsLeft;
        approxSecondsLeft -= seconds;
        if ((int)approxSecondsLeft != before)
            Refresh();
    }

    public void Refresh()
    {
        timeLeftSB.Clear().Append(prefix);
        KRTLocalization.AppendTimeLeft((int)approxSecondsLeft, timeLeftSB);
        show(timeLeftSB);
    }
}
