using KRT.Animations;
using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>The bar of buttons at the bottom of the table. It slides off the screen and back.</summary>
public partial class KRTToolbarController : KRTMultiLayoutUI<KRTToolbarElements>, KRTIHandednessChangedHandler, KRTIPersistentUI
{
    public const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;

    private KRTLayout.LayoutOrientations currentOrientation;
    private KRTTweenerBase? toggleAnimation;
    private bool isShowing = true;

    // How far above the lower edge it stands.
    public float landscapeOffset;
    public float portraitOffset;
    public float tabletLandscapeOffset;
    public float tabletPortraitOffset;
    public float safeAreaDipOffset;
    public float androidSafeAreaBufferOffset = 20;

    /// <summary>Whether it also fades while it slides.</summary>
    public bool fadeInAndOut;

    public virtual bool CanToggleToolbar() => toggleAnimation is null;

    /// <summary>Whether it is on the screen or on its way in.</summary>
    public virtual bool IsToolbarShowing() => isShowing;

    /// <summary>Slides it out or in. While it slides this does nothing, and the completion never runs.</summary>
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

    /// <summary>Ends a slide now and says whether there was one.</summary>
    public bool EndCurrentToggleAnimationTween(bool argJumpToEnd)
    {
        if (toggleAnimation is not { } slide)
            return false;
        slide.Remove(argJumpToEnd);
        return true;
    }

    /// <summary>Takes the bar off the screen for good.</summary>
    public void DisableToolbar()
    {
        fadeInAndOut = false;
        (Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>()).Alpha = 0;
        SetVisibility(false);
    }

    public void SetVisibility(bool argVisible) => ForEachLayout(e => e.toolbarContainerRect.Object.Active = argVisible);

    public virtual float GetWidth()
    {
        RectTransform bar = currentlyDisplayedElement.toolbarContainerRect;
        return bar.Width * bar.LocalScale.X;
    }

    /// <summary>From the lower edge of the screen to the upper one of the bar, whether it shows or not.</summary>
    public virtual float GetHeight() => HeightOf(currentlyDisplayedElement) + GetOffsetForOrientation(currentOrientation);

    public float GetHeightForLayout(KRTLayout argLayout) => HeightOf(GetMatchingLayout(argLayout)) + GetOffsetForOrientation(argLayout.orientation);

    public float GetOffsetForOrientation(KRTLayout.LayoutOrientations argOrientation)
    {
        KRTUIManager ui = KRTUIManager.instance;
        bool isLandscape = argOrientation == KRTLayout.LayoutOrientations.Landscape;
        float offset = ui.isTablet ? isLandscape ? tabletLandscapeOffset : tabletPortraitOffset : isLandscape ? landscapeOffset : portraitOffset;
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

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness) => ForEachLayout(e => e.HandleHandednessChanged(argHandedness));

    private static float HeightOf(KRTToolbarElements element) =>
        element.toolbarContainerRect.Height * element.toolbarContainerRect.LocalScale.Y;
}
