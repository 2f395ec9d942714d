/*
 * Registers one predicate with the game manager on the first scroll and removes it when the
 * 0.2-second countdown ends; scrolls in between only set that countdown back to its full time.
 */
using KRT.Common;
using KRT.Timer;

namespace KRT.CrossPromotion;

/// <summary>Blocks the frame rate limiter during scrolling and shortly after.</summary>
internal sealed class KRTScrollFrameRateBlocker
{
    private const float COUNTDOWN_TIMER_DURATION = 0.2f;

    private readonly Func<bool> _isScrolling;
    private KRTCountdownTimer? _timer;

    public KRTScrollFrameRateBlocker() => _isScrolling = () => _timer is not null;

    public void Scrolled()
    {
        if (_timer is { } running)
        {
            running.SetTime(COUNTDOWN_TIMER_DURATION);
            return;
        }
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(_isScrolling);
        _timer = new KRTCountdownTimer(COUNTDOWN_TIMER_DURATION, _ =>
        {
            // Cleared before the removal, so the predicate is already false and the next scroll
            // registers again.
            _timer = null;
            KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(_isScrolling);
        });
        _timer.Start();
    }
}
