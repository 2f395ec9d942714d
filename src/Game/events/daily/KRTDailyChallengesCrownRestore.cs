using System.Globalization;

namespace KRT.Common;

/// <summary>Restores the crowns of a date range from a restore link, which holds two dates packed into one number, and its hash.</summary>
public static class KRTDailyChallengesCrownRestore
{
    /// <summary>The salt of the hash, which proves that a link was made for this game.</summary>
    public static string MD5_SALT => KRTServiceSettings.current.restoreSalts.crowns;

    public static readonly DateTime minDate = new(2014, 7, 1);

    /// <summary>Returns whether the link is valid. An invalid link changes nothing.</summary>
    public static bool RestoreCrowns(KRTDailyChallengesArchives archives, string restoreCode, string restoreHash)
    {
        if (restoreHash != KRTUtil.CalcMD5(restoreCode + MD5_SALT) ||
            !long.TryParse(restoreCode, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long code) ||
            ReadDate(code, 32) is not { } start || ReadDate(code, 0) is not { } end)
            return false;
        // Limits the range, because each restored day adds a record to every later save.
        if (end > KRTDateTime.Today.AddYears(1))
            return false;
        if (start > end)
        {
            KRTLogger.LogErrorFormat("Attempted to restore crowns for an invalid date range ({0} - {1}).", start, end);
            return false;
        }
        RestoreCrownsBetweenDates(archives, start, end);
        return true;
    }

    public static void RestoreCrownsBetweenDates(KRTDailyChallengesArchives archives, DateTime start, DateTime end)
    {
        KRTDailyChallengeStatus status = KRTDailyChallengesManager.instance is { doesGameSupportPerfectGames: true }
            ? KRTDailyChallengeStatus.CompletedOnTimePerfect : KRTDailyChallengeStatus.CompletedOnTime;
        const int none = KRTDailyChallengesDayArchive.NONE;
        for (DateTime day = start < minDate ? minDate : start; day <= end; day = day.AddDays(1))
            archives.SetDataForDay(day, status, score: none, time: none, moves: none);
    }

    // A packed date has 16 bits for the year, 8 for the month and 8 for the day.
    private static DateTime? ReadDate(long code, int shift)
    {
        int year = RightShiftAndMaskBits(code, shift + 16, 16), month = RightShiftAndMaskBits(code, shift + 8, 8);
        int day = RightShiftAndMaskBits(code, shift, 8);
        return year is >= 1 and <= 9999 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month)
            ? new DateTime(year, month, day) : null;
    }

    private static int RightShiftAndMaskBits(long value, int shift, int bits) => (int)(value >> shift & (1L << bits) - 1);
}
