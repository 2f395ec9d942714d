/*
 * Runs the daily challenge flow: opening and closing the calendar, dealing or replaying the chosen
 * day, and the leaderboard, trophy room and help reached from it. The calendar and the trophy room
 * are created on first use, kept in properties and reused while they are live.
 * ShowDailyChallengesUI and DealCurrentDailyChallenge go through WaitForTime, which holds their
 * next step until the server time manager calls back. CreateDailyChallengesMenu wires the
 * calendar's buttons, and a press on play leads through OnDailyChallengesMenuPlayPressed to a
 * replay or a deal in KRTGameLogic.
 */
using KRT.Common;
using KRT.UI.DailyChallenges;
using KRT.UI.TrophyRoom;

namespace KRT.UI;

// The daily challenge calendar and the views it opens. A step that waits for the server time can be cancelled.
public abstract partial class KRTUIManager
{
    /// <summary>
    /// One banner serves both the crown and the trophy sequence; GetDailyChallengeBanner makes it
    /// on first use.
    /// </summary>
    private KRTDailyChallengeVictoryAnimation? dailyChallengeVictoryAnimation;

    public KRTDailyChallengesController? dailyChallengesMenu { get; private set; }

    public KRTTrophyRoomPopupController? trophyRoom { get; private set; }

    /// <summary>Called for the play menu's daily challenge button. The game overrides it.</summary>
    public virtual void ShowCalendarOrDealDailyChallenge() { }

    /// <summary>Opens the calendar on the day that the player most likely wants.</summary>
    public virtual KRTDailyChallengesController? ShowDailyChallengesUI(Action? argOnShown = null)
    {
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        gameManager.PauseGameplayTimer();
        WaitForTime(runIfCancelled: false, isValid =>
        {
            // An invalid time still opens the calendar if winning deals are cached; the message
            // box appears only when both are missing.
            if (!isValid && !daily.HasCachedWinningDeals())
            {
                ShowDailyChallengeNetworkNotAvailableMessageBox(static () => { }, static () => { });
                return;
            }
            dailyChallengesMenu = dailyChallengesMenu.Live() ?? CreateDailyChallengesMenu();
            if (dailyChallengesMenu is not { } menu)
                return;
            menu.SelectDay(GetBestDailyChallengeSelection());
            ShowView(menu, onViewTweenComplete: argOnShown);
            daily.OnUIShown();
        });
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "ShowDailyDeals");
        // This is the property as it stands now: on a first opening it is still null while the
        // time step waits. Use argOnShown to learn that the calendar is up.
        return dailyChallengesMenu;
    }

    public bool IsDailyChallengesUIShowing() => IsShowingUI<KRTDailyChallengesController>();

    public virtual void DismissDailyChallengesUI()
    {
        if (GetShowingUI<KRTDailyChallengesController>() is not { } menu)
            return;
        DismissView(menu, argOnViewTweenComplete: () =>
        {
            // Checked when the tween ends, not when the dismissal starts, so a deal begun in the
            // meantime suppresses the toast.
            if (KRTGameLogic.instance.gameState != KRTGameLogic.State.Dealing)
                ShowDailyChallengeToast();
        });
    }

    /// <summary>The date of the challenge in progress, or else of the next one without a crown.</summary>
    public virtual DateTime GetBestDailyChallengeSelection()
    {
        DateTime now = KRTServerTimeManager.instance.currentTime, today = now.Date;
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        DateTime best = daily.IsChallengeInProgress()
            ? KRTGameLogic.instance.currDealBase!.date.Date : daily.archives.GetNextAvailableDailyChallengeDate(today, today);
        // A best date in a month that cannot be viewed gives way to today, so the calendar is not
        // sent to such a month.
        return KRTDailyChallengesManager.CanViewMonth(best, now) ? best : today;
    }

    /// <summary>Replays the selected day's challenge if it is in progress, or else deals it.</summary>
    public void OnDailyChallengesMenuPlayPressed()
    {
        if (dailyChallengesMenu.Live() is not { selectedDay: var day })
            return;
        KRTGameLogic logic = KRTGameLogic.instance;
        // Comparing with false makes a missing deal fail the test as well: null == false is false,
        // so the day is dealt instead of replayed.
        if (KRTDailyChallengesManager.instance.IsChallengeInProgress(day) &&
            logic.currDealBase?.IsOutOfSyncWithSettings() == false)
        {
            DismissDailyChallengesUI();
            logic.DealReplay();
            return;
        }
        AttemptDealSelectedDailyChallenge(KRTServerTimeManager.instance.currentTime.Date, day);
    }

    /// <summary>Deals the selected day. If it is too far ahead to be played, the calendar returns to today.</summary>
    public void AttemptDealSelectedDailyChallenge(DateTime argToday, DateTime argSelected)
    {
        // Today and past days pass the first test; only a later day depends on IsAdvanceDay. If
        // today is day 10, day 9 is dealt at once, and day 12 only if it counts as an advance day.
        if (argSelected <= argToday || KRTDailyChallengesManager.IsAdvanceDay(argSelected, argToday))
        {
            DealSelectedDailyChallenge();
            return;
        }
        dailyChallengesMenu.Live()?.ClearAndRepopulateCalendar();
        dailyChallengesMenu.Live()?.SelectDay(argToday);
    }

    public void DealSelectedDailyChallenge()
    {
        if (dailyChallengesMenu.Live() is { } menu)
            KRTGameLogic.instance.DealDailyChallenge(menu.selectedDay, null);
    }

    /// <summary>Deals the challenge of today plus an offset, without the calendar. A cached deal does not depend on a valid time.</summary>
    public void DealCurrentDailyChallenge(int argDayOffset)
    {
        bool isCached = KRTDailyChallengesManager.instance.CacheContainsDate(Target());
        // With a cached deal, isCached also serves as runIfCancelled: cancelling ends the loading
        // indicator, but the deal still follows once the time action calls back.
        WaitForTime(isCached, isValid =>
        {
            if (isCached || isValid)
                KRTGameLogic.instance.DealDailyChallenge(Target(), null);
            else
                ShowDailyChallengeNetworkNotAvailableMessageBox(static () => { }, () => KRTGameLogic.instance.DealNewRandomGame());
        });

        // Computed anew at each call, so the date dealt comes from the time known after the wait.
        // An offset of 0 means today, 1 tomorrow.
        DateTime Target() => KRTServerTimeManager.instance.currentTime.AddDays(argDayOffset);
    }

    public virtual void ShowTrophyRoom(KRTDailyChallengesArchives argArchives)
    {
        // A live room is only reset; argArchives is used just when a room has to be created.
        if (trophyRoom.Live() is { } made)
            made.ResetTrophyRoom();
        else
            trophyRoom = CreateTrophyRoom(argArchives);
        if (trophyRoom is null)
            return;
        ShowView(trophyRoom);
        KRTDailyChallengesManager.instance.OnTrophyRoomViewed();
    }

    public virtual void ShowDailyChallengeFTUE(bool argOpenToLastPage = false)
    {
        if (InstantiateMultiLayoutUI<KRTDailyChallengeFTUEController>(templateDefs.dailyChallengeFTUEPath) is not { } help)
            return;
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "FTUE_Daily");
        // Pages count from 0, so the last of three pages is 2.
        help.ShowPage(argOpenToLastPage ? help.GetPageCount() - 1 : 0);
        help.SetOnCloseButtonPressed(() => DismissView(help));
        ShowView(help);
        gameManager.PauseGameplayTimer();
    }

    public virtual KRTIWinningSequence? CreateCrownVictorySequence(KRTDealBase deal) =>
        new KRTCrownVictoryAnimationSequence(deal, GetDailyChallengeBanner());

    public virtual KRTIWinningSequence? CreateTrophyVictorySequence(KRTDealBase deal) =>
        new KRTTrophyVictoryAnimationSequence(deal, GetDailyChallengeBanner());

    protected virtual KRTDailyChallengesController? CreateDailyChallengesMenu()
    {
        if (templateDefs.dailyChallengesMainMenuPath.LoadFromResources() is not { } template)
            return null;
        KRTDailyChallengesController menu = template.Create<KRTDailyChallengesController>(uiRoot.Object);
        // Hidden while it is set up; ShowView presents it later.
        menu.Object.Active = false;
        menu.Init(currentLayout, supportedLayouts, KRTServerTimeManager.instance, KRTDailyChallengesManager.instance.archives);
        menu.SetPlayButtonCallback(OnDailyChallengesMenuPlayPressed);
        menu.SetLeaderboardButtonCallback(OnDailyChallengesMenuLeaderboardPressed);
        menu.SetHelpButtonCallback(() => ShowDailyChallengeFTUE());
        menu.SetTrophyMeterButtonCallback(OnDailyChallengesTrophyMeterPressed);
        menu.SetDoneButtonCallback(DismissDailyChallengesUI);
        return menu;
    }

    protected void OnDailyChallengesTrophyMeterPressed() => ShowTrophyRoom(KRTDailyChallengesManager.instance.archives);

    /// <summary>Shows the selected day's leaderboard. Only the current deal gets the "Show Me How to Win" button.</summary>
    protected virtual void OnDailyChallengesMenuLeaderboardPressed()
    {
        if (dailyChallengesMenu.Live() is not { selectedDay: var day })
            return;
        // The current deal is already at hand, so no loading is needed. Only its date is compared,
        // without the time of day.
        if (KRTGameLogic.instance.currDealBase is { type: KRTDealBase.Type.Daily } deal && deal.date.Date == day)
        {
            OnWinningDealsLeaderboardButtonPressed(deal, argShowSMHTWButton: true);
            return;
        }
        Action<KRTDealBase?>? show = null;
        // Ending the operation clears show, so a result that arrives after a cancel finds null at
        // the last line and is dropped.
        uint operation = StartLoading(() => show = null, KRTLoadingIndicator.DEFAULT_DISPLAY_DELAY, argCancelable: true);
        // Assigned after StartLoading because it needs the operation's ID, and before the request
        // so that even an immediate result finds it.
        show = found =>
        {
            StopLoading(operation);
            if (found is not null)
                OnWinningDealsLeaderboardButtonPressed(found, argShowSMHTWButton: false);
            else
                ShowDailyChallengeNetworkNotAvailableMessageBox(static () => { }, static () => { });
        };
        KRTDailyChallengesManager.instance.GetChallengeForDay(
            day, KRTServerTimeManager.instance.currentTime, found => show?.Invoke(found));
    }

    private KRTDailyChallengeVictoryAnimation GetDailyChallengeBanner()
    {
        if (dailyChallengeVictoryAnimation.Live() is { } made)
            return made;
        // Reached only without a live banner, so Init runs once for each banner made.
        KRTDailyChallengeVictoryAnimation banner = Banner("victory-daily", ref dailyChallengeVictoryAnimation);
        banner.Init(currentLayout, supportedLayouts);
        return banner;
    }

    private KRTTrophyRoomPopupController? CreateTrophyRoom(KRTDailyChallengesArchives archives)
    {
        if (templateDefs.trophyRoomPopupPath.LoadFromResources() is not { } template)
            return null;
        KRTTrophyRoomPopupController room = template.Create<KRTTrophyRoomPopupController>(uiRoot.Object);
        room.Object.Active = false;
        room.Init(currentLayout, supportedLayouts, archives, () => DismissView(room));
        room.SetHelpButtonCallback(() => ShowDailyChallengeFTUE(true));
        return room;
    }

    /// <summary>Runs a step once the server time is known, and tells it whether that time is valid.</summary>
    private void WaitForTime(bool runIfCancelled, Action<bool> step)
    {
        bool isWaiting = true;
        // The callback runs on a cancel and on a normal stop alike, so isWaiting turns false in
        // both cases. That is why it is tested before StopLoading below.
        uint operation = StartLoading(() => isWaiting = false, KRTLoadingIndicator.DEFAULT_DISPLAY_DELAY, argCancelable: true);
        KRTServerTimeManager.instance.PerformTimeDependentAction((_, isValid) =>
        {
            if (!isWaiting && !runIfCancelled)
                return;
            // After a cancel with runIfCancelled set, the operation is already gone; stopping an
            // unknown ID does nothing, and the step still runs.
            StopLoading(operation);
            step(isValid);
        });
    }
}
