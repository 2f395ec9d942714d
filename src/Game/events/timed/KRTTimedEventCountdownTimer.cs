using KRT.Common;
using KRT.Extensions;
using KRT.TimedEvents;

namespace KRT.UI.TimedEvents;

/// <summary>A label that counts down to a timed event's start or end.</summary>
public sealed class KRTTimedEventCountdownTimer
{
    private KRTEventCountdown? countdown;

    public Label countdownTimer = null!;

    public void Init(KRTITimedEventData data, string prefix) =>
        countdown = new KRTEventCountdown(prefix, data.GetCountdownTimeSpan(KRTDateTime.Now), text => countdownTimer.Set(text));

    public void UpdateTimeLeft() => countdown?.Refresh();

    public void DoUpdate(KRTTimeVals argTimeVals) => countdown?.Advance(argTimeVals.deltaRealTime);
}
