namespace KRT.Common;

// The frame rate, for everybody who needs it high.
public abstract partial class KRTGameManagerBase
{
    private const float FRAME_RATE_LIMITER_RESET_AMOUNT_ON_SCROLL = 0.1f;

    private Action? _resetOnScroll;

    protected virtual void UpdateFrameRateLimiter(KRTTimeVals argTimeVals) => frameRateLimiter?.DoUpdate(argTimeVals);

    /// <summary>Keeps the full rate for at least this long.</summary>
    public virtual void ResetFrameRateLimiterTimer(float timerAmount) => frameRateLimiter?.ResetTimer(timerAmount);

    public virtual void ResetAndPauseFrameRateLimiter() => frameRateLimiter?.ResetAndPause();

    public virtual void ResumeFrameRateLimiter() => frameRateLimiter?.Resume();

    public virtual void PauseFrameRateLimiter() => frameRateLimiter?.Pause();

    /// <summary>Scrolling keeps the full rate.</summary>
    public virtual void FrameRateLimiterObserveScrollRect(ScrollView argScollRect)
    {
        _resetOnScroll ??= () => ResetFrameRateLimiterTimer(FRAME_RATE_LIMITER_RESET_AMOUNT_ON_SCROLL);
        argScollRect.Changed.Remove(_resetOnScroll);
        argScollRect.Changed.Add(_resetOnScroll);
    }

    public virtual void HandleFrameRateLimiterStarted() => KRTAnalyticsManager.instance?.StartSendingExpensiveEvents();

    public virtual void HandleFrameRateLimiterStopped() => KRTAnalyticsManager.instance?.StopSendingExpensiveEvents();

    /// <summary>Keeps the full rate while the function answers true.</summary>
    public virtual void AddFrameRateLimiterBlocker(Func<bool> func) => frameRateLimiter?.AddFrameRateLimiterBlocker(func);

    public virtual void RemoveFrameRateLimiterBlocker(Func<bool> func) => frameRateLimiter?.RemoveFrameRateLimiterBlocker(func);
}
