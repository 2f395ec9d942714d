namespace KRT.Common;

/// <summary>
/// The frame rate limiter lowers the rate in steps while the player is idle. Code that needs the full rate resets the timer or registers a
/// blocker.
/// </summary>
public sealed class KRTFrameRateLimiter : KRTIUpdatable, KRTISaveable
{
    private static readonly Static<KRTEvent> s_started = new(static () => new KRTEvent()), s_stopped = new(static () => new KRTEvent());

    private readonly KRTIntTuple[] timeFramerateSteps;
    private readonly List<Func<bool>> frameRateLimiterBlockers = [];
    private int currentFramerateIndex;
    private float timerCount;
    private bool isPaused;

    /// <param name="argTimeFrameRateSteps">Idle seconds and frames per second of each step; the first is the full rate.</param>
    public KRTFrameRateLimiter(KRTIntTuple[] argTimeFrameRateSteps)
    {
        timeFramerateSteps = argTimeFrameRateSteps.Length < 2 ? defaulttimeFramerateSteps : argTimeFrameRateSteps;
        ResetTimer(0);
    }

    public static KRTIntTuple[] defaulttimeFramerateSteps => [new(0, 60), new(0, 20)];

    public static KRTEvent OnFrameRateLimiterStarted { get => s_started.Value!; set => s_started.Value = value; }

    public static KRTEvent OnFrameRateLimiterStopped { get => s_stopped.Value!; set => s_stopped.Value = value; }

    /// <summary>Whether a blocker kept the full rate in the last update.</summary>
    public bool IsBlocked { get; private set; }

    public bool ShouldBeBlocked => AreFrameRateBlockersEnabled();

    public static void SetFrameRate(int newFrameRate)
    {
        if (newFrameRate == Time.TargetRate)
            return;
        (newFrameRate is >= 1 and <= 59 ? OnFrameRateLimiterStarted : OnFrameRateLimiterStopped).Trigger();
        Time.TargetRate = newFrameRate;
    }

    /// <summary>Restores the full rate and keeps it for at least this many seconds.</summary>
    public void ResetTimer(float timeToAddToTimer)
    {
        UseStep(0);
        timerCount = Math.Max(timeToAddToTimer, timerCount);
    }

    public void Pause() => isPaused = true;

    public void ResetAndPause()
    {
        ResetTimer(0);
        isPaused = true;
    }

    public void Resume() => isPaused = false;

    public void AddFrameRateLimiterBlocker(Func<bool> blocker)
    {
        if (!frameRateLimiterBlockers.Contains(blocker))
            frameRateLimiterBlockers.Add(blocker);
    }

    public void RemoveFrameRateLimiterBlocker(Func<bool> blocker) => frameRateLimiterBlockers.Remove(blocker);

    public bool AreFrameRateBlockersEnabled()
    {
        for (int i = 0; i < frameRateLimiterBlockers.Count; i++)
        {
            if (frameRateLimiterBlockers[i]())
                return true;
        }
        return false;
    }

    public void DoFirstUpdate() { }

    public void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (AreFrameRateBlockersEnabled())
        {
            if (!IsBlocked)
                UseStep(0);
            IsBlocked = true;
            IdleWork.Postpone();
            return;
        }
        IsBlocked = false;
        if (isPaused)
            return;
        timerCount -= argTimeVals.deltaGameTime;
        if (timerCount > 0)
            return;
        // A negative timerCount is the time that the player has been idle.
        int step = Math.Max(1, currentFramerateIndex);
        if (currentFramerateIndex > 0)
        {
            while (step + 1 < timeFramerateSteps.Length && -timerCount >= timeFramerateSteps[step + 1].item1)
                step++;
        }
        if (step != currentFramerateIndex)
            UseStep(step);
    }

    public void LoadMyData(KRTIStorageReader argReader) { }

    public void SaveMyData(KRTIStorageWriter argWriter) { }

    private void UseStep(int index)
    {
        currentFramerateIndex = index;
        SetFrameRate(timeFramerateSteps[index].item2);
    }
}
