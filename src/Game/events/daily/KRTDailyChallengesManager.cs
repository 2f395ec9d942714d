using KRT.Ostrel;
using KRT.UI.DailyChallenges;
using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>
/// The manager of daily challenges, one deal for each calendar day: it fetches the deals, records the results and schedules reminders.
/// </summary>
public abstract partial class KRTDailyChallengesManager : KRTWinningDealsManagerBase<KRTDailyChallengesManager>, KRTINotificationProvider
{
    /// <summary>Whether the calendar has ever been opened.</summary>
    public bool hasViewedDailyChallengeMenu { get; set; }

    /// <summary>When the calendar was last opened.</summary>
    public DateTime uiLastShown { get; private set; }

    public KRTDailyChallengesArchives archives { get; } = new();

    public KRTDailyChallengeNotificationPrompt notificationPrompt { get; } = new();

    public KRTDailyChallengeInGameReminder inGameReminder { get; } = new();

    public KRTDailyChallengeStuckPrompt stuckPrompt { get; } = new();

    public KRTDailyChallengeCampaign dailyChallengeCampaign { get; } = new();

    /// <summary>Whether the current challenge was redealt while it was in progress.</summary>
    public bool currentDailyChallengeIsReplay { get; set; }

    /// <summary>Decides whether a crown is on time: a challenge dealt on its own day may be won after midnight.</summary>
    public DateTime lastDailyChallengeDealtAtTime { get; private set; }

    public bool hasViewedFirstTrophy { get; private set; }

    public KRTDailyChallengeThemeList? themes { get; set; }

    /// <summary>Whether each month has trophies of its own.</summary>
    public bool useSeasonalTrophyIcons { get; set; }

    protected KRTOstrelDailyChallengeManager? ostrelDailyChallengeManager { get; set; }

    // Wall-clock time without a zone, so that a recorded date stays the same when the player changes time zone.
    private static DateTime Now =>
        DateTime.SpecifyKind(KRTServerTimeManager.instance.currentTime, DateTimeKind.Unspecified);

    public virtual bool doesGameSupportPerfectGames => false;

    public virtual bool AreDailyChallengesUnlocked() => true;

    /// <summary>The number of deal types that each day has.</summary>
    public virtual int GetNumDailyChallengeDealTypes() => 1;

    /// <param name="useCurrentDeal">True for the type of the current deal, false for the type that the settings select.</param>
    public virtual int GetDailyChallengeDealTypeIndex(bool useCurrentDeal) => useCurrentDeal ? GetCurrentDealTypeIndex() : 0;

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        KRTGameLogic logic = KRTGameLogic.instance;
        logic.onNewDeal += OnGameDealt;
        if (logic.hintManagerBase is { } hints)
        {
            hints.onHintRequested += OnHintRequested;
            hints.onAutoHintTriggered += OnAutoHintTriggered;
        }
        KRTNotificationManager.instance.RegisterNotificationProvider(this);
        VerifyNotificationsEligibility();
        dailyChallengeCampaign.DoFirstUpdate();
        KRTServerTimeManager.instance.PerformTimeDependentAction((_, _) => FillCache());
    }

    public void OnAppResume() => VerifyNotificationsEligibility();

    public void OnGameDealt(KRTDealBase deal, bool isReplay)
    {
        numConsecutiveFailedHints = 0;
        bool isDaily = deal.type == KRTDealBase.Type.Daily;
        if (!isDaily || !currentDailyChallengeIsReplay)
            hasShownStuckPromptThisDeal = false;
        if (!isDaily)
            return;
        if (featureIsBadged)
        {
            featureIsBadged = false;
            numTimesBadgeRemoved++;
            KRTAnalyticsManager.Report("DailyChallengeBadge");
        }
        lastDailyChallengeDealtAtTime = Now;
    }

    /// <summary>Records a win.</summary>
    public virtual void SetDataForDay(DateTime day, KRTDailyChallengeStatus status, int score, int time, int moves)
    {
        int lateBefore = archives.totalChallengesCompletedLate;
        archives.SetDataForDay(day, status, score, time, moves);
        // The first late crown, which has no jewel, is explained in a prompt.
        if (lateBefore == 0 && archives.totalChallengesCompletedLate == 1)
            needsToSeeNonJeweledPrompt = true;
    }

    /// <summary>Called when the calendar is opened.</summary>
    public void OnUIShown()
    {
        RefreshNotifications();
        uiLastShown = Now;
    }

    public void OnTrophyRoomViewed() => hasViewedFirstTrophy |= archives.GetTotalNumberOfTrophiesEarned() > 0;
}
