/*
 * Checks the helpers of KRTUtil for dates, play times, stored texts, card numbers and links with
 * fixed inputs. The tests share no state and start no engine, so each stands alone. Many cases pin
 * the answer to malformed input, which is a default value instead of an exception.
 */
using System.Globalization;
using KRT.Common;

namespace Wendrel.Tests;

public class KRTUtilTests
{
    /// <summary>
    /// The month comes first. 2024 is a leap year, so 29 February passes, while an impossible day,
    /// a missing part or an empty text gives the first day of year 1, the default of DateTime.
    /// </summary>
    [Theory]
    [InlineData("2/29/2024", 2024, 2, 29)]
    [InlineData("2/30/2024", 1, 1, 1)]
    [InlineData("12/2024", 1, 1, 1)]
    [InlineData("", 1, 1, 1)]
    public void Dates_of_data_files(string text, int year, int month, int day) =>
        Assert.Equal(new DateTime(year, month, day), KRTUtil.DateFromMonthDayYearString(text));

    /// <summary>
    /// 3725 is 1 hour, 2 minutes and 5 seconds. Below an hour the hours are left out, and the
    /// leading part is not padded.
    /// </summary>
    [Theory]
    [InlineData(3725, "1:02:05")]
    [InlineData(3599, "59:59")]
    [InlineData(7, "0:07")]
    public void Play_times(int seconds, string expected) =>
        Assert.Equal(expected, KRTUtil.GetUserFriendlyTimeString(seconds, CultureInfo.InvariantCulture));

    [Fact]
    public void Calendar()
    {
        var friday = new DateTime(2026, 3, 6, 9, 0, 0);
        // The search starts on the day after, so a Friday leads to the next Friday and not to
        // itself. The time of day is kept.
        Assert.Equal(friday.AddDays(7), KRTUtil.FindNextDayAfterDate(friday, DayOfWeek.Friday));
        Assert.Equal(friday.AddDays(1), KRTUtil.FindNextDayAfterDate(friday, DayOfWeek.Saturday));
        Assert.Equal(friday.AddDays(2), KRTUtil.FindNextDayAfterDate(friday, DayOfWeek.Sunday));
        // 2023 begins on a Sunday, so 52 full weeks end on 30 December and the 31st opens week 53.
        // 2022 begins on a Saturday and its first full week on 2 January, which leaves 52.
        Assert.Equal(53, KRTUtil.GetTotalNumberOfWeeksInYear(2023, CalendarWeekRule.FirstFullWeek, DayOfWeek.Sunday));
        Assert.Equal(52, KRTUtil.GetTotalNumberOfWeeksInYear(2022, CalendarWeekRule.FirstFullWeek, DayOfWeek.Sunday));
        Assert.Equal(new DateTime(2023, 1, 8), KRTUtil.GetStartDateForWeekOfYear(1, 2023));
        // This is two and a half days, which rounds to the even 2.
        Assert.Equal(2, KRTUtil.GetNumberOfDaysFromSeconds(KRTUtil.NUM_SECONDS_IN_DAY * 5 / 2, roundToNearest: true));
    }

    [Fact]
    public void Stored_texts()
    {
        Assert.Equal("5 -3 ", KRTUtil.SerializeIntArrayToString([5, -3]));
        // The doubled space adds no entry, but a word that is no number becomes 0 and keeps its
        // place.
        Assert.Equal([5, 0, -3], KRTUtil.DeserializeStringToIntArray("5  x -3"));
        Assert.Equal([true, false, false], KRTUtil.DeserializeStringToBoolArray("1t0"));
        // Both texts hash alike because a letter outside ASCII turns into a question mark before
        // hashing.
        Assert.Equal(KRTUtil.CalcMD5("?"), KRTUtil.CalcMD5("\u00E9"));
        // Keys are sorted, values escaped and pairs joined, then the secret s follows directly
        // after the last value.
        Assert.Equal(KRTUtil.CalcMD5("a=x%20y&b=2s"),
            KRTUtil.CalcServerSignatureFromDictionary(new() { ["b"] = 2, ["a"] = "x y" }, includeKeys: true, "s"));
    }

    [Fact]
    public void Cards_have_numbers()
    {
        Assert.Equal(Enumerable.Range(1, 52), Enumerable.Range(1, 52).Select(KRTUtil.GetRankSuitFromMappedNumber)
            .Select(static card => KRTUtil.MapRankSuitToNumber(card.item1, card.item2)));
        // Suits take 13 numbers each, so 14 is the first card of the second suit.
        Assert.Equal(new KRTTuple<KRTCard.Rank, KRTCard.Suit>(KRTCard.Rank.Ace, KRTCard.Suit.Diamonds),
            KRTUtil.GetRankSuitFromMappedNumber(14));
        Assert.Equal(-1, KRTUtil.MapCardToNumber(null));
        Assert.All(Enumerable.Range(0, 50),
            static _ => Assert.Contains(KRTUtil.GetRandomCardSuitByColor(KRTCard.SuitColor.Red), KRTCard.redSuits));
    }

    /// <summary>
    /// The name is matched without regard to case, and a trailing slash stays in the value. A value
    /// that runs into a fragment gives null.
    /// </summary>
    [Theory]
    [InlineData("app://launch?DCCR=abc&x=1", "abc")]
    [InlineData("app://launch?x=1&dccr=abc/", "abc/")]
    [InlineData("app://launch?dccr=abc#top", null)]
    public void Parameters_of_a_link(string url, string? expected) => Assert.Equal(expected, KRTUtil.GetUrlParamByName("dccr", url));
}
