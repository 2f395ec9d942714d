/*
 * Configures the popup for its two uses and handles its buttons and tabs. Both setup methods go
 * through Fill, which initialises the layouts, and then choose a close handler, since closing
 * after a win must also finish the end-of-game flow. After a win, a chain of callbacks runs: the
 * arrow's move, then the badge animation, then HighlightEarnedBadge. The selected tab is kept in
 * selectedPageInd, which the analytics read too.
 */
using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;

namespace KRT.UI;

public partial class KRTWeeklyEventsPopupController
{
    /// <summary>Sets up the popup for viewing the event and playing its next deal.</summary>
    public void SetupPlayMenuPopup()
    {
        // This must be settled before the popup is shown, because AttachCrossPromoTray reads it in
        // ViewWillBeShown.
        shouldShowCrossPromoTrayForPopup = false;
        Fill(static _ => 0, LocKey.KRT.CLOSE, isWeeklyDealInProgress ? LocKey.KRT.REPLAY : LocKey.KRT.PLAY);
        SetOnCloseButtonPressed(HandleCloseButtonClicked);
        if (!events.eventCompleted)
            ForEachLayout(static e => e.PlayWeeklyEventPingAnimation());
    }

    /// <summary>Sets up the popup after a win: the arrow advances on the map, and a newly earned badge is animated.</summary>
    public void SetupGameWonPopup(Action argOnClose)
    {
        // Only the displayed layout animates the step; the others show the new position at once.
        Fill(e => e == currentlyDisplayedElement ? -1 : 0, LocKey.KRT.MENU, LocKey.KRT.PLAY);
        // This replaces the plain close handler, so leaving after a win runs the caller's action
        // first, then dismisses the popup and ends the game flow.
        SetOnCloseButtonPressed(() =>
        {
            argOnClose();
            HandleMenuButtonClicked();
        });
        KRTWeeklyEventBadgeStatus earned = GetStatusJustEarned();
        if (events.GetCurrentEventDefinition() is { } definition && events.dealsCompleted > 0)
        {
            // The arrow travels from the previous win's checkpoint to the latest one, for example
            // from 2 to 3 after the third win. With no wins the start index would be -1, hence the
            // check above.
            currentlyDisplayedElement.SetupTraversingPathAnimation(definition, events.dealsCompleted - 1, events.dealsCompleted, () =>
            {
                if (earned != KRTWeeklyEventBadgeStatus.NONE)
                    currentlyDisplayedElement.PlayBadgeEarnedAnimation(definition, earned, () => HighlightEarnedBadge(earned));
            });
        }
        shouldShowCrossPromoTrayForPopup = true;
        bool isComplete = events.archives.GetArchiveForWeek(events.currentEventStartDate) is { hasBeenCompleted: true };
        KRTAnalyticsManager.Report(isComplete ? KRTAnalyticsKeys.WEEKLY_EVENT_COMPLETE : KRTAnalyticsKeys.WEEKLY_EVENT_PROGRESS);
    }

    /// <summary>
    /// The archive keeps its status between wins, so the win count tells whether it is new. With
    /// the midway point at 5, the fifth win returns MIDWAY, while the sixth still finds that status
    /// but fails the guard and returns NONE. A missing archive also gives NONE.
    /// </summary>
    private static KRTWeeklyEventBadgeStatus GetStatusJustEarned() =>
        events.archives.GetArchiveForWeek(events.currentEventStartDate)?.badgeEarnedStatus switch
        {
            KRTWeeklyEventBadgeStatus.MIDWAY when events.dealsCompleted == events.dealsToEventMidway => KRTWeeklyEventBadgeStatus.MIDWAY,
            KRTWeeklyEventBadgeStatus.COMPLETE => KRTWeeklyEventBadgeStatus.COMPLETE,
            KRTWeeklyEventBadgeStatus.STARTED when events.dealsCompleted == 1 => KRTWeeklyEventBadgeStatus.STARTED,
            _ => KRTWeeklyEventBadgeStatus.NONE,
        };

    private void Fill(Func<KRTWeeklyEventsPopupElements, int> getOffset, LocKey.KRT close, LocKey.KRT play)
    {
        // Without a current event the layouts are left uninitialised and keep their old texts.
        if (events.GetCurrentEventDefinition() is not { } definition)
            return;
        ForEachLayout(e =>
        {
            e.Init(definition, showProgress: true, getOffset(e));
            e.SetPageToggledCallback(HandlePageToggled);
            e.SetCloseButtonText(KRTLocalization.Get(close));
            e.SetPlayButtonText(KRTLocalization.Get(play));
        });
    }

    private void HighlightEarnedBadge(KRTWeeklyEventBadgeStatus earned)
    {
        const int badges = KRTWeeklyEventsPopupElements.BADGE_PAGE_IND;
        // STARTED and MIDWAY only mark the badge tab, leaving the player on the map; COMPLETE
        // opens the badge page itself.
        if (earned != KRTWeeklyEventBadgeStatus.COMPLETE)
        {
            ForEachLayout(static e => e.AddToggleBadgeAtIndex(badges));
            return;
        }
        ToggleToBadgePage();
        ForEachLayout(static e => e.ToggleGleamEffectOnNewestBadge(gleams: true));
        currentlyDisplayedElement.PlayBadgeCompleteCelebration();
    }

    private void HandlePageToggled(int page)
    {
        // Besides ignoring a repeated click, this ends any re-entry: selectedPageInd is updated
        // before the toggles are set below, so a callback raised by them returns here.
        if (page == selectedPageInd)
            return;
        selectedPageInd = page;
        ForEachLayout(e =>
        {
            e.togglePage.SetToggleActive(page);
            e.HandlePageToggled(page);
            e.ClearToggleBadgeAtIndex(page);
        });
        bool showsBadges = page == KRTWeeklyEventsPopupElements.BADGE_PAGE_IND;
        if (showsBadges)
        {
            // The tiles must be built before the year is marked as viewed, because the choice of
            // the new-badge tile depends on each week's viewed flag.
            SetBadgePageYearShown(badgePageYearShown);
            events.archives.SetYearViewed(badgePageYearShown);
        }
        KRTAnalyticsManager.Report(
            showsBadges ? KRTAnalyticsKeys.WEEKLY_EVENT_MENU_BADGE_TAB_CLICK : KRTAnalyticsKeys.WEEKLY_EVENT_MENU_MAP_TAB_CLICK);
    }

    private void HandlePlayButtonClicked()
    {
        // A running weekly deal is replayed even if the event is complete. With no such deal and a
        // completed event nothing is dealt, and the popup just closes.
        if (isWeeklyDealInProgress)
        {
            logic.DealReplay();
            LogMenuButtonAnalyticsEvent(KRTAnalyticsKeys.WEEKLY_EVENT_MENU_REPLAY_CLICK);
        }
        else if (!events.eventCompleted)
        {
            logic.DealWeeklyEventGame();
            LogMenuButtonAnalyticsEvent(KRTAnalyticsKeys.WEEKLY_EVENT_MENU_PLAY_CLICK);
        }
        KRTUIManager.instance.DismissView(this);
    }

    private void HandleCloseButtonClicked()
    {
        KRTUIManager.instance.DismissView(this);
        LogMenuButtonAnalyticsEvent(KRTAnalyticsKeys.WEEKLY_EVENT_MENU_CLOSE_CLICK);
    }

    private void HandleMenuButtonClicked()
    {
        KRTUIManager.instance.DismissView(this);
        logic.OnEndGameFlowFinished();
        LogMenuButtonAnalyticsEvent(KRTAnalyticsKeys.WEEKLY_EVENT_MENU_MENU_CLICK);
    }

    private void LogMenuButtonAnalyticsEvent(string name) => KRTAnalyticsManager.instance.LogEvent(
        AnalyticsServices.FlurryAndTD, name, "weekly_event_hub_tab",
        selectedPageInd == KRTWeeklyEventsPopupElements.BADGE_PAGE_IND ? "Badges" : "Map");
}
