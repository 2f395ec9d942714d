namespace KRT.Common;

// Access to the frame rate limiter.
public abstract partial class KRTGameManagerBase
{
    private const float FRAME_RATE_LIMITER_RESET_AMOUNT_ON_SCROLL = 0.1f;

    private Action? _resetOnScroll;

    protected virtual void UpdateFrameRateLimiter(KRTTimeVals argTimeVals) => frameRateLimiter?.DoUpdate(argTimeVals);

    /// <summary>Keeps the full frame rate for at least this many seconds.</summary>
    public virtual void ResetFrameRateLimiterTimer(float timerAmount) => frameRateLimiter?.ResetTimer(timerAmount);

    public virtual void ResetAndPauseFrameRateLimiter() => frameRateLimiter?.ResetAndPause();

    public virtual void ResumeFrameRateLimiter() => frameRateLimiter?.Resume();

    public virtual void PauseFrameRateLimiter() => frameRateLimiter?.Pause();

    /// <summary>Keeps the full frame rate while this view scrolls.</summary>
    public virtual void FrameRateLimiterObserveScrollRect(ScrollView argScollRect)
    {
        _resetOnScroll ??= () => ResetFrameRateLimiterTimer(FRAME_RATE_LIMITER_RESET_AMOUNT_ON_SCROLL);
        argScollRect.Changed.Remove(_resetOnScroll);
        argScollRect.Changed.Add(_resetOnScroll);
    }

    public virtual void HandleFrameRateLimiterStarted() => KRTAnalyticsManager.instance.StartSendingExpensiveEvents();

    public virtual void HandleFrameRateLimiterStopped() => KRTAnalyticsManager.instance.StopSendingExpensiveEvents();

    /// <summary>Keeps the full frame rate while the function returns true.</summary>
    public virtual void AddFrameRateLimiterBlocker(Func<bool> func) => frameRateLimiter?.AddFrameRateLimiterBlocker(func);

    public virtual void RemoveFrameRateLimiterBlocker(Func<bool> func) => frameRateLimiter?.RemoveFrameRateLimiterBlocker(func);
}
