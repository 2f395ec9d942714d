/*
 * Plays whole stretches of the game from a cold start: dealing, winning, the results screen, the
 * next deal, and closing the window in between. The tests wait for a condition with RunUntil,
 * which has a time limit in many places, and drive GameLogic directly or click a button by name.
 * Errors logged on the way matter too: they are either expected by their text or must be absent.
 * The state moves from Dealing to Normal, and moves are made after that.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class GameFlowTests
{
    [Fact]
    public void A_cold_start_leads_to_a_game_that_can_be_won_and_after_it_to_the_next()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealGame(WendrelDeal.CreateWinningDealForOstrel(new(5, SolvedDeals.DrawThreeCards, SolvedDeals.DrawThreeSolution),
            new(DrawOption.DrawThree)), isReplay: false);
        Assert.Equal(KRTGameLogic.State.Dealing, logic.gameState);
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal, 5);
        // Kept so that the deal after the results can be recognised as a different one.
        KRTDealBase deal = logic.currDeal!;
        foreach (KRTMoveData move in deal.GetSolutionMoves())
        {
            // Safe cards may have gone up by themselves.
            if (logic.CanMoveBeMade(move))
                logic.HandleMoveMade(move);
            game.Run(0.1);
        }
        game.RunUntil(() => logic.lastGameScoreInfo.StartsWith("Won", StringComparison.Ordinal), 60);
        GameFixture.WaitForResults(game);
        game.Click("buttonTwo");
        game.RunUntil(() => logic.IsGameInProgress && logic.currDeal != deal, 10);
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    [Fact]
    public void An_invalid_deal_only_lands_the_cards_of_the_game_before()
    {
        using var game = GameTest.Start();
        GameLogic logic = GameFixture.StartTable(game);
        WendrelDeal deal = WendrelDeal.CreateRandomDeal(2);
        logic.DealGame(deal, isReplay: false);
        // Comes while the first deal is still under way. No time passes before the checks, so the
        // refused call itself must bring the running deal to its end.
        logic.DealGame(null, isReplay: false);
        game.ExpectError("Attempting to deal a game with an invalid deal; exiting early.");
        Assert.Equal(KRTGameLogic.State.Normal, logic.gameState);
        Assert.Same(deal, logic.currDeal);
        Assert.True(logic.IsGameInProgress);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], logic.tableaus.Select(static pile => pile.cards.Count));
    }

    [Fact]
    public void Closing_the_window_while_the_last_card_flies_keeps_the_whole_win()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        game.Run(1.5);
        logic.DealGame(WendrelDeal.CreateRandomDeal(3), isReplay: false);
        logic.FinishDealAnimationImmediately();
        // Leaves the table one move short of a win, which the next line makes.
        TableFixture.LayAlmostWon(logic);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        // Confirms that the win is still waiting for its animation; otherwise the close below
        // would test an ordinary finished game.
        Assert.True(logic.gameWonPendingAnim);
        game.Close();

        // Starts again an hour later from what the closed game left behind.
        using var next = GameTest.Start("--now 2026-03-02T11:00", game);
        next.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        logic = GameLogic.gameInstance!;
        Assert.StartsWith("Won", logic.lastGameScoreInfo, StringComparison.Ordinal);
        // Exactly one: the win is neither lost by the close nor counted again at the start.
        Assert.Equal(1, logic.stats.GetNumGamesEverWon());
        Assert.Equal(2u, KRTProgressionManager.instance.GetPlayerLevel());
    }

    [Fact]
    public void A_deal_goes_on_when_somebody_who_hears_of_it_fails()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        game.Run(1.5);
        // The handler throws at this deal and again at the one after the results, hence the two
        // errors expected at the end.
        logic.onNewDeal += static (_, _) => throw new InvalidOperationException("Not today");
        logic.DealGame(WendrelDeal.CreateRandomDeal(3), isReplay: false);
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal, 5);
        TableFixture.LayAlmostWon(logic);
        KRTDealBase deal = logic.currDeal!;
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        GameFixture.WaitForResults(game);
        game.Click("buttonTwo");
        game.RunUntil(() => logic.IsGameInProgress && logic.currDeal != deal, 10);
        // The first line of an error must name the event, so that the log shows where the failing
        // handler was called.
        Assert.All(game.Errors, static error => Assert.Contains("onNewDeal", error.Split('\n')[0], StringComparison.Ordinal));
        game.ExpectError("Not today", times: 2);
    }

    [Fact]
    public void The_first_deal_waits_until_the_loading_screen_has_gone_whatever_happens_to_the_window()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        // Resizes while the loading screen may still cover the game, which must not set off the
        // deal early.
        game.Resize(1100, 700);
        game.RunUntil(() => !KRT.Loading.KRTLoadingScreenController.isCoveringGame);
        // Still Dealing at the moment the screen goes, so the player sees the cards being dealt; a
        // deal begun too soon could already be Normal.
        Assert.Equal(KRTGameLogic.State.Dealing, GameLogic.gameInstance.gameState);
        game.RunUntil(() => GameLogic.gameInstance.gameState == KRTGameLogic.State.Normal, 3);
    }
}
