namespace KRT.Common;

/// <summary>
/// The time step of one frame in seconds. Clocks and timers follow real time; what moves follows game time, which is
/// capped so that a slow frame makes nothing jump.
/// </summary>
public readonly record struct KRTTimeVals(float deltaGameTime, float deltaRealTime)
{
    public static readonly KRTTimeVals ZERO = new(0, 0), ONE = new(1, 1);

    public static KRTTimeVals operator *(KRTTimeVals a, KRTTimeVals b) =>
        new(a.deltaGameTime * b.deltaGameTime, a.deltaRealTime * b.deltaRealTime);
}
