/*
 * Replays the known solution of a deal and checks that the replay ends just once and leaves the
 * player's deal ready to be tried. Two tests run on a headless table that DealWinnable lays out;
 * the one about the question afterwards needs a full game with its buttons. Replays are started
 * through GameLogic, or on the replayer directly where the callback at the end has to be counted.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class ReplayTests
{
    private const string SOLUTION = "171371621521BC3C71C81081401491471BC3";

    [Fact]
    public void A_solution_plays_beside_the_players_game_and_ends_once()
    {
        using HeadlessTable table = DealWinnable(out WendrelDeal deal);
        GameLogic logic = table.Logic;
        // One move puts the player's own game under way before the solution starts beside it.
        table.Play(deal.GetSolutionMoves()[0]);
        logic.ReplaySolutionForCurentDeal();
        Assert.True(logic.IsGameBeingReplayed);
        Assert.Equal("", logic.lastGameScoreInfo);
        table.Run(30);
        // It does not win, so it has ended; the player's deal waits to be tried again.
        Assert.False(logic.IsGameBeingReplayed);
        // The player's deal is still the current one, but no game is in progress until it is dealt
        // again.
        Assert.Equal((deal, false), (logic.currDeal, logic.IsGameInProgress));
        logic.DealReplay(true);
        Assert.True(logic is { IsGameInProgress: true, IsCurrGameReplay: true, currReplayFromSMHTW: true });
    }

    [Fact]
    public void After_a_solution_the_player_is_asked_to_try_the_deal()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance;
        logic.ReplaySolutionForDeal(
            WendrelDeal.CreateWinningDealForOstrel(new(1, SolvedDeals.DrawThreeCards, SOLUTION), new(DrawOption.DrawThree)));
        game.Run(4);
        // Stopping early must lead to the same question as a solution that has run out.
        logic.StopReplay();
        game.Run(2);
        Assert.Equal(("Menu", "Yes"), (GameTest.Text("button1"), GameTest.Text("button2")));
        Sprite blue = Content.Load<Sprite>("art/ui/button-blue")!;
        Assert.All(["button1", "button2"], name => Assert.Same(blue, GameTest.Find(name)!.Get<Image>()!.Sprite));
        game.Click("button2");
        game.Run(4);
        Assert.True(logic is { IsGameInProgress: true, IsCurrGameReplay: true, currReplayFromSMHTW: true });
    }

    [Fact]
    public void Stopping_while_a_card_flies_ends_the_replay_once()
    {
        using HeadlessTable table = DealWinnable(out WendrelDeal deal);
        KRTDealReplayer replayer = table.Logic.replayer!;
        // Counts the calls of the end callback, which has to come once however often the replay is
        // stopped.
        int ends = 0;
        replayer.ReplaySolution(deal, stopped =>
        {
            ends++;
            table.Logic.playfieldBase!.PositionAllCards();
        }, KRTDealReplayer.ReplaySpeed.Triple);
        // Goes on in steps of 0.1, at most 200 of them, so a replay that never gets to this state
        // cannot hang the test.
        for (int i = 0; i < 200 && replayer.currentState != KRTDealReplayer.ReplayState.WaitingForMove; i++)
            table.Run(0.1f);
        replayer.StopReplay();
        // The second call finds the replay already ended and must not run the callback again.
        replayer.StopReplay();
        Assert.Equal((1, true), (ends, replayer.IsDoneReplayingMoves));
    }

    /// <summary>
    /// The caller owns the table and has to dispose it. The assertion makes a refused deal fail
    /// here and not later in the test.
    /// </summary>
    private static HeadlessTable DealWinnable(out WendrelDeal deal)
    {
        var table = new HeadlessTable();
        deal = WendrelDeal.CreateWinningDealForOstrel(new(1, SolvedDeals.DrawThreeCards, SOLUTION), new(DrawOption.DrawThree));
        Assert.True(table.Deal(deal));
        return table;
    }
}
