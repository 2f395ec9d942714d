using System.Text;
using KRT.Common;
using KRT.Extensions;
using KRT.TimedEvents;

namespace KRT.UI.TimedEvents;

/// <summary>A label that says how long an event goes on, or when it begins.</summary>
public sealed class KRTTimedEventCountdownTimer
{
    private StringBuilder? timeLeftSB;
    private double approxSecondsLeft = double.MaxValue;
    private int secondsShown;
    private string localizedTimeLeft = "";

    public Label countdownTimer = null!;

    public void Init(KRTITimedEventData data, string prefix)
    {
        timeLeftSB = new StringBuilder();
        approxSecondsLeft = data.GetCountdownTimeSpan(KRTDateTime.Now).spanBetweenTimes.TotalSeconds;
        localizedTimeLeft = prefix;
        UpdateTimeLeft();
    }

    public void UpdateTimeLeft()
    {
        if (timeLeftSB is not { } text)
            return;
        secondsShown = (int)approxSecondsLeft;
        KRTTimedEventLibraryManager.SetTimeLeftText(localizedTimeLeft, text, approxSecondsLeft);
        countdownTimer.Set(text);
    }

    public void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (timeLeftSB is null)
            return;
        approxSecondsLeft -= argTimeVals.deltaRealTime;
        if ((int)approxSecondsLeft != secondsShown)
            UpdateTimeLeft();
    }
}
