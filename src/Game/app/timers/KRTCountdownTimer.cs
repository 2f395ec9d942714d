/*
 * Subtracts each frame's real time; once nothing remains, it sets the time to exactly 0 and stops
 * before the callback runs.
 */
using KRT.Common;

namespace KRT.Timer;

/// <summary>A timer that counts down to zero and completes.</summary>
public sealed class KRTCountdownTimer(float argStartingTime, KRTTimerBase.OnTimerCompleteCallback? argOnComplete = null)
    : KRTTimerBase(0, argStartingTime, argOnComplete)
{
    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        time -= argTimeVals.deltaRealTime;
        if (time > 0)
            return;
        time = 0;
        StopAndCallCompleteDelegate();
    }
}
