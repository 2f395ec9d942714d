/*
 * Turns months, times, numbers and percentages into display text. Words come from the key tables
 * through GetTranslatedValue, while the builder methods assemble digits from cached strings so
 * that frequently updated labels cause no garbage. All builder output ends in
 * NonAllocNumberString, except the day count of AppendTimeLeft, which is a localized text.
 * Culture-dependent results use the culture that SetLanguage stored in the shared State, or the
 * current culture before that.
 */
using System.Globalization;
using System.Text;

namespace KRT.Localization;

// Formatting of months, times and numbers for display.
public static partial class KRTLocalization
{
    /// <summary>
    /// In calendar order, because IndexOf turns month 1 into index 0. The abbreviations below must
    /// keep the same order.
    /// </summary>
    private static readonly LocKey.KRT[] s_months =
    [
        LocKey.KRT.JANUARY, LocKey.KRT.FEBRUARY, LocKey.KRT.MARCH, LocKey.KRT.APRIL, LocKey.KRT.MAY, LocKey.KRT.JUNE,
        LocKey.KRT.JULY, LocKey.KRT.AUGUST, LocKey.KRT.SEPTEMBER, LocKey.KRT.OCTOBER, LocKey.KRT.NOVEMBER, LocKey.KRT.DECEMBER,
    ];

    private static readonly LocKey.KRT[] s_monthAbbreviations =
    [
        LocKey.KRT.JANUARY_ABBREVIATION, LocKey.KRT.FEBRUARY_ABBREVIATION, LocKey.KRT.MARCH_ABBREVIATION,
        LocKey.KRT.APRIL_ABBREVIATION, LocKey.KRT.MAY_ABBREVIATION, LocKey.KRT.JUNE_ABBREVIATION,
        LocKey.KRT.JULY_ABBREVIATION, LocKey.KRT.AUGUST_ABBREVIATION, LocKey.KRT.SEPTEMBER_ABBREVIATION,
        LocKey.KRT.OCTOBER_ABBREVIATION, LocKey.KRT.NOVEMBER_ABBREVIATION, LocKey.KRT.DECEMBER_ABBREVIATION,
    ];

    /// <summary>
    /// The index is the number itself, so the 21 entries must run from zero to twenty without gaps.
    /// GetWrittenOutFormForInt checks for the same limits.
    /// </summary>
    private static readonly LocKey.KRT[] s_numbers =
    [
        LocKey.KRT.NUMBER_STRING_ZERO, LocKey.KRT.NUMBER_STRING_ONE, LocKey.KRT.NUMBER_STRING_TWO, LocKey.KRT.NUMBER_STRING_THREE,
        LocKey.KRT.NUMBER_STRING_FOUR, LocKey.KRT.NUMBER_STRING_FIVE, LocKey.KRT.NUMBER_STRING_SIX, LocKey.KRT.NUMBER_STRING_SEVEN,
        LocKey.KRT.NUMBER_STRING_EIGHT, LocKey.KRT.NUMBER_STRING_NINE, LocKey.KRT.NUMBER_STRING_TEN, LocKey.KRT.NUMBER_STRING_ELEVEN,
        LocKey.KRT.NUMBER_STRING_TWELVE, LocKey.KRT.NUMBER_STRING_THIRTEEN, LocKey.KRT.NUMBER_STRING_FOURTEEN,
        LocKey.KRT.NUMBER_STRING_FIFTEEN, LocKey.KRT.NUMBER_STRING_SIXTEEN, LocKey.KRT.NUMBER_STRING_SEVENTEEN,
        LocKey.KRT.NUMBER_STRING_EIGHTEEN, LocKey.KRT.NUMBER_STRING_NINETEEN, LocKey.KRT.NUMBER_STRING_TWENTY,
    ];

    /// <summary>
    /// Ready-made strings, so that appending a digit creates no new one.
    /// </summary>
    private static readonly string[] s_digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    /// <summary>
    /// Months count from 1 to 12; another value throws an ArgumentException.
    /// </summary>
    public static LocKey.KRT GetMonthLocKey(int month) => s_months[IndexOf(month)];

    public static LocKey.KRT GetMonthAbbrevLocKey(int month) => s_monthAbbreviations[IndexOf(month)];

    public static string GetMonthName(int month, bool titleCase = false)
    {
        string name = GetTranslatedValue(GetMonthLocKey(month));
        // Title case follows the display culture, for languages that write month names in lower
        // case.
        return titleCase ? DisplayCulture.TextInfo.ToTitleCase(name) : name;
    }

    public static string GetMonthAbbreviation(int month) => GetTranslatedValue(GetMonthAbbrevLocKey(month));

    /// <summary>Formats minutes and seconds with localized units.</summary>
    public static string ToTimeString(int seconds) => Get(LocKey.KRT.TIME_VALUE_MINUTES, seconds / 60, seconds % 60);

    /// <summary>Replaces the builder's content with a time such as "1:05", without allocating.</summary>
    public static void ToTimeString(int seconds, StringBuilder builder)
    {
        // Unlike the Append methods below, this one discards what the builder held. Minutes are
        // not split into hours, so 3600 seconds give "60:00".
        builder.Clear();
        NonAllocNumberString(seconds / 60, builder);
        builder.Append(':');
        AppendTwoDigits(seconds % 60, builder);
    }

    /// <summary>Appends a time such as "01:02:05", without allocating.</summary>
    public static void AppendTimeStringHours(int seconds, StringBuilder builder)
    {
        // For 3725 seconds: 3725 / 3600 = 1, the remaining 125 / 60 = 2, and 3725 % 60 = 5, giving
        // "01:02:05". From 100 hours on, the first part simply grows to three digits.
        AppendTwoDigits(seconds / 3600, builder);
        builder.Append(':');
        AppendTwoDigits(seconds % 3600 / 60, builder);
        builder.Append(':');
        AppendTwoDigits(seconds % 60, builder);
    }

    /// <summary>Appends a remaining time: as hours, minutes and seconds up to one day, above that in days, rounded up.</summary>
    public static void AppendTimeLeft(int seconds, StringBuilder builder)
    {
        // Exactly one day still shows as "24:00:00", while 86401 seconds are rounded up to 2 days.
        // The division is done in double because an integer division would drop the fraction
        // before Ceiling sees it. Negative times show as zero.
        if (seconds <= TimeSpan.SecondsPerDay)
            AppendTimeStringHours(Math.Max(0, seconds), builder);
        else
            builder.Append(Get(LocKey.KRT.SPECIAL_EVENTS_TIME_DAYS_LEFT, (int)Math.Ceiling(seconds / (double)TimeSpan.SecondsPerDay)));
    }

    /// <summary>Appends a non-negative number without allocating.</summary>
    public static void NonAllocNumberString(int number, StringBuilder builder)
    {
        // The insertion point stays fixed while digits arrive from the lowest up, so each new one
        // pushes the earlier ones to the right: 305 grows as "5", "05", "305". Text already in the
        // builder stays in front.
        int end = builder.Length;
        // The body has to run once before the test, or zero would append nothing.
        do
        {
            builder.Insert(end, GetStringForDigit(number % 10));
            number /= 10;
        }
        while (number > 0);
    }

    /// <summary>Returns "0" for a value outside 0 to 9.</summary>
    public static string GetStringForDigit(int digit) => s_digits[digit is >= 0 and <= 9 ? digit : 0];

    /// <summary>A word such as "seven" for 0 to 20, digits otherwise.</summary>
    public static string GetWrittenOutFormForInt(int number, bool lowerCase = false, bool forceEnglish = false)
    {
        // Forcing English affects only the words; numbers outside the table are still written in
        // the display culture.
        string text = number is < 0 or > 20 ? number.ToString(DisplayCulture)
            : forceEnglish ? GetEnglishString(s_numbers[number]) : GetTranslatedValue(s_numbers[number]);
        return lowerCase ? text.ToLower(DisplayCulture) : text;
    }

    /// <summary>Formats 0.25 as "25%".</summary>
    public static string ToPercent(double value, int decimals = 0)
    {
        State state = Now;
        // Without a culture there is nothing to clone yet, so nothing is cached either.
        if (state.Culture is null)
            return value.ToString("P2", CultureInfo.CurrentCulture);
        // Cached because cloning on each call would be wasteful. The clone is needed since a
        // culture's own NumberFormat can be read-only. Pattern 1 puts the sign directly after the
        // number, without the space some cultures use. SetLanguage clears the cache when the
        // culture changes.
        if (state.reusedPercentageNumberInfo is null)
        {
            state.reusedPercentageNumberInfo = (NumberFormatInfo)state.Culture.NumberFormat.Clone();
            state.reusedPercentageNumberInfo.PercentPositivePattern = 1;
        }
        // Set on each call because the cached object is shared and may hold the previous caller's
        // value. The "P" format without digits reads it: 0.256 gives 26% with 0 decimals.
        state.reusedPercentageNumberInfo.PercentDecimalDigits = decimals;
        return value.ToString("P", state.reusedPercentageNumberInfo);
    }

    /// <summary>
    /// Culture is null until the first SetLanguage.
    /// </summary>
    private static CultureInfo DisplayCulture => Now.Culture ?? CultureInfo.CurrentCulture;

    private static int IndexOf(int month) =>
        month is >= 1 and <= 12 ? month - 1 : throw new ArgumentException($"Tried to get the name of an invalid month: {month}.");

    /// <summary>
    /// Pads to at least two digits: 5 gives "05", 12 stays "12". Expects a non-negative number.
    /// </summary>
    private static void AppendTwoDigits(int number, StringBuilder builder)
    {
        if (number < 10)
            builder.Append('0');
        NonAllocNumberString(number, builder);
    }
}
