/*
 * Places, shows and animates the button of one layout. UpdateLayout puts it at once on the side
 * that suits the hand mode and, in portrait, at the height of the bar below; a toolbar toggle
 * moves it to the new height with a tween. Visibility changes go through SetButtonVisible, which
 * combines the request with the manager's own rule.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.WeeklyEvents;

/// <summary>One layout of the weekly events playfield button. In portrait it sits on the toolbar and follows it.</summary>
public class KRTWeeklyEventsPlayfieldButtonElements : KRTMultiLayoutElementBase
{
    private const float FOLLOW_DURATION = 0.25f;

    /// <summary>
    /// The running tween, or null. Tweens are pooled, so the reference is dropped on completion;
    /// otherwise a later toggle could remove a tween that is by then in use elsewhere.
    /// </summary>
    private KRTTweenerBase? toggleAnimation;
    private RectTransform? currentButtonContainer;

    public RectTransform buttonRoot = null!;
    public RectTransform groupContainer = null!;

    /// <summary>The rect whose height the button adds to the toolbar's.</summary>
    public RectTransform heightReference = null!;

    public RectTransform leftButtonContainer = null!;
    public RectTransform rightButtonContainer = null!;
    public KRTEventBadgeWidget badgeWidget = null!;
    public KRTLongPressButton playfieldButton = null!;

    private static KRTUIManager ui => KRTUIManager.instance;

    private bool isPortrait => layoutType.orientation == KRTLayout.LayoutOrientations.Portrait;

    public void Init() => UpdateLayout();

    public void SetOnEventButtonPressedCallback(Action action) => playfieldButton.Clicked.Add(action);

    public void UpdateLayout()
    {
        // Without a toolbar the comparison of null with false is true, so the toolbar counts as
        // showing.
        if (isPortrait)
            groupContainer.AnchoredPosition = new Vector2(0, GetTargetPortraitHeight(ui.toolBar?.IsToolbarShowing() != false));
        // Right-hand mode uses the left container, and left-hand mode the right one.
        currentButtonContainer = KRTGameManagerBase.instance.IsRightHandMode() ? leftButtonContainer : rightButtonContainer;
        buttonRoot.Object.SetParent(currentButtonContainer.Object, keepWorld: false);
        // The position is relative to the parent, so it is reset after the move to the new
        // container.
        buttonRoot.AnchoredPosition = default;
    }

    /// <summary>
    /// With a toolbar height of 120 and a safe area offset of 34, the result is 86. A hidden
    /// toolbar gives the height of the mini bar instead.
    /// </summary>
    public float GetTargetPortraitHeight(bool toolbarShowing) =>
        toolbarShowing ? (ui.toolBar?.GetHeightForLayout(layoutType) ?? 0) - ui.safeAreaBottomOffset : ui.GetMiniBottomBarHeight();

    /// <summary>
    /// A rect 80 high at a scale of 1.5 adds 120. Outside portrait the button adds nothing.
    /// </summary>
    public float GetHeightAboveToolbar() => isPortrait ? heightReference.Height * heightReference.LocalScale.Y : 0;

    public void UpdateEventBadge()
    {
        badgeWidget.SetEvent(KRTWeeklyEventsManager.instance.GetCurrentEventDefinition());
        SetButtonVisible(!KRTWeeklyEventsManager.instance.eventCompleted);
    }

    public void SetButtonVisible(bool visible) =>
        buttonRoot.Object.Active = visible && KRTWeeklyEventsManager.instance.ShouldShowPlayfieldButton();

    public void SetBadgeTimerText(string text)
    {
        badgeWidget.SetTimerText(text);
        // Expiry is recognized by the text itself, so the manager's text must come from this same
        // key for the timer to be hidden.
        badgeWidget.DisplayTimerContainer(text != KRTLocalization.Get(LocKey.KRT.EVENT_TIMER_OUT_OF_TIME));
    }

    public void SetButtonInteractable(bool interactable) => playfieldButton.Interactable = interactable;

    /// <summary>
    /// The argument is the state before the toggle: a tray that was open is now closing, so the
    /// button may return.
    /// </summary>
    public void OnToolbarCrossPromoTrayToggled(bool wasOpen) => SetButtonVisible(wasOpen);

    public void OnToolbarToggled(bool showing)
    {
        if (isPortrait)
            AnimateToolbarToggled(showing);
    }

    private void AnimateToolbarToggled(bool showing)
    {
        KRTTweenerBase? running = toggleAnimation;
        toggleAnimation = null;
        // The old tween stops where it is, without jumping to its end, so the new one continues
        // from the current position. Its callback is skipped too.
        running?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        toggleAnimation = KRTAnchoredPositionTweener.GetPooledTween(
            groupContainer.AnchoredPosition, new Vector2(0, GetTargetPortraitHeight(showing)), groupContainer, FOLLOW_DURATION, 0,
            KRTTweenerBase.TweenEasing.IOSEaseInOut, () => toggleAnimation = null);
        toggleAnimation.Start();
    }
}
