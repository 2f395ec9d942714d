/*
 * Runs the popup's life cycle and keeps its layouts in step by sending changes through
 * ForEachLayout. ViewWillBeShown refreshes the play button, badge year and countdown; ViewWasShown
 * then arms a delay that DoUpdate counts before it starts the map animations. Dismissal stops
 * effects and detaches the tray first, and destroys the object only in ViewWasDismissed. Event
 * progress is read from the weekly events manager, while the popup holds just the selected page,
 * the year shown and timers.
 */
using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>
/// The weekly events popup: the player's progress, the next objective and the badges of earlier weeks. After a win it animates the latest
/// step. Create it, call <see cref="SetupPlayMenuPopup"/> or <see cref="SetupGameWonPopup"/>, then show it.
/// </summary>
public partial class KRTWeeklyEventsPopupController : KRTMultiLayoutUI<KRTWeeklyEventsPopupElements>, KRTIDimmableView
{
    private const float ANIMATION_TIMER_DELAY = 1;

    private bool animationsPending;
    private float animationDelayTimer;
    /// <summary>
    /// The countdown starts at -1 so that a first reading of zero or more counts as a change and
    /// fills the label.
    /// </summary>
    private int prevTimeLeftSeconds = -1, selectedPageInd;
    private DateTime badgePageYearShown;

    public KRTBackgroundDimmer _dimmer = null!;

    public KRTBackgroundDimmer? dimmer => _dimmer;

    private static KRTWeeklyEventsManager events => KRTWeeklyEventsManager.instance;

    private static KRTGameLogic logic => KRTGameLogic.instance;

    private static bool isWeeklyDealInProgress =>
        logic is { IsGameInProgress: true, currDealBase.type: KRTDealBase.Type.WeeklyEvent };

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        SetOnPlayButtonPressed(HandlePlayButtonClicked);
    }

    /// <summary>
    /// A new event is assigned instead of adding to the old one, so a second call replaces the
    /// earlier handler and one click runs one action.
    /// </summary>
    public void SetOnPlayButtonPressed(Action argAction) => ForEachLayout(e => e.onButtonPlayClicked = new KRTEvent() + argAction);

    public void SetOnCloseButtonPressed(Action argAction) => ForEachLayout(e => e.onButtonCloseClicked = new KRTEvent() + argAction);

    public void ToggleToBadgePage() => ForEachLayout(static e => e.togglePage.SetToggleActive(KRTWeeklyEventsPopupElements.BADGE_PAGE_IND));

    public void ViewWillBeShown()
    {
        ForEachLayout(static e => e.SetPlayButtonActive(!events.eventCompleted));
        SetupBadgePageArrowButtons();
        SetBadgePageYearShown(events.currentEventStartDate);
        // The year counts as viewed only if its badges are on screen; otherwise HandlePageToggled
        // marks it when the player opens that tab.
        if (selectedPageInd == KRTWeeklyEventsPopupElements.BADGE_PAGE_IND)
            events.archives.SetYearViewed(badgePageYearShown);
        UpdateTimeLeftLabel();
        AttachCrossPromoTray();
    }

    public void ViewWasShown()
    {
        // The same method must be passed on removal in ViewWasDismissed. It returns true only
        // while the popup is live.
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(WeeklyEventsFrameRateBlocker);
        animationsPending = true;
        OpenCrossPromoTray();
        KRTAnalyticsManager.Report(KRTAnalyticsKeys.WEEKLY_EVENT_MENU_SHOWN);
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        UpdateTimeLeftLabel();
        if (!animationsPending)
            return;
        animationDelayTimer += argTimeVals.deltaRealTime;
        if (animationDelayTimer < ANIMATION_TIMER_DELAY)
            return;
        // The animations wait while another view covers the popup.
        animationDelayTimer = 0;
        if (KRTUIManager.instance.GetTopmostUI() != this)
            return;
        animationsPending = false;
        ForEachLayout(static e => e.PlayWeeklyEventMapAnimations());
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        // The flight's target was computed for the old screen geometry, so the animation is cut
        // short; its completion still highlights the badge.
        ForEachLayout(static e => e.CancelBadgeEarnedAnimation());
        RepositionCrossPromoTray();
    }

    public void ViewWillBeDismissed()
    {
        ForEachLayout(static e => e.HandleViewWillBeDismissed());
        DetachCrossPromoTray();
    }

    public void ViewWasDismissed()
    {
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(WeeklyEventsFrameRateBlocker);
        Object.Destroy();
    }

    public bool HandleBackButtonPressed() => false;

    private bool WeeklyEventsFrameRateBlocker() => this.Live() is not null;

    private void SetupBadgePageArrowButtons() => ForEachLayout(e =>
    {
        e.onBadgePageLeftArrowButtonClicked = new KRTEvent() + (() => TurnToYear(-1));
        e.onBadgePageRightArrowButtonClicked = new KRTEvent() + (() => TurnToYear(1));
    });

    /// <summary>
    /// No range is checked here: the limits hold because the layouts disable the arrow buttons at
    /// the oldest and newest viewable years.
    /// </summary>
    private void TurnToYear(int step)
    {
        SetBadgePageYearShown(badgePageYearShown.AddYears(step));
        events.archives.SetYearViewed(badgePageYearShown);
    }

    private void SetBadgePageYearShown(DateTime year)
    {
        badgePageYearShown = year;
        ForEachLayout(e => e.SetBadgePageYearShown(year));
    }

    private void UpdateTimeLeftLabel()
    {
        int seconds = (int)events.approxSecondsToRefreshTime;
        // DoUpdate calls this repeatedly, so the text is built again only when the whole number of
        // seconds differs from the last one.
        if (seconds == prevTimeLeftSeconds)
            return;
        prevTimeLeftSeconds = seconds;
        string text = events.GetTimeLeftString(true);
        ForEachLayout(e => e.SetTimeLeftString(text));
    }
}
