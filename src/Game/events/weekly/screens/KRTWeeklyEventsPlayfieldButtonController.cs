/*
 * Drives the layouts of the playfield button as one. Init connects the click, the handedness
 * setting and the toolbar's tray, and later changes are forwarded to each layout. The per-frame
 * update rewrites the timer when the whole second changes. Whether the button appears depends on
 * the manager as well as on the caller, since the layouts ask the manager again.
 */
using KRT.Common;
using KRT.UI;

namespace KRT.WeeklyEvents;

/// <summary>Controls the playfield button that opens the weekly events popup and shows the time left.</summary>
public class KRTWeeklyEventsPlayfieldButtonController : KRTMultiLayoutUI<KRTWeeklyEventsPlayfieldButtonElements>
{
    private int _secondsShown = -1;

    private static KRTWeeklyEventsManager events => KRTWeeklyEventsManager.instance;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init();
            e.SetOnEventButtonPressedCallback(OnEventButtonPressed);
        });
        UpdateEventBadge();
        // The subscriptions here are added, not replaced, so Init should run once per controller;
        // another run would add a second set of handlers.
        KRTGameManagerBase.instance.baseSettings.handedness.onValueChanged += HandleHandednessChanged;
        if (KRTUIManager.instance.toolBar is { } toolbar)
            toolbar.onCrossPromoTrayToggled += HandleToolbarCrossPromoTrayToggled;
        SetButtonVisible(events.ShouldShowPlayfieldButton());
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        ForEachLayout(static e => e.UpdateLayout());
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        // Compares whole seconds, so frames within the same second build no text.
        if ((int)events.approxSecondsToRefreshTime != _secondsShown)
            UpdateBadgeTimerText();
    }

    /// <summary>
    /// Also updates visibility: each layout hides its button if the event is completed, and can
    /// show it again for a new one.
    /// </summary>
    public void UpdateEventBadge()
    {
        ForEachLayout(static e => e.UpdateEventBadge());
        UpdateBadgeTimerText();
    }

    public void UpdateBadgeTimerText()
    {
        // Recorded here rather than in DoUpdate, so a direct call also counts as this second's
        // refresh.
        _secondsShown = (int)events.approxSecondsToRefreshTime;
        string text = events.GetTimeLeftString(false);
        ForEachLayout(e => e.SetBadgeTimerText(text));
    }

    /// <summary>
    /// True is only a request: a layout stays hidden while the manager's ShouldShowPlayfieldButton
    /// returns false.
    /// </summary>
    public void SetButtonVisible(bool argVisible) => ForEachLayout(e => e.SetButtonVisible(argVisible));

    public void SetButtonInteractable(bool argInteractable) => ForEachLayout(e => e.SetButtonInteractable(argInteractable));

    /// <summary>Moves the button down and up with the toolbar.</summary>
    public void OnToolbarToggled(bool argShowing) => ForEachLayout(e => e.OnToolbarToggled(argShowing));

    /// <summary>Hides the button while the toolbar's cross-promotion tray is open, because the tray covers its place.</summary>
    public void HandleToolbarCrossPromoTrayToggled(bool argWasOpen) => ForEachLayout(e => e.OnToolbarCrossPromoTrayToggled(argWasOpen));

    /// <summary>
    /// The argument is not passed on, because the layouts read the hand mode from the game manager.
    /// </summary>
    public virtual void HandleHandednessChanged(KRTHandedness argHandedness) => ForEachLayout(static e => e.UpdateLayout());

    /// <summary>The height that the button adds to the bottom bars.</summary>
    public float GetHeightAboveToolbar() => currentlyDisplayedElement.GetHeightAboveToolbar();

    public static void OnEventButtonPressed()
    {
        // A click while the popup is open neither opens it again nor reports another click.
        if (KRTUIManager.instance.IsShowingUI<KRTWeeklyEventsPopupController>())
            return;
        KRTUIManager.instance.ShowWeeklyEventsPopup();
        KRTAnalyticsManager.Report(KRTAnalyticsKeys.WEEKLY_EVENT_PLAYFIELD_BUTTON_CLICK);
    }
}
