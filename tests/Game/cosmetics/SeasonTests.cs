/*
 * Checks the calendar behind seasonal themes and the offer made to the player. The first two tests
 * pass dates to a period and to a list of themes without running a game. The last one plays five
 * starts on chosen dates, each taking over from the one before, so the order of starting and
 * closing matters.
 */
using KRT.Common;
using KRT.UI;
using Month = KRT.Common.KRTThemeEventSpecification.Month;

namespace Wendrel.Tests;

public class SeasonTests
{
    [Theory]
    [InlineData("2024-12-19", false, 1)]
    [InlineData("2024-12-24", true, 2024)]
    [InlineData("2025-01-03", true, 2024)]
    [InlineData("2025-01-06", false, 1)]
    public void A_period_runs_over_the_turn_of_the_year(string day, bool contains, int year)
    {
        // The end lies earlier in the calendar than the start, so 3 January 2025 belongs to the
        // period begun in 2024. A day outside gives the year 1.
        var period = new KRTEventPeriod(12, 20, 1, 5);
        var date = DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal((contains, year), (period.ContainsDate(date), period.GetStartYearForDate(date)));
    }

    [Theory]
    [InlineData(25, "Feast")]
    [InlineData(27, "Advent")]
    public void A_short_theme_has_its_days_for_itself(int day, string expected)
    {
        // On the 25th all the themes match and a three-day feast beats the month-long Advent; on
        // the 27th only Advent is left. The two feasts are equally short, so StartsWith accepts
        // either.
        var events =
            new KRTThemeEvents { themeEventSpecs = new([Theme("Advent", 1, 31), Theme("Feast", 24, 26), Theme("Feast again", 24, 26)]) };
        Assert.StartsWith(expected, events.GetThemeEventForDate(new DateTime(2025, 12, day))!.title);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_season_is_offered_once_a_year_and_followed_by_a_reminder(bool isReminderCancelled)
    {
        GameTest first = Start("2026-03-25T10:00", null);
        Assert.IsNotType<KRTMessageBoxController>(KRTUIManager.instance.GetTopmostUI());
        Close(first);

        GameTest second = Start("2026-03-26T10:00", first);
        Assert.Equal("A new theme", GameTest.Text("titleText"));
        second.Click("button1");
        Close(second);

        GameTest third = Start("2026-03-27T11:00", second);
        Assert.Equal("Changed your mind?", GameTest.Text("titleText"));
        // Whichever way the reminder is closed, the fourth start must show nothing.
        if (isReminderCancelled)
            third.Press(Key.Escape);
        else
            third.Click("button1");
        Close(third);

        GameTest fourth = Start("2026-03-28T12:00", third);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
        Close(fourth);

        using GameTest nextYear = Start("2027-03-25T10:00", fourth);
        nextYear.Click("button2");
        nextYear.Run(1);
        nextYear.Click("setButton");
        nextYear.Run(2);
        KRTGameLogic logic = KRTGameLogic.instance!;
        Assert.Equal((11, 11, 9), (logic.CurrentBackground!.UniqueId, logic.CurrentCardBack!.UniqueId, logic.CurrentCardFace!.UniqueId));
    }

    private static KRTThemeEventSpecification Theme(string title, int first, int last) =>
        new() { title = title, startMonth = Month.December, startDay = first, endMonth = Month.December, endDay = last };

    private static GameTest Start(string now, GameTest? earlier)
    {
        var game = GameTest.Start("--now " + now, earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true }, 20);
        game.Run(8);
        return game;
    }

    private static void Close(GameTest game)
    {
        Assert.Empty(game.Errors);
        // The last click or key press needs this run to take effect before the next start builds
        // on it.
        game.Run(1);
        game.Close();
    }
}
