namespace KRT.Common;

// Which dates the calendar may show, and the reminder badge.
public abstract partial class KRTDailyChallengesManager
{
    public const int NUM_VIEWABLE_MONTHS = 2, NUM_DAYS_FOR_BADGE_REMINDER = 7, MAX_BADGE_REMINDERS = 3;

    private int numTimesBadgeRemoved;
    private bool featureIsBadged;

    public int numViewableMonths => dailyChallengeCampaign.availableMonths;

    /// <summary>Whether the date is one of the coming days that can already be played.</summary>
    public static bool IsAdvanceDay(DateTime date, DateTime now) =>
        date.Date > now.Date && date.Date <= now.Date.AddDays(KRTDailyChallengesArchives.NUM_ADVANCE_DAYS);

    /// <summary>Whether the calendar reaches this past or future month.</summary>
    public static bool CanViewMonth(DateTime date, DateTime now)
    {
        DateTime month = KRTUtil.GetFirstDayOfMonth(date);
        return month > KRTUtil.GetFirstDayOfMonth(now)
            ? IsAdvanceDay(month, now)
            : KRTUtil.GetMonthDifference(month, now) < instance.numViewableMonths;
    }

    public static bool IsChallengeAvailable(DateTime date, DateTime now, bool toPlay) =>
        CanViewMonth(date, now) && (date.Date <= now.Date || IsAdvanceDay(date, now));

    public static bool CanPlayChallenge(DateTime date, DateTime now) => IsChallengeAvailable(date, now, toPlay: true);

    public static bool CanViewLeaderboardForChallenge(DateTime date, DateTime now) => IsChallengeAvailable(date, now, toPlay: false);

    /// <param name="day">Null matches any day.</param>
    public virtual bool IsChallengeInProgress(DateTime? day = null) =>
        KRTGameLogic.instance is { IsGameInProgress: true, currDealBase: { type: KRTDealBase.Type.Daily } deal } &&
        (day is null || deal.date.Date == day.Value.Date);

    public virtual bool DateIsValidReplay(DateTime day) => IsChallengeInProgress(day);

    public bool HasUnplayedDailyChallengesAvailable()
    {
        DateTime now = Now;
        return !archives.HasChallengeBeenCompleted(archives.GetNextAvailableDailyChallengeDate(now, now));
    }

    public static string FormatDailyChallengeDateRegionAware(DateTime date) => KRTUtil.GetCultureAppropriateDateTimeString(date);

    /// <summary>Whether to show the reminder badge, because no daily challenge has been dealt for a week.</summary>
    public bool ShouldBadgeFeature() =>
        (Now - KRTGameManagerBase.instance.freshInstallDateTime).TotalDays >= NUM_DAYS_FOR_BADGE_REMINDER &&
        (Now - lastDailyChallengeDealtAtTime).TotalDays >= NUM_DAYS_FOR_BADGE_REMINDER &&
        KRTGameLogic.instance.currDealBase?.type != KRTDealBase.Type.Daily && numTimesBadgeRemoved < MAX_BADGE_REMINDERS;

    public void MarkFeatureBadged() => featureIsBadged = true;
}
