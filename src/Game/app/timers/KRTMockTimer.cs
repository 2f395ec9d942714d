using KRT.Common;

namespace KRT.Timer;

/// <summary>A timer that advances only through <see cref="AddTime"/>.</summary>
public sealed class KRTMockTimer(float argStartingTime = 0) : KRTTimerBase(-1, argStartingTime, null)
{
    public void AddTime(float argSeconds) => time += argSeconds;

    public override void DoUpdate(KRTTimeVals argTimeVals) { }
}
