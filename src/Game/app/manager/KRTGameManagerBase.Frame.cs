namespace KRT.Common;

// What happens every frame.
public abstract partial class KRTGameManagerBase
{
    private const float LONGEST_GAME_STEP = 0.2f;

    private uint numFailedInitializations;
    private bool haveSystemChecksThrown;
    private int numFramesBeforeMemoryCleanup = -1, fpsFrameCount;
    private float fpsDeltaTime;
    private bool engineSplashScreenDismissed, wasBackButtonPressed;

    /// <summary>Frames per second of the last full second.</summary>
    public float fps { get; set; }

    /// <summary>Whether the last try of the system checks or of the first update has thrown.</summary>
    public bool isStartFailing => !isInitialized && (numFailedInitializations > 0 || (haveSystemChecksThrown && doSystemsNeedToBeChecked));

    protected override void OnFrame(float delta)
    {
        if (instance != this || !AreSystemsChecked())
            return;
        if (isInitialized)
            DoUpdate(new KRTTimeVals(Math.Min(delta, LONGEST_GAME_STEP), delta));
        else if (!TryFirstUpdate())
            return;
        CountDownToCleanup();
        if (!engineSplashScreenDismissed)
        {
            engineSplashScreenDismissed = true;
            OnEngineSplashScreenDismissed();
        }
        WatchBackKey();
        SaveWhenIdle();
        TellOfSaveTrouble();
        CountFrame(delta);
    }

    /// <summary>Steps the managers.</summary>
    protected virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    /// <summary>Frees what nothing uses any more, in so many frames.</summary>
    public virtual void ScheduleMemoryCleanup(int numFrames) => numFramesBeforeMemoryCleanup = numFrames;

    public virtual void PerformResourcesCleanup() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    private bool TryFirstUpdate()
    {
        try
        {
            DoFirstUpdate();
        }
        catch (Exception e)
        {
            if (numFailedInitializations++ == 0)
                KRTLogger.LogException("DoFirstUpdateFailed", "There was an exception in DoFirstUpdate", e);
            return false;
        }
        if (numFailedInitializations > 0)
        {
            KRTLogger.LogException(
                "DoFirstUpdateRecovery",
                $"Do first update failed initially, but was able to recover after {numFailedInitializations} attempts",
                "KRTGameManagerBase.DoFirstUpdate()");
        }
        isInitialized = true;
        OnFirstUpdateFinished();
        return true;
    }

    private void CountDownToCleanup()
    {
        if (numFramesBeforeMemoryCleanup > 0 && --numFramesBeforeMemoryCleanup == 0)
            PerformResourcesCleanup();
    }

    private void WatchBackKey()
    {
        if (Input.Pressed(Key.Escape) || Input.Pressed(Key.Back))
        {
            wasBackButtonPressed = true;
            OnAndroidBackButtonPressed();
        }
        else if (wasBackButtonPressed && !Input.Held(Key.Escape) && !Input.Held(Key.Back))
        {
            wasBackButtonPressed = false;
            OnAndroidBackButtonReleased();
        }
    }

    private void CountFrame(float delta)
    {
        fpsFrameCount++;
        fpsDeltaTime += delta;
        if (fpsDeltaTime < 1)
            return;
        fps = fpsFrameCount / fpsDeltaTime;
        fpsFrameCount = 0;
        fpsDeltaTime = 0;
    }
}
