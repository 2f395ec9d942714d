/*
 * Checks the behaviour that depends on elapsed time: the end of a game without moves, repeated
 * undo, the offer to complete the game, and the gameplay clock. Time passes only through the Run
 * calls, so each expected number is a sum of the stretches before it. Tests that need windows,
 * clicks or saved files start the whole game, the others use a headless table.
 */
using KRT.Common;
using static Wendrel.Tests.TableFixture;

namespace Wendrel.Tests;

/// <summary>What happens by itself while the player waits, or holds a button.</summary>
public class TimingTests
{
    /// <summary>
    /// Shared by several tests, so none of them may change it.
    /// </summary>
    private static readonly WendrelUserSettings s_plain = new() { isReducedAnimationsEnabled = true };

    [Fact]
    public void A_game_without_moves_ends_eight_seconds_after_the_last_one_unless_the_player_goes_on()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        game.Run(1.5f);
        logic.DealGame(WendrelDeal.CreateRandomDeal(3), isReplay: false);
        logic.FinishDealAnimationImmediately();
        KRTDealBase deal = logic.currDeal!;
        // The first game of all begins with the help.
        game.Run(3);
        KRT.UI.KRTUIManager.instance.DismissAllViewsImmediately();
        // The three can go to and fro for ever, but nothing comes of it.
        Lay(logic, "0: 9h 9s 4S", "1: 8h 8s 4C", "2: 7h 7s 3D", "3: 6h 6s KC", "4: 5h 5s JH", "5: 4h 9c JD", "6: 2h 2s JS");
        KRTCardStack stock = logic.allStacks[Stock];
        // Goes through a copy, because removing cards changes the list that is being read.
        foreach (KRTCard card in stock.cards.ToArray())
            stock.RemoveAlways(card);

        logic.HandleMoveMade(Move(2, 0));
        logic.PerformUndo();
        logic.HandleMoveMade(Move(2, 0));
        game.Run(0.5f);
        // Moves are still possible here, but they lead nowhere; a failure lists those that were
        // taken for useful.
        Assert.True(logic.IsOutOfMoves(), string.Join(" ", logic.hintManager.GetUsefulMovesList(true)));
        game.Run(6.5f);
        // Seven seconds have passed since the last move, so this one comes just in time and starts
        // the wait again. The box is absent after 7.5 seconds and there after 9.5.
        logic.HandleMoveMade(Move(0, 1));
        game.Run(7.5f);
        Assert.False(GameTest.Sees("message-box"));
        game.Run(2);
        game.Click("button2");
        game.Run(1);
        Assert.NotEqual(deal, logic.currDeal);
    }

    [Fact]
    public void Undo_repeats_while_it_is_held_and_letting_go_is_no_click()
    {
        using var table = new HeadlessTable(s_plain);
        GameLogic logic = table.Logic;
        table.Deal(WendrelDeal.CreateRandomDeal(1));
        for (int i = 0; i < 20; i++)
            logic.PerformStockFlip();
        logic.StartHoldUndoBehavior();
        table.Run(0.3f);
        // Holding has to last a moment before it counts, so 0.3 seconds undo nothing.
        Assert.Equal(0, logic.totalUndosUsed);
        table.Run(2);
        int undone = logic.totalUndosUsed;
        Assert.InRange(undone, 4, 12);
        logic.StopHoldUndoBehavior();
        // The chain is still reported right after the release, which lets the click that comes
        // with it be told from a real one; a second later it is over.
        Assert.True(logic.IsPerformingChainUndo());
        table.Run(1);
        Assert.False(logic.IsPerformingChainUndo());
        Assert.Equal(undone, logic.totalUndosUsed);
        Assert.Equal(20 - undone, logic.totalMovesMadeNoUndos);
    }

    [Fact]
    public void A_declined_auto_complete_is_offered_again_only_after_the_table_was_unready()
    {
        // The king of spades is the last card that lies face down.
        using HeadlessTable table = Lay(s_plain, "0: ks AH", "1: KH QS JH TS 9H 8S 7H 6S 5H 4S 3H 2S");
        GameLogic logic = table.Logic;
        Assert.False(logic.AttemptToShowAutoCompletePopUp());
        table.Play(Move(0, TableFixture.Foundation));
        Assert.True(logic.AttemptToShowAutoCompletePopUp());
        logic.SetDeclinedAutoComplete(true);
        logic.PerformStockFlip();
        // Flipping the stock leaves the table ready for completion, so the refusal still holds.
        Assert.False(logic.AttemptToShowAutoCompletePopUp());
        logic.PerformUndo();
        Assert.True(logic.declinedAutoComplete);
        // The first undo took back the flip, this one takes back the ace. The king is face down
        // again, the table is no longer ready, and that clears the refusal.
        logic.PerformUndo();
        Assert.False(logic.declinedAutoComplete);
        table.Play(Move(0, TableFixture.Foundation));
        Assert.True(logic.AttemptToShowAutoCompletePopUp());
    }

    [Fact]
    public void The_clock_starts_with_the_first_move_and_goes_on_from_a_full_second()
    {
        using var table = new HeadlessTable(s_plain);
        GameLogic logic = table.Logic;
        table.Deal(WendrelDeal.CreateRandomDeal(1));
        table.Run(5);
        Assert.Equal(0, logic.gameplayTime);
        logic.PerformStockFlip();
        // Paused in the same instant as it started, so the next five seconds must add nothing.
        logic.PauseGameplayTimerIfNeeded();
        table.Run(5);
        Assert.Equal(0, logic.gameplayTime);
        logic.PerformStockFlip();
        table.Run(12.3f);
        logic.PauseGameplayTimerIfNeeded();
        // Rounds the stopped clock up to the next full second, 12.3 to 13; it then stands still
        // until another move is made.
        logic.AdjustGameplayTimerForResumedFocus();
        Assert.Equal(13, logic.gameplayTime);
        table.Run(5);
        Assert.Equal(13, logic.gameplayTime);
        logic.PerformStockFlip();
        table.Run(1);
        Assert.Equal(14, logic.gameplayTime, 0.01);
    }

    [Fact]
    public void The_clock_stops_two_minutes_after_the_last_sign_of_the_player_and_the_game_is_saved_once()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1280x800@96");
        GameLogic logic = GameLogic.gameInstance;
        logic.PerformStockFlip();
        DateTime dealt = Saved();
        game.Run(14);
        Assert.Equal(dealt, Saved());
        game.Run(2);
        DateTime saved = Saved();
        Assert.True(saved > dealt);
        game.Run(84);
        game.PointTo(new Vector2(20, 20));
        game.Run(600);
        // The pointer moved 14 + 2 + 84 = 100 seconds after the flip, and the clock ran on for 120
        // more: 220, although 700 have passed.
        Assert.Equal(220, logic.gameplayTime, 1.0);
        // The one save came between 14 and 16 seconds after the move; the long wait afterwards
        // must not write again.
        Assert.Equal(saved, Saved());
        logic.PerformStockFlip();
        game.Run(10);
        Assert.Equal(230, logic.gameplayTime, 1.0);

        DateTime Saved() => game.Files.Written("preferences.json");
    }
}
