using KRT.Animations;
using KRT.Extensions.EngineUI;

namespace KRT.Goals;

public partial class KRTGoalsElements
{
    private const float SCROLL_DURATION = 0.25f;

    private KRTAnchoredPositionTweener? scrollTweener;

    public bool IsScrolling => scrollTweener is { tweenCompleted: false };

    /// <summary>Scrolls a goal's view to the middle of the viewport.</summary>
    /// <param name="alwaysDelay">Takes the full scroll duration even if the view is already there.</param>
    public void ScrollToGoalAtIndex(int slot, bool animated, Action? onCompleted, bool alwaysDelay = false)
    {
        if (goalScrollRect.Content.Live() is not { } content || GetGoalViewAtIndex(slot) is not { } card)
        {
            onCompleted?.Invoke();
            return;
        }
        // Scrolling may be disabled during the awards, so it is enabled briefly to compute the target.
        bool canScroll = goalScrollRect.Y;
        goalScrollRect.Y = true;
        Vector2 from = content.AnchoredPosition, to = goalScrollRect.AutoPositionToItem(card.Rect, useViewportSize: true, Vector2.Zero);
        goalScrollRect.Y = canScroll;
        if (!alwaysDelay && (!animated || Vector2.DistanceSquared(from, to) < 1))
        {
            onCompleted?.Invoke();
            return;
        }
        content.AnchoredPosition = from;
        KRTAnchoredPositionTweener? tween = null;
        scrollTweener = tween = KRTAnchoredPositionTweener.GetPooledTween(
            from, to, content, SCROLL_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                if (scrollTweener == tween)
                    scrollTweener = null;
                onCompleted?.Invoke();
            });
        tween.Start();
    }

    public void CancelScrollToGoalAtIndex(bool performCallback)
    {
        KRTAnchoredPositionTweener? tween = scrollTweener;
        if (!performCallback)
            scrollTweener = null;
        tween?.Remove(argTweenValueToEnd: true, argCallOnComplete: performCallback);
    }
}
