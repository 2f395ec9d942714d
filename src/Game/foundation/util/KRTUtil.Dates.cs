using System.Globalization;
using KRT.Extensions;
using KRT.Localization;

namespace KRT.Common;

public static partial class KRTUtil
{
    public const int NUM_SECONDS_IN_DAY = 86400;
    public const int NUM_MINUTES_IN_DAY = 1440;

    private static readonly DateTime s_referenceDate = new(2001, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Converts seconds since 1970 to local time.</summary>
    public static DateTime DateFromUnixTimestamp(double seconds) => AddRounded(DateTime.UnixEpoch, seconds);

    /// <summary>Converts milliseconds since 1970 to local time.</summary>
    public static DateTime DateFromJavaTimestamp(long milliseconds) => DateFromUnixTimestamp(milliseconds / 1000.0);

    /// <summary>Converts seconds since 2001 to local time.</summary>
    public static DateTime DateFromTimeIntervalSinceReferenceDate(double seconds) => AddRounded(s_referenceDate, seconds);

    /// <summary>
    /// Parses a date such as "12/31/2026". Returns the minimum date for empty or malformed text; malformed text also logs an error.
    /// </summary>
    public static DateTime DateFromMonthDayYearString(string? text, char split = '/')
    {
        if (string.IsNullOrEmpty(text))
            return DateTime.MinValue;
        try
        {
            string[] parts = text.Split(split);
            return new DateTime(Read(parts[2]), Read(parts[0]), Read(parts[1]));
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
        {
            KRTLogger.LogErrorFormat("Error parsing Date String: {0}", e);
            return DateTime.MinValue;
        }

        static int Read(string part) => int.Parse(part, CultureInfo.CurrentCulture);
    }

    public static int GetNumberOfDaysFromSeconds(int seconds, bool roundToNearest)
    {
        float days = seconds / (float)NUM_SECONDS_IN_DAY;
        return (int)(roundToNearest ? MathF.Round(days) : days);
    }

    /// <summary>"1:02:05", or "2:05" below an hour.</summary>
    public static string GetUserFriendlyTimeString(int seconds, CultureInfo? culture = null)
    {
        culture ??= KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture;
        return Math.Abs((long)seconds) >= 3600
            ? string.Create(culture, $"{seconds / 3600}:{seconds % 3600 / 60:D2}:{seconds % 60:D2}")
            : string.Create(culture, $"{seconds / 60}:{seconds % 60:D2}");
    }

    /// <summary>The short date format of the player's language.</summary>
    public static string GetCultureAppropriateDateTimeString(DateTime date)
    {
        CultureInfo culture = KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture;
        return culture.Name.Equals("en-US", StringComparison.OrdinalIgnoreCase)
            ? date.ToShortDateStringNoLeadingZero() : date.ToString("d", culture);
    }

    /// <summary>The absolute difference in calendar months, ignoring the days.</summary>
    public static int GetMonthDifference(DateTime a, DateTime b) => Math.Abs((b.Year - a.Year) * 12 + b.Month - a.Month);

    public static DateTime GetFirstDayOfMonth(DateTime date) => new(date.Year, date.Month, 1);

    public static DateTime GetLastDayOfMonth(DateTime date) => new(date.Year, date.Month, DateTime.DaysInMonth(date.Year, date.Month));

    public static DateTime GetFirstDayOfYear(DateTime date) => new(date.Year, 1, 1);

    public static DateTime GetLastDayOfYear(DateTime date) => new(date.Year, 12, 31);

    /// <summary>One to seven days later, at the same time of day.</summary>
    public static DateTime FindNextDayAfterDate(DateTime date, DayOfWeek weekday) =>
        date.AddDays(weekday - date.DayOfWeek + (date.DayOfWeek < weekday ? 0 : 7));

    public static DateTime FindNextDayAfterToday(DayOfWeek weekday) => FindNextDayAfterDate(KRTDateTime.Today, weekday);

    public static int GetWeekOfYear(DateTime date, CalendarWeekRule rule, DayOfWeek firstDayOfWeek) =>
        CultureInfo.CurrentCulture.Calendar.GetWeekOfYear(date, rule, firstDayOfWeek);

    public static int GetTotalNumberOfWeeksInYear(int year, CalendarWeekRule rule, DayOfWeek firstDayOfWeek) =>
        GetWeekOfYear(new DateTime(year, 12, 31), rule, firstDayOfWeek);

    /// <summary>The Sunday on which a week begins. Week 1 begins on the first Sunday after 1 January.</summary>
    public static DateTime GetStartDateForWeekOfYear(int week, int year)
    {
        var newYear = new DateTime(year, 1, 1);
        return newYear.AddDays(Math.Clamp(week - 1, 0, 53) * 7 - (int)newYear.DayOfWeek + 7);
    }

    private static DateTime AddRounded(DateTime start, double seconds) =>
        start.AddMilliseconds(Math.Round(seconds * 1000, MidpointRounding.AwayFromZero)).ToLocalTime();
}
