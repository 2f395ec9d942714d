namespace KRT.Common;

// The per-frame update.
public abstract partial class KRTGameManagerBase
{
    private const float LONGEST_GAME_STEP = 0.2f;

    private readonly KRTFrameRateTracker _frameRate = new();
    private uint numFailedInitializations;
    private bool haveSystemChecksThrown;
    private int numFramesBeforeMemoryCleanup = -1;
    private bool engineSplashScreenDismissed, wasBackButtonPressed;

    /// <summary>Frames per second of the last full second.</summary>
    public float fps { get => _frameRate.fps; set => _frameRate.fps = value; }

    /// <summary>Whether the last attempt at the system checks or the first update threw an exception.</summary>
    public bool isStartFailing => !isInitialized && (numFailedInitializations > 0 || (haveSystemChecksThrown && doSystemsNeedToBeChecked));

    protected override void OnFrame(float delta)
    {
        if (instance != this || !AreSystemsChecked())
            return;
        var step = new KRTTimeVals(Math.Min(delta, LONGEST_GAME_STEP), delta);
        float scale = DEBUG ? debugTimeScale : 1;
        if (isInitialized)
            DoUpdate(new KRTTimeVals(step.deltaGameTime * scale, step.deltaRealTime * scale));
        else if (!TryFirstUpdate())
            return;
        CountDownToCleanup();
        if (!engineSplashScreenDismissed)
        {
            engineSplashScreenDismissed = true;
            OnEngineSplashScreenDismissed();
        }
        WatchBackKey();
        SaveAndPauseWhenIdle();
        ShowPendingSaveNotice();
        _frameRate.DoUpdate(step);
    }

    /// <summary>Updates the managers.</summary>
    protected virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    /// <summary>Schedules a garbage collection after this many frames.</summary>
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
        if (numFramesBeforeMemoryCleanup <= 0)
            return;
        numFramesBeforeMemoryCleanup--;
        if (numFramesBeforeMemoryCleanup == 0)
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
}
