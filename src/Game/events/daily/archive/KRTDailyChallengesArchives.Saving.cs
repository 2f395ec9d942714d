/*
 * Writes the archives to storage and merges a save back into memory. SaveMyData stores each month
 * under its month code, then the codes of the oldest and newest month. LoadMyData reads those two
 * codes first, because they bound the loop that calls LoadMonth for each month and recounts the
 * crown totals from the merged result.
 */
using System.Globalization;

namespace KRT.Common;

// Saving and loading. Each month is stored under its month code, the number of months since year 0.
public sealed partial class KRTDailyChallengesArchives
{
    public const int MAX_NUM_FUTURE_MONTH_ARCHIVES = 1, INVALID_MONTH_CODE = int.MinValue;
    public const string OLDEST_MONTH_ARCHIVE_CODE_KEY = "OldestMonthArchiveCode", NEWEST_MONTH_ARCHIVE_CODE_KEY = "NewestMonthArchiveCode";

    private const int MONTHS_PER_YEAR = 12;

    public static int GetMonthCode(DateTime? date) => date is { } day ? GetMonthCode(day.Year, day.Month) : INVALID_MONTH_CODE;

    /// <summary>
    /// January counts as 0, so March 2024 is 2024 * 12 + 2 = 24290. GetDateFromMonthCode reverses
    /// this: 24290 / 12 = 2024 and 24290 % 12 + 1 = 3.
    /// </summary>
    public static int GetMonthCode(int year, int month) => year * MONTHS_PER_YEAR + month - 1;

    public static DateTime GetDateFromMonthCode(int code) => new(code / MONTHS_PER_YEAR, code % MONTHS_PER_YEAR + 1, 1);

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        foreach ((DateTime month, KRTDailyChallengesMonthArchive archive) in archivedMonths)
            argWriter.SaveMyDataWithPrefix(archive, Prefix(month));
        argWriter.SetInt(OLDEST_MONTH_ARCHIVE_CODE_KEY, GetMonthCode(oldestMonthOnRecord));
        argWriter.SetInt(NEWEST_MONTH_ARCHIVE_CODE_KEY, GetMonthCode(newestMonthOnRecord));
    }

    /// <summary>Merges the saved months into those already in memory.</summary>
    public void LoadMyData(KRTIStorageReader argReader)
    {
        totalChallengesCompleted = totalChallengesCompletedOnTime = 0;
        DateTime? oldest = ReadMonth(argReader, OLDEST_MONTH_ARCHIVE_CODE_KEY);
        // A comparison with null is false, so the negation also accepts the saved month when
        // memory has none.
        if (oldest is not null && !(oldestMonthOnRecord <= oldest))
            oldestMonthOnRecord = oldest;
        DateTime newest = ReadMonth(argReader, NEWEST_MONTH_ARCHIVE_CODE_KEY) ?? KRTDateTime.Today.AddMonths(MAX_NUM_FUTURE_MONTH_ARCHIVES);
        // The loop must reach months held only in memory too, or their crowns would be missing
        // from the totals.
        if (newestMonthOnRecord > newest)
            newest = newestMonthOnRecord.Value;
        if (oldestMonthOnRecord is not { } month)
            return;
        for (; month <= newest; month = month.AddMonths(1))
        {
            LoadMonth(argReader, month);
            totalChallengesCompleted += GetNumEarnedCrownsForMonth(month);
            totalChallengesCompletedOnTime += GetNumEarnedCrownsForMonth(month, jeweledOnly: true);
        }
    }

    private void LoadMonth(KRTIStorageReader argReader, DateTime month)
    {
        var archive = new KRTDailyChallengesMonthArchive(DateTime.DaysInMonth(month.Year, month.Month));
        argReader.LoadMyDataWithPrefix(archive, Prefix(month));
        // The archive has no days left when nothing was saved for the month, so gaps between saved
        // months create no entry.
        if (archive.numDays == 0)
            return;
        if (archivedMonths.TryGetValue(month, out KRTDailyChallengesMonthArchive? held))
            archivedMonths[month] = held.Merge(archive) ?? held;
        else
            archivedMonths[month] = archive;
    }

    // Returns null for a missing or corrupt month code.
    private static DateTime? ReadMonth(KRTIStorageReader argReader, string key)
    {
        int code = argReader.GetInt(key, INVALID_MONTH_CODE);
        // The upper bound is exclusive and so rejects December 9999, after which AddMonths in the
        // loop would throw.
        return code >= GetMonthCode(DateTime.MinValue) && code < GetMonthCode(DateTime.MaxValue) ? GetDateFromMonthCode(code) : null;
    }

    private static string Prefix(DateTime month) => GetMonthCode(month).ToString(CultureInfo.InvariantCulture);
}
