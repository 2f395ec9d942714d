/*
 * Keeps one record for each week the player took part in and derives the badge, deal and year
 * figures from that list on demand. SetDataForWeek finds a week's record by its start date, or
 * adds one, and then updates it. Saving writes each record under its list index, followed by the
 * count that loading needs to read them back.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.WeeklyEvents;

/// <summary>The archives of all weekly events that the player took part in, in the order they were recorded.</summary>
public sealed class KRTWeeklyEventsArchives : KRTISaveable
{
    private const string NUM_WEEK_ARCHIVES_KEY = "KRTWeeklyEventsArchiveNumWeekArchives";

    private readonly List<KRTWeeklyEventsWeekArchive> weekArchives = [];

    /// <summary>
    /// Null for an empty archive, where Min would throw.
    /// </summary>
    public DateTime? oldestYearOnRecord => weekArchives.Count == 0 ? null : weekArchives.Min(static week => week.startDate);

    public KRTWeeklyEventsWeekArchive? GetArchiveForWeek(DateTime date) =>
        weekArchives.FindLast(week => week.startDate <= date && date <= week.endDate);

    /// <summary>The badge status never decreases. The viewed flag is set only when the status increases.</summary>
    public void SetDataForWeek(
        DateTime start, DateTime end, int definitionId, KRTWeeklyEventBadgeStatus badge, bool viewed, int dealsCompleted)
    {
        // A new record starts at NONE, so recording NONE leaves its viewed flag false, whatever
        // was passed.
        if (GetArchiveForWeek(start) is not { } week)
        {
            week = new KRTWeeklyEventsWeekArchive();
            weekArchives.Add(week);
        }
        (week.definitionId, week.startDate, week.endDate) = (definitionId, start, end);
        // For a viewed MIDWAY week, STARTED changes nothing, while COMPLETE with viewed false
        // marks the badge as unseen again.
        if (badge > week.badgeEarnedStatus)
            (week.badgeEarnedStatus, week.viewed) = (badge, viewed);
        // Unlike the badge, this takes the latest value even if it is lower.
        week.dealsCompleted = dealsCompleted;
    }

    /// <summary>
    /// Counts STARTED and MIDWAY weeks too, not just completed ones.
    /// </summary>
    public int GetNumBadgesEarned() => weekArchives.Count(static week => week.hasBeenAttempted);

    public int GetNumDealsCompleted() => weekArchives.Sum(static week => week.dealsCompleted);

    public int GetTotalNumCompletedEvents() => weekArchives.Count(static week => week.hasBeenCompleted);

    /// <summary>
    /// A week belongs to the year in which it starts, even if it ends in January. The list is new
    /// but holds the archive's own records, so SetYearViewed changes the archive through it.
    /// </summary>
    public List<KRTWeeklyEventsWeekArchive> GetWeekArchivesForYear(DateTime date) =>
        weekArchives.FindAll(week => week.startDate.Year == date.Year);

    public void SetYearViewed(DateTime date) => GetWeekArchivesForYear(date).ForEach(static week => week.viewed = true);

    /// <summary>Only the year of the returned date is meaningful.</summary>
    public DateTime GetOldestViewableYear(DateTime currentTime)
    {
        var year = new DateTime((oldestYearOnRecord ?? currentTime).Year, 1, 1);
        // If the clock is set before the oldest recorded year, the current time is returned, so
        // the result is not in the future.
        return KRTDateTime.Now < year ? KRTDateTime.Now : year;
    }

    public static DateTime GetNewestViewableYear(DateTime currentTime) => currentTime;

    public void SaveMyData(KRTIStorageWriter writer)
    {
        for (int i = 0; i < weekArchives.Count; i++)
            writer.SaveMyDataWithPrefix(weekArchives[i], i.ToString(CultureInfo.InvariantCulture));
        writer.SetInt(NUM_WEEK_ARCHIVES_KEY, weekArchives.Count);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        // Loading replaces the records instead of appending to them; without a saved count the
        // archive ends up empty.
        weekArchives.Clear();
        int count = reader.GetInt(NUM_WEEK_ARCHIVES_KEY, 0);
        for (int i = 0; i < count; i++)
        {
            var week = new KRTWeeklyEventsWeekArchive();
            reader.LoadMyDataWithPrefix(week, i.ToString(CultureInfo.InvariantCulture));
            weekArchives.Add(week);
        }
    }
}
