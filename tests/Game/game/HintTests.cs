namespace Wendrel.Tests;

public class HintTests
{
    [Theory]
    // An ace goes up and nowhere else.
    [InlineData("0: AH|1: 2S", "0>7")]
    // A whole run moves when that uncovers a card; a king at the bottom of its column stays.
    [InlineData("0: 3c 9H|1: TS|2: KS", "0>1")]
    // An empty column is worth nothing without a king to fill it.
    [InlineData("0: KH QS|1: JD", "11>12")]
    [InlineData("0: 5d KH|1: 9S", "0>2x1")]
    // A part of a run moves when the card below it can then go up.
    [InlineData("7: AS 2S|0: 9d 3S 2H|1: 3C", "0>1x1")]
    // The waste's card, to each place that takes it.
    [InlineData("12: 9H|0: TS|1: TC", "12>0 12>1")]
    // Back from a foundation when another card waits for it.
    [InlineData("7: AH 2H 3H 4H 5H 6H|0: 9s 7S|1: 2d 5C", "7>0")]
    // Nothing but the stock is left.
    [InlineData("0: 9H|1: 9S", "11>12")]
    public void Useful_moves_come_in_the_order_in_which_they_are_shown(string piles, string expected)
    {
        using HeadlessTable table = TableFixture.Lay(new WendrelUserSettings(), piles.Split('|'));
        Assert.Equal(expected, UsefulMoves(table, withCounts: expected.Contains('x', StringComparison.Ordinal)));
    }

    [Fact]
    public void The_move_that_would_take_back_the_last_one_comes_last()
    {
        using HeadlessTable table = TableFixture.Lay(new WendrelUserSettings(), "7: AH 2H 3H 4H 5H 6H", "0: 9s 7S", "1: 2d 5C");
        Assert.True(table.Play(table.Logic.hintManager.GetUsefulMovesList()[0]));
        Assert.Equal("1>0 0>7", UsefulMoves(table, withCounts: false));
    }

    [Fact]
    public void The_hint_button_shows_every_move_and_a_click_on_the_table_ends_it()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, "0: AH|1: AS|2: AD");
        string before = TableFixture.Describe(logic);
        game.Click("hintButton");
        game.Run(0.5);
        Assert.True(logic.hintManager.ShowingHints());
        Assert.True(GameTest.Sees("Hint_Card_Ace_Of_Hearts"));
        game.Run(1);
        Assert.True(GameTest.Sees("Hint_Card_Ace_Of_Spades"));
        game.Run(2);
        Assert.False(logic.hintManager.ShowingHints());

        game.Click("hintButton");
        game.Run(0.3);
        game.ClickAt(new Vector2(640, 300));
        game.Run(0.1);
        Assert.False(logic.hintManager.ShowingHints());
        Assert.False(GameTest.Sees("Hint_Card_Ace_Of_Hearts"));
        Assert.Equal(before, TableFixture.Describe(logic));
    }

    [Theory]
    [InlineData(false, true, 15)]
    [InlineData(true, true, 5)]
    [InlineData(false, false, 15)]
    public void A_hint_comes_by_itself_after_a_pause_and_in_words_for_beginners(bool isTutorial, bool isEnabled, int seconds)
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = isTutorial ? GameLogic.gameInstance! : GameFixture.StartTable(game, "0: AH");
        GameManager.AsGM!.SetAutoHintsEnabled(isEnabled);
        logic.hintManager.CancelHints();
        double start = Time.Seconds;
        game.RunUntil(() => logic.hintManager.ShowingHints() || Time.Seconds - start > seconds + 0.5, 20);
        Assert.InRange(Time.Seconds - start, seconds - 0.5, seconds + 1);
        Assert.Equal(isEnabled, logic.hintManager.ShowingHints());
        Assert.Equal(isTutorial, WendrelUIManager.gameInstance!.hintBanner is { Object.Active: true });

        game.Click("StockStack");
        game.Run(1);
        Assert.False(logic.hintManager.ShowingHints());
    }

    private static string UsefulMoves(HeadlessTable table, bool withCounts) => string.Join(' ', table.Logic.hintManager.GetUsefulMovesList()
        .Select(move => $"{move.fromStackIdx}>{move.toStackIdx}" + (withCounts ? $"x{move.numCards}" : "")));
}
