/*
 * Holds the months in memory and turns recorded wins into crowns, totals and trophies. Lookups go
 * from month to day through GetArchiveForMonth and GetArchiveForDay, which create entries only on
 * request; the Mark methods and SetDataForDay request it and then change the day archive in place.
 * The two crown totals are running counters that SetDataForDay raises and loading recounts,
 * whereas trophies and monthly counts are worked out from the day archives on each call. Attempt
 * counts need KRTDailyChallengesManager.instance for their deal type.
 */
namespace KRT.Common;

/// <summary>
/// The archives of the player's results for every daily challenge. Crowns, trophies and the remaining days are derived from them.
/// </summary>
public sealed partial class KRTDailyChallengesArchives : KRTISaveable
{
    public const int NUM_CROWNS_FOR_BRONZE_TROPHY = 10, NUM_CROWNS_FOR_SILVER_TROPHY = 20;

    /// <summary>Keyed by the first day of the month.</summary>
    private readonly SortedDictionary<DateTime, KRTDailyChallengesMonthArchive> archivedMonths = [];

    /// <summary>The total number of crowns.</summary>
    public int totalChallengesCompleted { get; private set; }

    public int totalChallengesCompletedOnTime { get; private set; }

    public int totalChallengesCompletedLate => totalChallengesCompleted - totalChallengesCompletedOnTime;

    /// <summary>
    /// Null until a month has been created or loaded. It can lie before the first key, because a
    /// saved oldest month is adopted even if no archive is found for it.
    /// </summary>
    public DateTime? oldestMonthOnRecord { get; private set; }

    /// <summary>
    /// The dictionary keeps its keys in ascending order, so the last one is the newest month.
    /// </summary>
    public DateTime? newestMonthOnRecord => archivedMonths.Count > 0 ? archivedMonths.Keys.Last() : null;

    /// <summary>
    /// Creating a month archive is enough, so a day that was only viewed counts as well.
    /// </summary>
    public bool hasPlayedAnyChallenges => oldestMonthOnRecord is not null;

    public bool hasCompletedAnyChallenges => totalChallengesCompleted > 0;

    public KRTDailyChallengesMonthArchive? GetArchiveForMonth(DateTime date, bool createIfMissing)
    {
        DateTime month = KRTUtil.GetFirstDayOfMonth(date);
        if (archivedMonths.TryGetValue(month, out KRTDailyChallengesMonthArchive? archive) || !createIfMissing)
            return archive;
        if (!(oldestMonthOnRecord <= month))
            oldestMonthOnRecord = month;
        return archivedMonths[month] = new KRTDailyChallengesMonthArchive(DateTime.DaysInMonth(month.Year, month.Month));
    }

    public KRTDailyChallengesDayArchive? GetArchiveForDay(DateTime day, bool createIfMissing) =>
        GetArchiveForMonth(day, createIfMissing)?.GetArchiveForDay(day.Day, createIfMissing);

    public KRTDailyChallengeStatus GetStatusForDay(DateTime day) =>
        GetArchiveForDay(day, createIfMissing: false)?.status ?? KRTDailyChallengeStatus.NeverAttempted;

    public bool HasChallengeBeenCompleted(DateTime day) => GetStatusForDay(day).IsCompleted();

    /// <summary>Records that the day's challenge was dealt.</summary>
    public void MarkChallengeViewed(DateTime day)
    {
        KRTDailyChallengesDayArchive archive = GetArchiveForDay(day, createIfMissing: true)!;
        // Only an untouched day becomes Viewed; otherwise opening a crowned day again would wipe
        // its crown.
        if (archive.status == KRTDailyChallengeStatus.NeverAttempted)
            archive.status = KRTDailyChallengeStatus.Viewed;
    }

    /// <summary>Records that a move was made in the day's challenge.</summary>
    public void MarkChallengeAttempted(DateTime day)
    {
        KRTDailyChallengesDayArchive archive = GetArchiveForDay(day, createIfMissing: true)!;
        if (!archive.hasBeenAttempted)
            archive.status = KRTDailyChallengeStatus.Attempted;
        // Each call adds one, even on a crowned day, under the type of the deal in play rather
        // than the one in the settings.
        archive.attemptedGameTypes[GetDealType(true)]++;
    }

    /// <summary>Records a win. A crown is never lost, and every day counts once.</summary>
    public void SetDataForDay(DateTime day, KRTDailyChallengeStatus status, int score, int time, int moves)
    {
        KRTDailyChallengesDayArchive archive = GetArchiveForDay(day, createIfMissing: true)!;
        // This test has to come before Improve, which stores the new status and would make the day
        // look already counted. The caller is expected to pass a completed status.
        if (!archive.hasBeenCompleted)
        {
            totalChallengesCompleted++;
            if (status.IsOnTime())
                totalChallengesCompletedOnTime++;
        }
        archive.Improve(status, score, time, moves);
    }

    /// <param name="useCurrentDeal">True for the type of the current deal, false for the type that the settings select.</param>
    public int GetNumTimesDealAttempted(DateTime day, bool useCurrentDeal = false) =>
        GetArchiveForDay(day, createIfMissing: true)!.attemptedGameTypes[GetDealType(useCurrentDeal)];

    public int GetNumEarnedCrownsForMonth(DateTime month, bool jeweledOnly = false) =>
        GetArchiveForMonth(month, createIfMissing: false)?.GetNumCrownsEarned(jeweledOnly) ?? 0;

    public int GetMaxNumCrownsForMonth(DateTime month) => DateTime.DaysInMonth(month.Year, month.Month);

    public int GetNumCrownsNeededForTrophy(KRTDailyChallengeTrophyType trophy, DateTime month) => trophy switch
    {
        KRTDailyChallengeTrophyType.Bronze => NUM_CROWNS_FOR_BRONZE_TROPHY,
        KRTDailyChallengeTrophyType.Silver => NUM_CROWNS_FOR_SILVER_TROPHY,
        KRTDailyChallengeTrophyType.Gold => GetMaxNumCrownsForMonth(month),
        _ => -1,
    };

    /// <param name="progressModifier">Added to the crown count: -1 gives the trophy held before the latest crown.</param>
    public KRTDailyChallengeTrophyType GetCurrentTrophyForMonth(DateTime month, int progressModifier = 0)
    {
        int crowns = GetNumEarnedCrownsForMonth(month) + progressModifier;
        // Gold is tried first because a count that reaches it also meets the lower thresholds. In
        // a 30-day month, 20 crowns miss gold (30) but reach silver (20); with a progressModifier
        // of -1 the count is 19, which gives bronze.
        for (KRTDailyChallengeTrophyType trophy = KRTDailyChallengeTrophyType.Gold; trophy > KRTDailyChallengeTrophyType.None; trophy--)
        {
            if (crowns >= GetNumCrownsNeededForTrophy(trophy, month))
                return trophy;
        }
        return KRTDailyChallengeTrophyType.None;
    }

    /// <summary>Returns <see cref="KRTDailyChallengeTrophyType.None"/> once gold is earned.</summary>
    public KRTDailyChallengeTrophyType GetNextTrophyForMonth(DateTime month) => GetCurrentTrophyForMonth(month) switch
    {
        KRTDailyChallengeTrophyType.Gold => KRTDailyChallengeTrophyType.None,
        var current => current + 1,
    };

    public int GetTotalNumberOfTrophiesEarned() =>
        archivedMonths.Keys.Count(month => GetCurrentTrophyForMonth(month) != KRTDailyChallengeTrophyType.None);

    public int GetTotalNumberOfCrownsEarned() => archivedMonths.Values.Sum(static month => month.GetNumCrownsEarned(false));

    public int GetNumberOfJeweledCrowns() => archivedMonths.Values.Sum(static month => month.GetNumCrownsEarned(true));

    /// <summary>
    /// The newest month follows from the dictionary, but the totals and the oldest month are stored
    /// separately and must be reset along with it.
    /// </summary>
    public void ClearAllData()
    {
        archivedMonths.Clear();
        totalChallengesCompleted = totalChallengesCompletedOnTime = 0;
        oldestMonthOnRecord = null;
    }

    private static int GetDealType(bool useCurrentDeal) =>
        KRTDailyChallengesManager.instance.GetDailyChallengeDealTypeIndex(useCurrentDeal);
}
