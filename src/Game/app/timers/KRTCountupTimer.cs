using KRT.Common;

namespace KRT.Timer;

/// <summary>A timer that counts up to its target time, or forever.</summary>
public sealed class KRTCountupTimer(
    float argTargetTime, float argStartingTime = 0, KRTTimerBase.OnTimerCompleteCallback? argOnComplete = null)
    : KRTTimerBase(argTargetTime, argStartingTime, argOnComplete)
{
    /// <summary>The target time of a timer that never completes.</summary>
    public const float INFINITE_COUNT_UP_TIME = -1;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        time += argTimeVals.deltaRealTime;
        if (targetTime == INFINITE_COUNT_UP_TIME || time < targetTime)
            return;
        time = targetTime;
        StopAndCallCompleteDelegate();
    }
}
