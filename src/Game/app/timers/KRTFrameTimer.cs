/*
 * Counts its own updates, so paused frames do not count; a target of 0 or 1 completes on the first
 * update, and a rerun needs currentFrameCount reset.
 */
using KRT.Common;

namespace KRT.Timer;

/// <summary>A timer that completes after a number of frames.</summary>
public sealed class KRTFrameTimer(int argFrameCount, KRTTimerBase.OnTimerCompleteCallback? argOnComplete)
    : KRTTimerBase(0, 0, argOnComplete)
{
    public int targetFrameCount { get; set; } = argFrameCount;

    public int currentFrameCount { get; set; }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (++currentFrameCount >= targetFrameCount)
            StopAndCallCompleteDelegate();
    }
}
