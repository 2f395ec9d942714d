using KRT.Ostrel;
using KRT.UI.DailyChallenges;
using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>
/// A deal for every day of the calendar: it finds the deals, records what the player does with them, and reminds of them.
/// </summary>
public abstract partial class KRTDailyChallengesManager : KRTWinningDealsManagerBase<KRTDailyChallengesManager>, KRTINotificationProvider
{
    /// <summary>The calendar was opened before.</summary>
    public bool hasViewedDailyChallengeMenu { get; set; }

    /// <summary>When the calendar was last opened.</summary>
    public DateTime uiLastShown { get; private set; }

    public KRTDailyChallengesArchives archives { get; } = new();

    public KRTDailyChallengeNotificationPrompt notificationPrompt { get; } = new();

    public KRTDailyChallengeInGameReminder inGameReminder { get; } = new();

    public KRTDailyChallengeStuckPrompt stuckPrompt { get; } = new();

    public KRTDailyChallengeCampaign dailyChallengeCampaign { get; } = new();

    /// <summary>The challenge on the table was dealt again while it was being played.</summary>
    public bool currentDailyChallengeIsReplay { get; set; }

    /// <summary>Decides whether a crown is on time: what was dealt on its day may be won after midnight.</summary>
    public DateTime lastDailyChallengeDealtAtTime { get; private set; }

    public bool hasViewedFirstTrophy { get; private set; }

    public KRTDailyChallengeThemeList? themes { get; set; }

    /// <summary>Whether each month has trophies of its own.</summary>
    public bool useSeasonalTrophyIcons { get; set; }

    protected KRTOstrelDailyChallengeManager? ostrelDailyChallengeManager { get; set; }

    // As the clock on the wall shows it: what was done on a day stays on that day, also for those who travel.
    private static DateTime Now =>
        DateTime.SpecifyKind(KRTServerTimeManager.instance?.currentTime ?? KRTDateTime.Now, DateTimeKind.Unspecified);

    public virtual bool doesGameSupportPerfectGames => false;

    public virtual bool AreDailyChallengesUnlocked() => true;

    /// <summary>How many kinds of deal a day has.</summary>
    public virtual int GetNumDailyChallengeDealTypes() => 1;

    /// <param name="useCurrentDeal">The kind of the deal on the table; else the one that the settings ask for.</param>
    public virtual int GetDailyChallengeDealTypeIndex(bool useCurrentDeal) => useCurrentDeal ? GetCurrentDealTypeIndex() : 0;

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        if (KRTGameLogic.instance is { } logic)
        {
            logic.onNewDeal += OnGameDealt;
            if (logic.hintManagerBase is { } hints)
            {
                hints.onHintRequested += OnHintRequested;
                hints.onAutoHintTriggered += OnAutoHintTriggered;
            }
        }
        KRTNotificationManager.instance?.RegisterNotificationProvider(this);
        VerifyNotificationsEligibility();
        dailyChallengeCampaign.DoFirstUpdate();
        KRTServerTimeManager.instance?.PerformTimeDependentAction((_, _) => FillCache());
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
        // The first crown without a jewel is explained.
        if (lateBefore == 0 && archives.totalChallengesCompletedLate == 1)
            needsToSeeNonJeweledPrompt = true;
    }

    /// <summary>The calendar was opened.</summary>
    public void OnUIShown()
    {
        RefreshNotifications();
        uiLastShown = Now;
    }

    public void OnTrophyRoomViewed() => hasViewedFirstTrophy |= archives.GetTotalNumberOfTrophiesEarned() > 0;
}
