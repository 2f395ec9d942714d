using KRT.Common;

namespace KRT.Timer;

/// <summary>
/// A timer that calls back at every interval until it is stopped. A long frame fires once for each interval that it spans.
/// </summary>
public sealed class KRTIntervalTimer(float argInterval, KRTTimerBase.OnTimerCompleteCallback? argOnInterval)
    : KRTTimerBase(argInterval, 0, argOnInterval)
{
    public float nextIntervalTime { get; set; } = argInterval;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        time += argTimeVals.deltaRealTime;
        while (time >= nextIntervalTime)
        {
            nextIntervalTime += targetTime;
            delOnComplete?.Invoke(this);
        }
    }
}
