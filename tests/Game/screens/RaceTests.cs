/*
 * Plays whole races from start to results: one lost against a recorded game, followed by a
 * forfeited one, and one won by the player. GameFixture.StartRace deals the race, after which the
 * tests wait for conditions with RunUntil, whose number is the limit in seconds. The outcome is
 * read from the statistics of the game logic once the results are up.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class RaceTests
{
    [Fact]
    public void A_race_is_counted_down_run_against_a_recorded_game_and_ends_on_the_clock()
    {
        using GameTest game = GameFixture.StartRace();
        GameLogic logic = GameLogic.gameInstance!;
        Assert.Equal(KRTDealBase.Type.Multi, logic.currDeal!.type);
        Assert.True(GameTest.Sees("leftPlayerBar"));

        var race = (WendrelMultiplayerMatchReplayer)logic.multiplayerReplayer!;
        // The player never moves here, so the first points of the recorded game put the opponent
        // ahead, by exactly one card's worth.
        game.RunUntil(() => race.GetOpponentsScore() > 0, 120);
        Assert.Equal(WendrelMultiplayerMatchReplayer.NUM_POINTS_PER_CARDS, race.GetOpponentsScore());
        Assert.Equal(KRTMultiplayerPlayerState.PlayerLosing, race.GetPlayerState());
        // With an idle player the race runs until its time is up, hence the long limit.
        game.RunUntil(() => GameTest.Sees("results"), 340);
        game.Run(1);
        Assert.Equal(1, logic.stats.GetNumMultiplayerLosses());

        game.Click("buttonTwo");
        // The same replayer object carries on into the next race, so the variable from above stays
        // valid.
        game.RunUntil(() => race.currentMatchState == KRTMultiplayerGhostMatchReplayer.MultiplayerMatchState.PlayingMatch, 15);
        // Forfeiting removes the replayer from the game logic, and the deal type button shows that
        // the ordinary table is back.
        race.OnMultiplayerMatchForfeited();
        Assert.Null(logic.multiplayerReplayer);
        Assert.True(GameTest.Sees("buttonDealType"));
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    [Fact]
    public void Clicks_shorten_the_celebration_of_a_won_race()
    {
        using GameTest game = GameFixture.StartRace();
        GameLogic logic = GameLogic.gameInstance!;
        KRTMultiplayerGhostMatchReplayer race = logic.multiplayerReplayer!;
        TableFixture.LayAlmostWon(logic);
        // Credits the race with all foundation cards but one in a single move. The last card then
        // goes through the game logic, as a real move does, and completes the win.
        race.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation, WendrelMultiplayerMatchReplayer.MAX_CARDS_IN_FOUNDATION - 1));
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(race.HasMatchEnded, 5);
        game.Run(0.5);
        // Half a second after the end the celebration must still be running, or the clicks would
        // have nothing to shorten.
        Assert.False(GameTest.Sees("results"));

        logic.OnTouchStarted(default);
        game.Run(0.2);
        logic.OnTouchStarted(default);
        // Two clicks must bring the next screen within two seconds. A level-up may come before the
        // results, so either counts.
        game.RunUntil(
            static () => KRTUIManager.instance.IsResultsUIShowing() || KRTUIManager.instance.IsShowingUI<KRTLevelUpController>(), 2);
        GameFixture.WaitForResults(game);
        Assert.Equal(1, logic.stats.GetNumMultiplayerWins());
    }
}
