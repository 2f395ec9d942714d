/*
 * Stores a month as an array with one slot per day, filled when a day is first created, set or
 * loaded. Callers use days of the month from 1 on, which CheckDay validates before an access,
 * while storage and the internal loops use the index from 0 on. Saving skips empty slots, and
 * loading leaves them empty.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>The day archives of one month. A day that was never opened is null.</summary>
public sealed class KRTDailyChallengesMonthArchive(int numDays) : KRTISaveable
{
    private const string NUM_DAYS_KEY = "NumDays";

    private KRTDailyChallengesDayArchive?[] days = new KRTDailyChallengesDayArchive?[numDays];

    /// <summary>
    /// This is the array's length, not the constructor's argument: it drops to 0 when LoadMyData
    /// finds no saved month, which tells LoadMonth that there is nothing to merge.
    /// </summary>
    public int numDays => days.Length;

    public bool IsValidDay(int dayOfMonth) => dayOfMonth >= 1 && dayOfMonth <= numDays;

    public KRTDailyChallengesDayArchive? GetArchiveForDay(int dayOfMonth, bool createIfMissing)
    {
        CheckDay(dayOfMonth, "fetch");
        // Day 1 is at index 0. The stored object itself is returned, so changes made to it change
        // this month.
        return days[dayOfMonth - 1] ??= createIfMissing ? new KRTDailyChallengesDayArchive() : null;
    }

    public void SetArchiveForDay(int dayOfMonth, KRTDailyChallengesDayArchive? archive)
    {
        CheckDay(dayOfMonth, "set");
        days[dayOfMonth - 1] = archive;
    }

    public int GetNumCrownsEarned(bool jeweledOnly)
    {
        int crowns = 0;
        foreach (KRTDailyChallengesDayArchive? day in days)
        {
            if (day is not null && (jeweledOnly ? day.status.IsOnTime() : day.hasBeenCompleted))
                crowns++;
        }
        return crowns;
    }

    /// <summary>Returns the merged archive, or null if the months differ in their number of days.</summary>
    public KRTDailyChallengesMonthArchive? Merge(KRTDailyChallengesMonthArchive other)
    {
        if (numDays != other.numDays)
        {
            KRTLogger.LogError(
                "Tried to merge two instances of KRTDailyChallengesMonthArchive, but they do not have the same number of days.");
            return null;
        }
        var merged = new KRTDailyChallengesMonthArchive(numDays);
        for (int i = 0; i < numDays; i++)
        {
            // Two records are merged, a single one is copied, and two gaps stay null. The result
            // shares no day archive with either source, so later changes to it leave both as they
            // were.
            merged.days[i] = (days[i], other.days[i]) switch
            {
                ({ } a, { } b) => KRTDailyChallengesDayArchive.Merge(a, b),
                var (a, b) => (a ?? b)?.GetCopy(),
            };
        }
        return merged;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        // Loading checks only that this key exists and does not read the number.
        argWriter.SetInt(NUM_DAYS_KEY, numDays);
        for (int i = 0; i < numDays; i++)
        {
            // The prefix is the index, so the 1st of the month is stored under 0. LoadMyData has
            // to build the same prefix.
            if (days[i] is { } day)
                argWriter.SaveMyDataWithPrefix(day, i.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Loads the days, or leaves none if the month was never saved.</summary>
    public void LoadMyData(KRTIStorageReader argReader)
    {
        // The length comes from the month's date, so that a damaged number costs no days.
        if (!argReader.HasKey(NUM_DAYS_KEY))
            days = [];
        for (int i = 0; i < numDays; i++)
        {
            var day = new KRTDailyChallengesDayArchive();
            argReader.LoadMyDataWithPrefix(day, i.ToString(CultureInfo.InvariantCulture));
            // A day without a saved status loads as NeverAttempted, and its slot is left as it was
            // instead of receiving an empty record.
            if (day.status != KRTDailyChallengeStatus.NeverAttempted)
                days[i] = day;
        }
    }

    private void CheckDay(int dayOfMonth, string action)
    {
        if (!IsValidDay(dayOfMonth))
        {
            throw new ArgumentOutOfRangeException(
                nameof(dayOfMonth), $"Tried to {action} data for an invalid day ({dayOfMonth}) in a month with {numDays} days.");
        }
    }
}
