using KRT.Animations;
using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>The toolbar: the bar of buttons at the bottom of the table. It slides off screen and back.</summary>
public partial class KRTToolbarController : KRTMultiLayoutUI<KRTToolbarElements>, KRTIHandednessChangedHandler, KRTIPersistentUI
{
    public const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;

    private KRTLayout.LayoutOrientations currentOrientation;
    private KRTTweenerBase? toggleAnimation;
    private bool isShowing = true;

    // The toolbar's distance from the bottom edge in each layout.
    public float landscapeOffset;
    public float portraitOffset;
    public float tabletLandscapeOffset;
    public float tabletPortraitOffset;
    public float safeAreaDipOffset;
    public float androidSafeAreaBufferOffset = 20;

    /// <summary>Whether the toolbar also fades while it slides.</summary>
    public bool fadeInAndOut;

    public virtual bool CanToggleToolbar() => toggleAnimation is null;

    /// <summary>Returns whether the toolbar is on screen or sliding in.</summary>
    public virtual bool IsToolbarShowing() => isShowing;

    /// <summary>Slides the toolbar out or in. A call during a slide does nothing, and its callback never runs.</summary>
    public virtual void ToggleToolbar(Action? argOnCompleted, bool argToggleHeaderStats)
    {
        if (toggleAnimation is not null)
            return;
        if (KRTWeeklyEventsManager.instance is { } events)
            KRTUIManager.instance.weeklyEventsPlayfieldButton.Live()?.SetButtonVisible(events.ShouldShowPlayfieldButton());
        if (argToggleHeaderStats)
            KRTUIManager.instance.inGameHeader?.SetStatsContainerVisiblity(show: isShowing, animated: true);
        isShowing = !isShowing;
        if (isShowing)
            SetVisibility(true);
        Vector2 start = Rect.AnchoredPosition;
        toggleAnimation = KRTAnchoredPositionTweener.GetPooledTween(
            start, start with { Y = isShowing ? 0 : -GetHeight() }, Rect, TOGGLE_ANIMATION_DURATION, TOGGLE_ANIMATION_DELAY,
            KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                if (!isShowing)
                    SetVisibility(false);
                toggleAnimation = null;
                argOnCompleted?.Invoke();
            });
        toggleAnimation.Start();
        if (fadeInAndOut)
        {
            CanvasGroup group = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
            KRTCanvasGroupAlphaTweener.GetPooledTween(
                group.Alpha, isShowing ? 1 : 0, group, TOGGLE_ANIMATION_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut).Start();
        }
    }

    /// <summary>Ends a running slide immediately. Returns whether there was one.</summary>
    public bool EndCurrentToggleAnimationTween(bool argJumpToEnd)
    {
        if (toggleAnimation is not { } slide)
            return false;
        slide.Remove(argJumpToEnd);
        return true;
    }

    /// <summary>Hides the toolbar permanently.</summary>
    public void DisableToolbar()
    {
        fadeInAndOut = false;
        (Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>()).Alpha = 0;
        SetVisibility(false);
    }

    public void SetVisibility(bool argVisible)
    {
        // No closure: the slide that hides the toolbar ends during a winning animation, whose frames do not allocate.
        for (int i = 0; i < GetInstancedLayouts.Count; i++)
            GetInstancedLayouts[i].toolbarContainerRect.Object.Active = argVisible;
    }

    public virtual float GetWidth()
    {
        RectTransform bar = currentlyDisplayedElement.toolbarContainerRect;
        return bar.Width * bar.LocalScale.X;
    }

    /// <summary>
    /// Returns the distance from the bottom of the screen to the top of the bar when it is shown, even while it is hidden.
    /// </summary>
    public virtual float GetHeight() => HeightOf(currentlyDisplayedElement) + GetOffsetForOrientation(currentOrientation);

    public float GetHeightForLayout(KRTLayout argLayout) =>
        HeightOf(GetMatchingLayout(argLayout)) + GetOffsetForOrientation(argLayout.orientation);

    public float GetOffsetForOrientation(KRTLayout.LayoutOrientations argOrientation)
    {
        KRTUIManager ui = KRTUIManager.instance;
        bool isLandscape = argOrientation == KRTLayout.LayoutOrientations.Landscape;
        float phoneOffset = isLandscape ? landscapeOffset : portraitOffset;
        float tabletOffset = isLandscape ? tabletLandscapeOffset : tabletPortraitOffset;
        float offset = ui.isTablet ? tabletOffset : phoneOffset;
        return Math.Max(offset, ui.safeAreaBottomOffset + androidSafeAreaBufferOffset);
    }

    public virtual bool BlocksScreenPoint(Vector2 argScreenPoint)
    {
        RectTransform bar = currentlyDisplayedElement.toolbarContainerRect;
        return (bar.Object.ActiveInTree && bar.Contains(argScreenPoint)) ||
            currentlyDisplayedElement.crossPromoTray?.IsScreenPointOnTray(argScreenPoint) == true;
    }

    /// <summary>Does nothing: the templates give the bar its height.</summary>
    public virtual void SetHeight(float argHeight) { }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        currentOrientation = argNewLayout.orientation;
        RectTransform shown = currentlyDisplayedElement.Object.Rect;
        shown.AnchoredPosition = shown.AnchoredPosition with { Y = GetOffsetForOrientation(currentOrientation) };
        if (!isShowing && toggleAnimation is null)
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = -GetHeight() };
    }

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness) =>
        ForEachLayout(e => e.HandleHandednessChanged(argHandedness));

    private static float HeightOf(KRTToolbarElements element) =>
        element.toolbarContainerRect.Height * element.toolbarContainerRect.LocalScale.Y;
}
