namespace KRT.Common;

// Which days are open to the player.
public sealed partial class KRTDailyChallengesArchives
{
    /// <summary>So many days ahead can be played already.</summary>
    public const int NUM_ADVANCE_DAYS = 7;

    private static int ViewableMonths => KRTDailyChallengesManager.instance.numViewableMonths;

    public DateTime GetOldestPlayableDate(DateTime date) => KRTUtil.GetFirstDayOfMonth(date).AddMonths(1 - ViewableMonths);

    public bool CheckIfDateIsPlayable(DateTime date) => KRTServerTimeManager.instance is { currentTime: var now } &&
        date > GetOldestPlayableDate(now) && date < now.AddDays(NUM_ADVANCE_DAYS);

    /// <summary>The last day up to now that still lacks its crown.</summary>
    public DateTime GetMostRecentIncompleteDate(DateTime now)
    {
        while (HasChallengeBeenCompleted(now))
            now = now.AddDays(-1);
        return now;
    }

    /// <summary>Days without a crown: those from a date on, then those before it.</summary>
    public List<DateTime> GetNextAvailableDailyChallengeDates(
        DateTime from, DateTime currentDate, int count, IReadOnlyCollection<DateTime>? datesToSkip = null)
    {
        List<DateTime> dates = [];
        DateTime last = currentDate.Date.AddDays(NUM_ADVANCE_DAYS), first = GetOldestPlayableDate(currentDate);
        Collect(from.Date < first ? currentDate.Date : from.Date, 1);
        DateTime start = from.Date > last ? last : from.Date;
        Collect(start < first ? currentDate.Date : start, -1);
        return dates;

        void Collect(DateTime day, int step)
        {
            for (; dates.Count < count && day >= first && day <= last; day = day.AddDays(step))
            {
                if (datesToSkip?.Contains(day) != true && !dates.Contains(day) && !HasChallengeBeenCompleted(day))
                    dates.Add(day);
            }
        }
    }

    /// <summary>The date itself when every day has its crown.</summary>
    public DateTime GetNextAvailableDailyChallengeDate(DateTime from, DateTime currentDate) =>
        GetNextAvailableDailyChallengeDates(from, currentDate, 1) is [var next, ..] ? next : from;

    /// <summary>The latest day of a month that lacks its crown and has not closed yet.</summary>
    public DateTime? GetNextAvailableDailyChallengeDateInMonth(DateTime month)
    {
        DateTime day = KRTUtil.GetLastDayOfMonth(month);
        DateTime first = GetOldestPlayableDate(day);
        while (day >= first && HasChallengeBeenCompleted(day))
            day = day.AddDays(-1);
        return day >= first ? day : null;
    }

    public DateTime GetOldestViewableMonth(DateTime now)
    {
        DateTime playable = GetOldestPlayableDate(now), recorded = KRTUtil.GetFirstDayOfMonth(oldestMonthOnRecord ?? now);
        return recorded < playable ? recorded : playable;
    }

    /// <summary>The month after this one opens with its first playable day.</summary>
    public DateTime GetNewestViewableMonth(DateTime now)
    {
        DateTime ahead = now.AddDays(NUM_ADVANCE_DAYS);
        return ahead.Month != now.Month ? ahead : now;
    }
}
