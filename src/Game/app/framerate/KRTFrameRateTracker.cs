/*
 * Counts frames and sums their real time until at least one second has passed, then divides: 61
 * frames in 1.02 seconds give about 59.8.
 */
namespace KRT.Common;

/// <summary>Tracks the frame rate, averaged over each full second.</summary>
public sealed class KRTFrameRateTracker : KRTIUpdatable
{
    private int fpsFrameCount;
    private float fpsDeltaTime;

    public float fps { get; set; }

    public void DoFirstUpdate() { }

    public void DoUpdate(KRTTimeVals argTimeVals)
    {
        fpsFrameCount++;
        fpsDeltaTime += argTimeVals.deltaRealTime;
        if (fpsDeltaTime < 1)
            return;
        fps = fpsFrameCount / fpsDeltaTime;
        fpsFrameCount = 0;
        fpsDeltaTime = 0;
    }
}
