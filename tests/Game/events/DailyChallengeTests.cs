using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>A deal for every day: from the play menu to its crown, and back on the next day.</summary>
public class DailyChallengeTests
{
    private static readonly DateTime s_day = new(2026, 3, 12);

    private static KRTDailyChallengesManager Daily => KRTDailyChallengesManager.instance;

    private static GameLogic Logic => GameLogic.gameInstance!;

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void The_first_challenge_is_dealt_at_once_and_later_the_calendar_opens_with_its_crown(string options)
    {
        using GameTest game = Start(options + " --now 2026-03-12T10:00");
        ChooseInPlayMenu(game);
        WaitForDeal(game, s_day);
        AfterWinTests.Win(game);
        Assert.Equal(KRTDailyChallengeStatus.CompletedOnTime, Daily.archives.GetStatusForDay(s_day));
        game.Close();

        using GameTest next = TableButtonsTests.WaitForTable(GameTest.Start(options + " --now 2026-03-13T10:00", game));
        ChooseInPlayMenu(next);
        next.Run(1);
        // The first visit explains itself.
        Assert.True(KRTUIManager.instance.IsShowingUI<KRTDailyChallengeFTUEController>());
        next.Press(Key.Escape);
        next.Run(0.5);
        Assert.Equal(": 1", GameTest.Text("totalCrownsEarnedLabel"));
        Assert.Equal(s_day.AddDays(1), KRTUIManager.instance.dailyChallengesMenu!.selectedDay);
        next.Click("playButtonParent/playButton");
        WaitForDeal(next, s_day.AddDays(1));
        Assert.Empty(next.Errors);
    }

    internal static GameTest Start(string options) => TableButtonsTests.WaitForTable(GameTest.Start(options));

    internal static void ChooseInPlayMenu(GameTest game)
    {
        game.Click("playButton");
        game.Run(0.5);
        game.Click("dailyChallengeButton");
    }

    internal static void WaitForDeal(GameTest game, DateTime day) => game.RunUntil(
        () => Logic is { currDeal.type: KRTDealBase.Type.Daily, gameState: KRTGameLogic.State.Normal } && Logic.currDeal.date == day, 15);
}
