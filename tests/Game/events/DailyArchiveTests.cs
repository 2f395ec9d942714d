/*
 * Tests the archive of daily results, then two rules that rest on dates alone: which months the
 * calendar shows and which deal belongs to a day. Results go in through SetDataForDay, often by
 * way of Win, and come back as a status, totals or trophies. Saves go to a KRTDictionaryStorage,
 * which tests read or damage by key before an archive loads it. The engine is reset before and
 * after a test, so that no state is carried over.
 */
using System.Globalization;
using KRT.Common;
using KRT.Ostrel;
using Status = KRT.Common.KRTDailyChallengeStatus;
using Trophy = KRT.Common.KRTDailyChallengeTrophyType;

namespace Wendrel.Tests;

/// <summary>The record of every day: what it keeps, what follows from it and which days are open.</summary>
public sealed class DailyArchiveTests : IDisposable
{
    private static readonly DateTime s_day = new(2024, 3, 5);

    private readonly KRTDailyChallengesArchives _archives = new();
    private readonly HeadlessTable _table;

    public DailyArchiveTests()
    {
        Engine.Reset();
        _table = new HeadlessTable();
        IdleManagers.Add<KRTServerTimeManager>();
        IdleManagers.Add<WendrelDailyChallengesManager>();
    }

    public void Dispose()
    {
        _table.Dispose();
        Engine.Reset();
    }

    /// <summary>
    /// A better status replaces a worse one, but a jewel needs the first win to be on time. So
    /// late, then on time, ends as CompletedOnTime with 1 crown and 0 jewels.
    /// </summary>
    [Theory]
    [InlineData("see", Status.Viewed, 0, 0)]
    [InlineData("see move see", Status.Attempted, 0, 0)]
    [InlineData("see CompletedLate", Status.CompletedLate, 1, 0)]
    [InlineData("see move CompletedOnTime move see", Status.CompletedOnTime, 1, 1)]
    [InlineData("CompletedLate CompletedOnTime", Status.CompletedOnTime, 1, 0)]
    [InlineData("CompletedOnTime CompletedLate", Status.CompletedOnTime, 1, 1)]
    [InlineData("CompletedLatePerfect CompletedOnTime", Status.CompletedLatePerfect, 1, 0)]
    public void A_day_keeps_the_best_that_happened(string events, Status expected, int crowns, int jewels)
    {
        foreach (string happened in events.Split(' '))
        {
            if (happened == "see")
                _archives.MarkChallengeViewed(s_day);
            else if (happened == "move")
                _archives.MarkChallengeAttempted(s_day);
            else
                Win(s_day, Enum.Parse<Status>(happened));
        }
        Assert.Equal(expected, _archives.GetStatusForDay(s_day));
        Assert.Equal((crowns, jewels), (_archives.totalChallengesCompleted, _archives.totalChallengesCompletedOnTime));
    }

    [Fact]
    public void Saved_days_come_back_and_join_those_already_there()
    {
        // Two wins on one day merge field by field: the higher score 500, the shorter time 80 and
        // the fewer moves 120.
        _archives.SetDataForDay(s_day, Status.CompletedLate, 500, 90, 120);
        _archives.SetDataForDay(s_day, Status.CompletedOnTime, 400, 80, 130);
        _archives.MarkChallengeViewed(new DateTime(2023, 12, 31));
        var store = new KRTDictionaryStorage();
        _archives.SaveMyData(store);
        // A month's code is its year times 12 plus its zero-based number: 2024 * 12 + 2 = 24290
        // for March. The day follows, also from 0, so 242904 is the fifth.
        Assert.Equal((31, 3, 500, 80, 120), (
            store.GetInt("24290NumDays", 0), store.GetInt("242904STATUS", 0), store.GetInt("242904SCORE", 0),
            store.GetInt("242904TIME", 0), store.GetInt("242904MOVES", 0)));
        Assert.Equal((24287, 24290), (store.GetInt("OldestMonthArchiveCode", 0), store.GetInt("NewestMonthArchiveCode", 0)));

        var again = new KRTDailyChallengesArchives();
        // One of these days is also in the save, so the load has to merge: the total is 2, not 3,
        // and the jewel comes from the saved day.
        Win(s_day, Status.CompletedLate, again);
        Win(s_day.AddDays(1), Status.CompletedLate, again);
        again.LoadMyData(store);
        Assert.Equal((2, 1), (again.totalChallengesCompleted, again.totalChallengesCompletedOnTime));
        Assert.Equal(Status.Viewed, again.GetStatusForDay(new DateTime(2023, 12, 31)));
        Assert.Equal(new DateTime(2023, 12, 1), again.oldestMonthOnRecord);
    }

    /// <summary>
    /// Read as year times 12 plus month, 5 falls in year 0 and the largest int far beyond year
    /// 9999, where no DateTime reaches.
    /// </summary>
    [Theory]
    [InlineData(int.MinValue)]
    [InlineData(5)]
    [InlineData(int.MaxValue)]
    public void A_damaged_month_number_is_no_month(int code)
    {
        var store = new KRTDictionaryStorage();
        store.SetInt("OldestMonthArchiveCode", code);
        _archives.LoadMyData(store);
        Assert.False(_archives.hasPlayedAnyChallenges);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_damaged_length_of_a_month_costs_none_of_its_days(int length)
    {
        Win(s_day, Status.CompletedOnTime);
        var store = new KRTDictionaryStorage();
        _archives.SaveMyData(store);
        // 5 March has index 4, outside a stored length of 0 or 3. The load must find it all the
        // same.
        store.SetInt("24290NumDays", length);
        var again = new KRTDailyChallengesArchives();
        again.LoadMyData(store);
        Assert.Equal(Status.CompletedOnTime, again.GetStatusForDay(s_day));
        Assert.Equal(31, again.GetArchiveForMonth(s_day, createIfMissing: false)!.numDays);
    }

    /// <summary>
    /// The modifier is added to the crowns first: 9 + 1 earns bronze, and 29 - 1 drops from gold to
    /// silver. Gold takes all 29 days.
    /// </summary>
    [Theory]
    [InlineData(9, 0, Trophy.None)]
    [InlineData(9, 1, Trophy.Bronze)]
    [InlineData(19, 0, Trophy.Bronze)]
    [InlineData(28, 0, Trophy.Silver)]
    [InlineData(29, 0, Trophy.Gold)]
    [InlineData(29, -1, Trophy.Silver)]
    public void Crowns_earn_the_trophies_of_a_leap_February(int crowns, int modifier, Trophy trophy)
    {
        var month = new DateTime(2024, 2, 1);
        for (int i = 0; i < crowns; i++)
            Win(month.AddDays(i), Status.CompletedLate);
        Assert.Equal(trophy, _archives.GetCurrentTrophyForMonth(month, modifier));
    }

    /// <summary>
    /// Today is 12 March. The search runs forward from the start day up to 19 March, a week ahead,
    /// then backward, and skips won days. A start past that limit is pulled back to it, while the
    /// one in January gives way to today.
    /// </summary>
    [Theory]
    [InlineData("2026-03-12", "", "2026-03-12 2026-03-13")]
    [InlineData("2026-03-12", "2026-03-12", "2026-03-13 2026-03-14")]
    [InlineData("2026-03-19", "2026-03-18", "2026-03-19 2026-03-17")]
    [InlineData("2026-04-30", "", "2026-03-19 2026-03-18")]
    [InlineData("2026-01-31", "", "2026-03-12 2026-03-13")]
    public void The_next_days_to_play_come_first_then_those_before(string from, string won, string expected)
    {
        foreach (string day in won.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Win(Day(day), Status.CompletedOnTime);
        List<DateTime> days = _archives.GetNextAvailableDailyChallengeDates(Day(from), Day("2026-03-12"), 2);
        Assert.Equal(expected, string.Join(' ', days.Select(static d => d.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture))));
    }

    /// <summary>
    /// Seven days after 24 March is still in March; from 25 March it is 1 April, so April opens.
    /// The added 23 hours show that the time of day does not count.
    /// </summary>
    [Theory]
    [InlineData("2026-03-12", "2026-01-31", false)]
    [InlineData("2026-03-12", "2026-02-01", true)]
    [InlineData("2026-03-12", "2026-04-01", false)]
    [InlineData("2026-03-24", "2026-04-01", false)]
    [InlineData("2026-03-25", "2026-04-30", true)]
    [InlineData("2026-12-26", "2027-01-01", true)]
    [InlineData("2027-01-03", "2026-12-02", true)]
    public void The_calendar_shows_two_months_and_the_next_one_in_its_last_week(string now, string day, bool visible) =>
        Assert.Equal(visible, KRTDailyChallengesManager.CanViewMonth(Day(day), Day(now).AddHours(23)));

    /// <summary>
    /// 1 January 2020 is day 0 and the five deals repeat, so 6 January gives 5 % 5 = 0. The day
    /// before gives 1, the distance without its sign, not 4.
    /// </summary>
    [Theory]
    [InlineData("2020-01-01", 0)]
    [InlineData("2020-01-04", 3)]
    [InlineData("2020-01-06", 0)]
    [InlineData("2019-12-31", 1)]
    public void The_date_alone_finds_the_deal(string day, int index)
    {
        var source = new FiveDeals();
        Assert.Equal(index, source.GetOstrelSavedDealForDay(Day(day).AddHours(20))!.id);
    }

    private static DateTime Day(string text) => DateTime.ParseExact(text, "yyyy-MM-dd", CultureInfo.InvariantCulture);

    private void Win(DateTime day, Status status, KRTDailyChallengesArchives? archives = null) =>
        (archives ?? _archives).SetDataForDay(day, status, 1, 1, 1);

    /// <summary>
    /// The ids equal the positions in the manifest, so an id tells which index was picked.
    /// </summary>
    private sealed class FiveDeals : KRTOstrelDailyChallengeManager
    {
        public FiveDeals() =>
            activeDailyChallengesManifest = new(new KRTOstrelWinningDealsManifest("0 A1 x\n1 A1 x\n2 A1 x\n3 A1 x\n4 A1 x"));
    }
}
