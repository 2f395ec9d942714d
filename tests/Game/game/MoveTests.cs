/*
 * Checks the rules of the card moves and what they do to score, counters, undo, the end of the
 * game, quick play and auto-complete. Each test lays its table from strings such as "0: 9s 6H", a
 * pile number and its cards from the bottom up, with a small suit letter for a card face down.
 * Piles 0 to 6 are the columns, 7 to 10 the foundations, 11 the stock and 12 the waste. Moves are
 * then played straight on the game logic, without a pointer.
 */
using KRT.Common;
using static Wendrel.Tests.TableFixture;

namespace Wendrel.Tests;

public class MoveTests
{
    /// <summary>
    /// Shared by several tests, so none may change it; a test that needs other options makes its
    /// own.
    /// </summary>
    private static readonly WendrelUserSettings s_plain = new() { isReducedAnimationsEnabled = true, showTimeMovesText = true };

    [Theory]
    [InlineData("0: 7S", "1: 6H", 1, 0, 1, true)] // red on black, one lower
    [InlineData("0: 7S", "1: 6C", 1, 0, 1, false)]
    [InlineData("0: 7D", "1: 6H", 1, 0, 1, false)]
    [InlineData("0: 7S", "1: 5H", 1, 0, 1, false)]
    [InlineData("0:", "1: 9c KH QS", 1, 0, 2, true)] // a king with its run on an empty column
    [InlineData("0:", "1: KH QS", 1, 0, 1, false)]
    [InlineData("0: 7S", "1: 6h 5S", 1, 0, 2, false)] // a card face down moves nowhere
    [InlineData("7:", "1: AH", 1, 7, 1, true)]
    [InlineData("7:", "1: 2H", 1, 7, 1, false)]
    [InlineData("7: AH", "1: 2H", 1, 7, 1, true)]
    [InlineData("7: AH", "1: 2D", 1, 7, 1, false)]
    [InlineData("7: AH 2H", "1: 3S", 7, 1, 1, true)] // back down again
    [InlineData("7: AH 2H", "1: 2S", 7, 1, 2, false)] // but only the top card
    [InlineData("7: AH", "8:", 7, 8, 1, true)]
    [InlineData("12: 6H", "1: 7C", 12, 1, 1, true)]
    [InlineData("12: 6H", "1: 7C", 1, 12, 1, false)]
    [InlineData("12: 6H", "1: 7C", 1, 11, 1, false)] // the stock takes cards from the waste alone, and when it is empty
    [InlineData("12: 6H", "1: 7C", 12, 11, 1, false)]
    public void Moves_follow_the_rules(string first, string second, int from, int to, int count, bool isLegal)
    {
        using HeadlessTable table = Lay(s_plain, first, second);
        // Only asks whether the move is legal; no card is moved.
        Assert.Equal(isLegal, table.Logic.CanMoveBeMade(Move(from, to, count)));
    }

    [Fact]
    public void Draw_three_deals_what_is_left_and_begins_again_with_the_first_card()
    {
        using HeadlessTable table =
            Lay(new WendrelUserSettings { drawOption = DrawOption.DrawThree, isReducedAnimationsEnabled = true }, "0: KH");
        GameLogic logic = table.Logic;
        KRTCardStack stock = logic.allStacks[Stock], waste = logic.allStacks[Waste];
        // Cards leave from the bottom, so the top one, which is dealt first, stays. Two cards are
        // fewer than a draw of three and have to come out together.
        while (stock.cards.Count > 2)
            stock.RemoveAlways(stock.GetBottomCard());
        KRTCard first = stock.GetTopCard()!;
        logic.PerformStockFlip();
        Assert.Equal(2, waste.cards.Count);
        // The first card dealt ends up at the bottom of the waste; the recycle turns the pile over
        // and so brings it back to the top of the stock.
        Assert.Equal(first, waste.GetBottomCard());
        logic.PerformStockRecycle();
        Assert.Equal((2, first, KRTCard.Side.Back), (stock.cards.Count, stock.GetTopCard(), first.sideShown));
        // The recycle counts as a pass through the deck but not as a move. The flip is the only
        // move, hence 1 - 1 = 0.
        Assert.Equal((1, 0), (logic.logicState.timesThroughDeck, logic.logicState.movesMade - 1));
    }

    [Fact]
    public void One_undo_takes_back_a_move_and_the_card_it_turned()
    {
        using HeadlessTable table = Lay(s_plain, "0: 9s 6H", "1: 7C", "12: 5C", "7: AH");
        GameLogic logic = table.Logic;
        string before = Describe(logic);
        Assert.True(table.Play(Move(0, 1)));
        Assert.Equal(KRTCard.Side.Front, Card(logic, "9S").sideShown);
        // The 5 points are for the nine that was turned. The player made one move, but the total
        // counts the turning as well and stands at 2.
        Assert.Equal((5, 1, 2), (logic.score!.value, logic.logicState.movesMade, logic.totalMovesMadeNoUndos));
        logic.PerformUndo();
        Assert.Equal(before, Describe(logic));
        // The undo counts as a move itself: movesMade goes from 1 to 2 and totalMovesMade from 2
        // to 3. Only the count without undos falls back to 0.
        Assert.Equal((0, 2, 3, 0), (logic.score.value, logic.logicState.movesMade, logic.totalMovesMade, logic.totalMovesMadeNoUndos));
    }

    [Fact]
    public void Undoing_a_recycle_gives_back_order_and_points()
    {
        using HeadlessTable table = Lay(s_plain, "0: KH", "12: 5C 6C 7C");
        GameLogic logic = table.Logic;
        // The recycle needs an empty stock. ToArray makes a copy, as the loop changes the list it
        // would otherwise run over.
        foreach (KRTCard card in logic.allStacks[Stock].cards.ToArray())
            logic.allStacks[Stock].RemoveAlways(card);
        // The recycle costs more than 70 points, but the score stops at 0. The undo gives back the
        // 70 that were really lost and takes 2 for itself, which leaves 68.
        logic.score!.ForceValue(70);
        string before = Describe(logic);
        logic.PerformStockRecycle();
        Assert.Equal((0, 1, 0), (logic.score.value, logic.logicState.timesThroughDeck, logic.logicState.movesMade));
        logic.PerformUndo();
        Assert.Equal(before, Describe(logic));
        Assert.Equal((68, 0), (logic.score.value, logic.logicState.timesThroughDeck));
    }

    [Fact]
    public void Moving_a_whole_column_to_an_empty_one_is_no_move()
    {
        using HeadlessTable table = Lay(s_plain, "0: KH QS", "2: 3d KS QH");
        // The king and queen are the whole of column 0, so the move uncovers nothing and neither
        // it nor its undo is counted.
        Assert.True(table.Play(Move(0, 1, 2)));
        Assert.Equal(0, table.Logic.logicState.movesMade);
        table.Logic.PerformUndo();
        Assert.Equal(0, table.Logic.logicState.movesMade);
        // The undo has emptied column 1 again. This time 3D is uncovered, so the same kind of move
        // counts.
        Assert.True(table.Play(Move(2, 1, 2)));
        Assert.Equal(1, table.Logic.logicState.movesMade);
    }

    [Fact]
    public void The_game_is_over_after_a_pass_without_use()
    {
        // The only cards left to deal fit nowhere.
        using HeadlessTable table =
            Lay(s_plain, "0: 9h 9s KH", "1: 8h 8s KD", "2: 7h 7s KS", "3: 6h 6s KC", "4: 5h 5s JH", "5: 4h 4s JD", "6: 3h 3s JS");
        GameLogic logic = table.Logic;
        KRTCardStack stock = logic.allStacks[Stock];
        // Leaves only the nine of clubs, so that one flip is a whole pass.
        foreach (KRTCard card in stock.cards.Where(card => card.rank != KRTCard.Rank.Nine || card.suit != KRTCard.Suit.Clubs).ToArray())
            stock.RemoveAlways(card);
        for (int pass = 0; pass < 2; pass++)
        {
            Assert.False(logic.IsOutOfMoves());
            logic.PerformStockFlip();
            // After the first flip the game is not over yet. When the second pass shows the same
            // card and nothing has been played in between, it is, and the recycle after that
            // changes nothing.
            Assert.Equal(pass == 1, logic.IsOutOfMoves());
            logic.PerformStockRecycle();
        }
        Assert.True(logic.IsOutOfMoves());
    }

    [Fact]
    public void Quick_play_sends_up_only_what_nobody_can_need()
    {
        using HeadlessTable table = Lay(new WendrelUserSettings { quickPlayEnabled = true, isReducedAnimationsEnabled = true },
            "7: AH 2H 3H", "8: AD 2D 3D", "9: AS", "10: AC 2C 3C", "0: 9h 2S", "1: 9d 3S", "2: 9s 4S", "3: 9c 5S", "4: 8h 6S");
        GameLogic logic = table.Logic;
        // Only the two is played by hand. Quick play sends 3S, 4S and 5S after it, five cards with
        // the ace, and stops before 6S.
        Assert.True(table.Play(Move(0, 9)));
        table.Run(2);
        // The six would need both red fives or fours up; the five has its two threes.
        Assert.Equal(5, logic.allStacks[9].cards.Count);
        Assert.Equal(Card(logic, "6S"), logic.allStacks[4].GetTopCard());
    }

    [Fact]
    public void Auto_complete_plays_the_rest_and_wins()
    {
        using HeadlessTable table = Lay(new WendrelUserSettings { quickPlayEnabled = true, isReducedAnimationsEnabled = true },
            "0: KH QS JH TS 9H 8S 7H 6S 5H 4S 3H 2S AH", "1: KS QH JS TH 9S 8H 7S 6H 5S 4H 3S 2H",
            "2: AS", "3: KD QC JD TC 9D 8C 7D 6C 5D 4C 3D 2C AD");
        GameLogic logic = table.Logic;
        // The columns hold no card face down, so a single move is enough to start auto-complete.
        // It then has 60 seconds for the other 51 cards.
        Assert.True(table.Play(Move(2, 7)));
        Assert.True(logic.isAutoCompleteRunning);
        table.Run(60);
        Assert.True(logic.HasGameBeenWon());
        Assert.False(logic.IsGameInProgress);
        Assert.StartsWith("Won: ", logic.lastGameScoreInfo, StringComparison.Ordinal);
    }
}
