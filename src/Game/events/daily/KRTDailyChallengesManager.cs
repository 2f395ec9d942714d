using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>A deal for every day of the calendar.</summary>
public abstract class KRTDailyChallengesManager : KRTWinningDealsManagerBase<KRTDailyChallengesManager>
{
    public abstract KRTDailyChallengesArchives archives { get; }

    public abstract KRTDailyChallengeStuckPrompt stuckPrompt { get; }

    public abstract KRTIPrompt inGameReminder { get; }

    public abstract KRTIPrompt notificationPrompt { get; }

    public bool currentDailyChallengeIsReplay { get; set; }

    public bool notificationsEnabled { get; set; }

    public DateTime lastDailyChallengeDealtAtTime { get; protected set; }

    /// <summary>The calendar was opened.</summary>
    public virtual void OnUIShown() { }

    public virtual void OnTrophyRoomViewed() { }

    /// <summary>Whether the calendar goes back, or ahead, as far as this month.</summary>
    public virtual bool CanViewMonth(DateTime month, DateTime now) => true;

    public static string FormatDailyChallengeDateRegionAware(DateTime date) => KRTUtil.GetCultureAppropriateDateTimeString(date);

    /// <summary>Days to come have no board yet.</summary>
    public virtual bool CanViewLeaderboardForChallenge(DateTime day, DateTime now) => day.Date <= now.Date;

    /// <summary>Whether the player has been away from the daily challenges for so long that a badge may remind of them.</summary>
    public virtual bool ShouldBadgeFeature() => false;

    public virtual void MarkFeatureBadged() { }

    public abstract bool IsChallengeInProgress(DateTime day);

    public abstract void GetChallengeForDay(DateTime day, DateTime now, Action<KRTDealBase?> callback);

    public abstract void SetDataForDay(DateTime day, KRTDailyChallengeStatus status, int score, int time, int moves);

    public abstract void RefreshNotifications();

    public abstract bool HasUnplayedDailyChallengesAvailable();

    public abstract bool AttemptToShowStuckPromptOnDeal();

    public abstract bool AttemptToShowLateCrownPrompt(DateTime day);

    public abstract bool AttemptToShowNonPerfectCrownPrompt(DateTime day);
}
