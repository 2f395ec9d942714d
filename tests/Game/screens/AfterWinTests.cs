/*
 * Plays a game to its win and checks the ways onward from there: the results, the leaderboards,
 * the play menu and the next deal. GameFixture brings the table up and Win finishes the game,
 * after which the tests press buttons by name and run the clock until the screens have followed.
 * Two tests reach beyond that, one into a second run of the game and one into a toast that is
 * still up during the winning sequence.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>After a win there is always a way on.</summary>
public class AfterWinTests
{
    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    [InlineData("--screen 1080x2340@420")]
    public void Results_lead_to_the_best_games_and_to_the_next_deal(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        GameLogic logic = GameLogic.gameInstance!;
        GameFixture.Win(game);
        Assert.Equal(logic.gameWonResultBase!.score.ToString("N0", System.Globalization.CultureInfo.InvariantCulture),
            GameTest.Text("leftColumnValue"));
        // The first win is also the best game so far, so both columns show one score.
        Assert.Equal(GameTest.Text("leftColumnValue"), GameTest.Text("rightColumnValue"));
        Assert.Equal("Your best game yet", logic.GetGameWonMessage(forResultsScreen: true, logic.gameWonResultBase));

        game.Click("leaderboardButton");
        game.Run(0.5);
        Assert.True(GameTest.Sees("highlightedBackground"));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.True(KRTUIManager.instance.IsResultsUIShowing());

        // The won deal is remembered before the click, because the wait below must end on a
        // different deal and not on the one just finished.
        KRTDealBase? won = logic.currDeal;
        game.Click("buttonTwo");
        game.RunUntil(() => logic is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal } && logic.currDeal != won, 10);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    [Theory]
    [InlineData(ScoringOption.Standard)]
    [InlineData(ScoringOption.Vegas)]
    public void A_record_game_is_its_own_best(ScoringOption scoring)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Puts old records of 5 under the draw-one keys. The game is dealt with draw three,
        // switched to draw one and raised to 500, so a right column that still showed an old
        // record would differ from the left.
        GameLogic.gameInstance.stats.UpdateMinMaxRecord(5, "bestStandardScore_draw_1", "fewestMoves_draw_1");
        // The draw option is changed during the game.
        WendrelUserSettings settings = GameManager.AsGM.gameSettings;
        (settings.scoringOption, settings.vegasCumulativeEnabled, settings.drawOption) = (scoring, true, DrawOption.DrawThree);
        GameLogic.gameInstance.DealNumberedDeal(1);
        GameManager.AsGM.SetDrawOption(DrawOption.DrawOne);
        GameLogic.gameInstance.score!.ForceValue(500);
        GameFixture.Win(game);
        Assert.Equal(GameTest.Text("leftColumnValue"), GameTest.Text("rightColumnValue"));
    }

    [Fact]
    public void The_back_key_leads_to_the_play_menu_and_a_resized_window_keeps_the_results()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameFixture.Win(game);
        string? score = GameTest.Text("leftColumnValue");
        game.Resize(900, 1400);
        Assert.Equal(score, GameTest.Text("leftColumnValue"));
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(GameTest.Sees("randomDealButton"));
        Assert.False(KRTUIManager.instance.IsResultsUIShowing());
        // The second press closes the play menu that the first one opened.
        game.Press(Key.Escape);
        game.Run(0.5);
        // Nothing runs now, but the table's buttons still lead to a game.
        game.Click("playButton");
        game.Run(0.5);
        game.Click("randomDealButton");
        game.RunUntil(static () => GameLogic.gameInstance.IsGameInProgress, 10);
    }

    [Fact]
    public void Leaderboards_open_on_the_tab_looked_at_last_also_after_a_restart()
    {
        using GameTest game = GameFixture.StartAtTable("");
        OpenAndRead(game, 0);
        // Moves from the first tab, index 0, to the last, index 2, which the restarted game has to
        // open on.
        game.Click("rightEndToggle");
        game.Run(0.2);
        game.Click("closeButton");
        game.Run(0.5);
        game.Close();
        using GameTest again = GameTest.Start(earlier: game);
        // The second game starts from what the first one left, and its table can be clicked only
        // when loading no longer covers it.
        again.RunUntil(
            static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame, 30);
        again.Run(3);
        // Views that came up by themselves at the start would lie over the button that is clicked
        // next.
        KRTUIManager.instance.DismissAllViewsImmediately();
        OpenAndRead(again, 2);

        static void OpenAndRead(GameTest game, int tab)
        {
            game.Click("buttonDealType");
            game.Run(0.5);
            KRTToggleGroup tabs =
                KRTUIManager.instance.GetShowingUI<KRTLeaderboardController>()!.currentlyDisplayedElement.leaderboardToggle;
            Assert.True(tabs.GetToggleAtIndex(tab)!.On);
        }
    }

    [Fact]
    public void A_toast_that_may_not_leave_early_runs_out_its_time_over_a_win()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUIManager ui = KRTUIManager.instance;
        ui.EnqueueToast(
            KRTToastManager.ToastType.DealInfo, new KRTToastConfig("Early", ToastImages.None, 60) { canBeDismissedEarly = false });
        // The toast is set to last 60, and the test runs for at most about 12, so its time cannot
        // have run out when it is looked at again.
        game.Run(1);
        Assert.True(ui.toastManager!.isShowingToast);
        GameLogic logic = GameLogic.gameInstance!;
        TableFixture.LayAlmostWon(logic);
        // One move onto a foundation completes the nearly won table, which sets off the winning
        // sequence.
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(logic.IsDoingWinningSequence, 10);
        game.Run(1);
        // The sequence must still be running here, or the toast would be seen only after it.
        Assert.True(logic.IsDoingWinningSequence());
        Assert.True(ui.toastManager.isShowingToast);
    }
}
