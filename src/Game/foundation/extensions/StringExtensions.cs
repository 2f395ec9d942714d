/*
 * Null-tolerant string helpers: number parsing with a default, list membership, emoji removal,
 * reversal, substring search and truncation. The parsers and MatchesAny accept a null text,
 * whereas RemoveEmojis, Reverse and AllIndicesOf need a real one. The methods keep no state;
 * RemoveEmojis is the one that depends on another piece, the regex generated from
 * EMOJI_REGEX_PATTERN.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;

namespace KRT.Extensions;

public static partial class StringExtensions
{
    public const string EMOJI_REGEX_PATTERN =
        @"[\u00A9\u00AE\u203C\u2049\u2122\u2139\u2194-\u2199\u21A9\u21AA\u231A\u231B\u2328\u23CF\u23E9-\u23F3\u23F8-\u23FA\u24C2"
        + @"\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE\u2600-\u2604\u260E\u2611\u2614\u2615\u2618\u261D\u2620\u2622\u2623\u2626\u262A"
        + @"\u262E\u262F\u2638-\u263A\u2640\u2642\u2648-\u2653\u2660\u2663\u2665\u2666\u2668\u267B\u267F\u2692-\u2697\u2699\u269B"
        + @"\u269C\u26A0\u26A1\u26AA\u26AB\u26B0\u26B1\u26BD\u26BE\u26C4\u26C5\u26C8\u26CE\u26CF\u26D1\u26D3\u26D4\u26E9\u26EA"
        + @"\u26F0-\u26F5\u26F7-\u26FA\u26FD\u2702\u2705\u2708-\u270D\u270F\u2712\u2714\u2716\u271D\u2721\u2728\u2733\u2734\u2744"
        + @"\u2747\u274C\u274E\u2753-\u2755\u2757\u2763\u2764\u2795-\u2797\u27A1\u27B0\u27BF\u2934\u2935\u2B05-\u2B07\u2B1B\u2B1C"
        + @"\u2B50\u2B55\u3030\u303D\u3297\u3299]"
        + @"|\uD83C[\uDC04\uDCCF\uDD70\uDD71\uDD7E\uDD7F\uDD8E\uDD91-\uDD9A\uDDE6-\uDDFF\uDE01\uDE02\uDE1A\uDE2F\uDE32-\uDE3A"
        + @"\uDE50\uDE51\uDF00-\uDFFF]"
        + @"|\uD83D[\uDC00-\uDE4F\uDE80-\uDEFF]"
        + @"|\uD83E[\uDD00-\uDDFF\uDE70-\uDEFF]";

    /// <summary>
    /// Surrounding white space and a leading sign are accepted. Null, empty, malformed or
    /// overflowing text gives the default, as does "1,000", because group separators are not
    /// allowed here.
    /// </summary>
    public static int ToInt32(this string? text, int defaultValue) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.CurrentCulture, out int value) ? value : defaultValue;

    public static long ToLong(this string? text, long defaultValue) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.CurrentCulture, out long value) ? value : defaultValue;

    /// <summary>
    /// The current culture decides what a comma means: "1,5" is 1.5 in German but 15 in US English,
    /// where it is a group separator.
    /// </summary>
    public static float ToFloat(this string? text, float defaultValue) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.CurrentCulture, out float value)
            ? value : defaultValue;

    public static double ToDouble(this string? text, double defaultValue) =>
        double.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.CurrentCulture, out double value)
            ? value : defaultValue;

    /// <summary>
    /// The comparison is ordinal and case-sensitive. A null text matches only a null element, and a
    /// null array matches nothing.
    /// </summary>
    public static bool MatchesAny(this string? text, string[]? candidates) =>
        candidates is not null && Array.IndexOf(candidates, text) >= 0;

    public static bool Contains(this string[]? candidates, string? text) => text.MatchesAny(candidates);

    public static string RemoveEmojis(this string text) => Emoji().Replace(text, "");

    /// <summary>
    /// The lambda is static and receives the text as its state argument, so no closure is created
    /// and the result string is the one allocation.
    /// </summary>
    public static string Reverse(this string text) => string.Create(text.Length, text, static (span, source) =>
    {
        source.CopyTo(span);
        span.Reverse();
    });

    /// <summary>The indices of all non-overlapping occurrences of the value.</summary>
    public static int[] AllIndicesOf(this string text, string? value)
    {
        // An empty value would be found again at the same index forever, because the search
        // advances by the value's length.
        if (string.IsNullOrEmpty(value))
            return [];
        var indices = new List<int>();
        const StringComparison Ordinal = StringComparison.Ordinal;
        // Continuing after the whole match is what excludes overlaps: "aa" in "aaaa" gives 0 and
        // 2, not 1. The start index can reach text.Length, which IndexOf accepts and answers with
        // -1.
        for (int i = text.IndexOf(value, Ordinal); i >= 0; i = text.IndexOf(value, i + value.Length, Ordinal))
            indices.Add(i);
        return [.. indices];
    }

    /// <summary>Truncates a longer text to exactly <paramref name="maxLength"/>, including the appended string.</summary>
    [return: NotNullIfNotNull(nameof(text))]
    public static string? Truncate(this string? text, int maxLength, string? truncationAppendString = null) =>
        text is null || text.Length <= maxLength
            ? text
            : string.Concat(text.AsSpan(0, maxLength - (truncationAppendString?.Length ?? 0)), truncationAppendString);

    /// <summary>
    /// The regex source generator supplies the body at compile time, which is why the class and
    /// method are partial and the pattern must be a constant.
    /// </summary>
    [GeneratedRegex(EMOJI_REGEX_PATTERN)]
    private static partial Regex Emoji();
}
