using KRT.Common;
using KRT.UI.DailyChallenges;
using KRT.UI.TrophyRoom;

namespace KRT.UI;

// The calendar of daily challenges and what it leads to.
public abstract partial class KRTUIManager
{
    private KRTDailyChallengeVictoryAnimation? dailyChallengeVictoryAnimation;

    public KRTDailyChallengesController? dailyChallengesMenu { get; private set; }

    public KRTTrophyRoomPopupController? trophyRoom { get; private set; }

    /// <summary>The first time, the day's deal is dealt at once.</summary>
    public virtual void ShowCalendarOrDealDailyChallenge()
    {
        if (KRTGameLogic.instance?.currDealBase?.type == KRTDealBase.Type.Daily ||
            KRTDailyChallengesManager.instance?.archives.hasPlayedAnyChallenges != false)
        {
            ShowDailyChallengesUI();
            return;
        }
        DealCurrentDailyChallenge(0);
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "ShowDailyDeals");
    }

    /// <summary>Opens the calendar on the day that the player most likely wants.</summary>
    public virtual KRTDailyChallengesController? ShowDailyChallengesUI(Action? argOnShown = null)
    {
        if (KRTDailyChallengesManager.instance is not { } daily)
            return null;
        gameManager?.PauseGameplayTimer();
        WaitForTime((now, _) =>
        {
            dailyChallengesMenu = dailyChallengesMenu.Live() ?? CreateDailyChallengesMenu(daily);
            if (dailyChallengesMenu is not { } menu)
                return;
            menu.SelectDay(GetBestDailyChallengeSelection(daily, now));
            ShowView(menu, onViewTweenComplete: argOnShown);
            daily.OnUIShown();
        });
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "ShowDailyDeals");
        return dailyChallengesMenu;
    }

    public bool IsDailyChallengesUIShowing() => IsShowingUI<KRTDailyChallengesController>();

    public virtual void DismissDailyChallengesUI()
    {
        if (GetShowingUI<KRTDailyChallengesController>() is not { } menu)
            return;
        DismissView(menu, argOnViewTweenComplete: () =>
        {
            if (KRTGameLogic.instance is { gameState: not KRTGameLogic.State.Dealing })
                ShowDailyChallengeToast();
        });
    }

    /// <summary>The calendar's Play: the same deal again, or the chosen day.</summary>
    public void OnDailyChallengesMenuPlayPressed()
    {
        if (dailyChallengesMenu.Live() is not { } menu || KRTGameLogic.instance is not { } logic)
            return;
        DateTime day = menu.selectedDay.Date;
        if (KRTDailyChallengesManager.instance?.IsChallengeInProgress(day) == true &&
            logic.currDealBase?.IsOutOfSyncWithSettings() == false)
        {
            DismissDailyChallengesUI();
            logic.DealReplay();
            return;
        }
        AttemptDealSelectedDailyChallenge(KRTDateTime.Today, day);
    }

    /// <summary>A day too far ahead cannot be played yet: the calendar goes back to today.</summary>
    public void AttemptDealSelectedDailyChallenge(DateTime argToday, DateTime argSelected)
    {
        if (dailyChallengesMenu.Live() is not { } menu)
            return;
        if ((argSelected - argToday).TotalDays <= KRTDailyChallengesArchives.NUM_ADVANCE_DAYS)
        {
            KRTGameLogic.instance?.DealDailyChallenge(menu.selectedDay, null);
            return;
        }
        menu.ClearAndRepopulateCalendar();
        menu.SelectDay(argToday);
    }

    /// <summary>Deals today's challenge, or one some days later, without the calendar.</summary>
    public void DealCurrentDailyChallenge(int argDayOffset) =>
        WaitForTime((now, _) => KRTGameLogic.instance?.DealDailyChallenge(now.AddDays(argDayOffset), null));

    public virtual void ShowTrophyRoom(KRTDailyChallengesArchives argArchives)
    {
        if (trophyRoom.Live() is { } shown)
            shown.ResetTrophyRoom();
        else
            trophyRoom = CreateTrophyRoom(argArchives);
        if (trophyRoom is null)
            return;
        ShowView(trophyRoom);
        KRTDailyChallengesManager.instance?.OnTrophyRoomViewed();
    }

    public virtual void ShowDailyChallengeFTUE(bool argOpenToLastPage = false)
    {
        if (InstantiateMultiLayoutUI<KRTDailyChallengeFTUEController>(templateDefs.dailyChallengeFTUEPath) is not { } help)
            return;
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "FTUE_Daily");
        help.ShowPage(argOpenToLastPage ? help.GetPageCount() - 1 : 0);
        help.SetOnCloseButtonPressed(() => DismissView(help));
        ShowView(help);
        gameManager?.PauseGameplayTimer();
    }

    public virtual KRTIWinningSequence? CreateCrownVictorySequence(KRTDealBase deal) =>
        new KRTCrownVictoryAnimationSequence(deal, GetDailyChallengeBanner());

    public virtual KRTIWinningSequence? CreateTrophyVictorySequence(KRTDealBase deal) =>
        new KRTTrophyVictoryAnimationSequence(deal, GetDailyChallengeBanner());

    protected virtual void OnDailyChallengesMenuLeaderboardPressed() { }

    private KRTDailyChallengeVictoryAnimation GetDailyChallengeBanner()
    {
        if (dailyChallengeVictoryAnimation.Live() is { } made)
            return made;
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

    private KRTDailyChallengesController? CreateDailyChallengesMenu(KRTDailyChallengesManager daily)
    {
        if (templateDefs.dailyChallengesMainMenuPath.LoadFromResources() is not { } template)
            return null;
        KRTDailyChallengesController menu = template.Create<KRTDailyChallengesController>(uiRoot.Object);
        menu.Object.Active = false;
        menu.Init(currentLayout, supportedLayouts, KRTServerTimeManager.instance, daily.archives);
        menu.SetPlayButtonCallback(OnDailyChallengesMenuPlayPressed);
        menu.SetLeaderboardButtonCallback(OnDailyChallengesMenuLeaderboardPressed);
        menu.SetHelpButtonCallback(() => ShowDailyChallengeFTUE());
        menu.SetTrophyMeterButtonCallback(() => ShowTrophyRoom(daily.archives));
        menu.SetDoneButtonCallback(DismissDailyChallengesUI);
        return menu;
    }

    private static DateTime GetBestDailyChallengeSelection(KRTDailyChallengesManager daily, DateTime now)
    {
        DateTime today = now.Date;
        DateTime best = KRTGameLogic.instance?.currDealBase is { type: KRTDealBase.Type.Daily } deal &&
            daily.IsChallengeInProgress(deal.date)
            ? deal.date.Date
            : daily.archives.GetNextAvailableDailyChallengeDate(today, today);
        return KRTDailyChallengesManager.CanViewMonth(best, now) ? best : today;
    }

    /// <summary>Runs a step with the time; the player may give up waiting for it.</summary>
    private void WaitForTime(KRTServerTimeManager.TimeRequestCompleted step)
    {
        bool isWaiting = true;
        uint operation = StartLoading(() => isWaiting = false, KRTLoadingIndicator.DEFAULT_DISPLAY_DELAY, true);
        KRTServerTimeManager.instance.PerformTimeDependentAction((now, isFromServer) =>
        {
            if (!isWaiting)
                return;
            StopLoading(operation);
            step(now, isFromServer);
        });
    }
}
