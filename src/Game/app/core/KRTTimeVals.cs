namespace KRT.Common;

/// <summary>
/// The time step of one frame in seconds. Timers use real time; tweens use game time, which is capped so that a slow frame causes no jump.
/// </summary>
public readonly record struct KRTTimeVals(float deltaGameTime, float deltaRealTime)
{
    public static readonly KRTTimeVals ZERO = new(0, 0), ONE = new(1, 1);

    public static KRTTimeVals operator *(KRTTimeVals a, KRTTimeVals b) =>
        new(a.deltaGameTime * b.deltaGameTime, a.deltaRealTime * b.deltaRealTime);
}
