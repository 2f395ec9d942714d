using KRT.Animations;
using KRT.Extensions.EngineUI;

namespace KRT.Goals;

public partial class KRTGoalsElements
{
    private const float SCROLL_DURATION = 0.25f;

    private KRTAnchoredPositionTweener? scrollTweener;

    public bool IsScrolling => scrollTweener is { tweenCompleted: false };

    /// <summary>Brings a card to the middle of the view.</summary>
    /// <param name="alwaysDelay">Takes the time of a scroll even when the card is there already.</param>
    public void ScrollToGoalAtIndex(int slot, bool animated, Action? onCompleted, bool alwaysDelay = false)
    {
        if (goalScrollRect.Content.Live() is not { } content || GetGoalViewAtIndex(slot) is not { } card)
        {
            onCompleted?.Invoke();
            return;
        }
        // The list may be frozen while goals are paid, but not for us.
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
