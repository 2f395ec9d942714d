using KRT.Common;
using KRT.Extensions;
using KRT.TimedEvents;

namespace KRT.UI.TimedEvents;

/// <summary>A label that says how long an event goes on, or when it begins.</summary>
public sealed class KRTTimedEventCountdownTimer
{
    private KRTEventCountdown? countdown;

    public Label countdownTimer = null!;

    public void Init(KRTITimedEventData data, string prefix) =>
        countdown = new KRTEventCountdown(prefix, data.GetCountdownTimeSpan(KRTDateTime.Now), text => countdownTimer.Set(text));

    public void UpdateTimeLeft() => countdown?.Refresh();

    public void DoUpdate(KRTTimeVals argTimeVals) => countdown?.Advance(argTimeVals.deltaRealTime);
}
