using KRT.Common;

namespace Wendrel.Tests.App;

public class PromptTests
{
    [Fact]
    public void The_rating_is_asked_for_on_its_days_and_again_after_a_year()
    {
        using EngineTest game = SmallGame.Start();
        DateTime start = KRTDateTime.Now;
        var rater = new KRTAppRater("Wendrel");
        rater.SetupWithListOfPromptDays(3, 365, [3, 7, 14]);
        rater.Reset(start);
        List<int> days = [];
        for (int day = 0; day < 400; day++)
        {
            if (rater.Show(start.AddDays(day).AddMinutes(1)))
                days.Add(day);
        }
        Assert.Equal([3, 7, 14, 382, 386, 393], days);
    }

    [Theory]
    [InlineData("--now 2026-03-04T12:00", true, false)]
    [InlineData("--now 2026-03-04T21:00", false, false)]
    [InlineData("--now 2026-03-04T21:00", true, true)]
    [InlineData("--now 2026-03-04T05:59", true, true)]
    public void The_dark_mode_is_offered_once_to_returning_players_when_it_is_dark(string time, bool isExistingUser, bool expected)
    {
        using var game = GameTest.Start(time);
        var prompt = new KRTDarkModePrompt();
        Assert.Equal(expected, prompt.AttemptToShowDarkModeMessageBox(true, isExistingUser));
        Assert.False(prompt.AttemptToShowDarkModeMessageBox(true, isExistingUser));
    }
}
