/*
 * Checks that a game outlives being saved, killed or damaged in storage, and that a win is counted
 * once. The headless tests save into an in-memory store, dispose the table and build a second one
 * from that store. The crash tests kill a full game and hand it to the next GameTest. Tables are
 * compared through the text that Describe makes of them.
 */
using KRT.Common;
using static Wendrel.Tests.TableFixture;

namespace Wendrel.Tests;

public class SavedGameTests
{
    private static readonly WendrelUserSettings s_settings = new() { isReducedAnimationsEnabled = true, showTimeMovesText = true };

    [Fact]
    public void An_interrupted_game_stands_as_it_was_and_can_be_undone()
    {
        // Lives outside the first table, so it is still there when the second one loads.
        var store = new KRTDictionaryStorage();
        string start, interrupted;
        using (var table = new HeadlessTable(s_settings))
        {
            table.Deal(WendrelDeal.CreateRandomDeal(136));
            start = Describe(table.Logic);
            PlaySomeMoves(table, 25);
            interrupted = Describe(table.Logic);
            // Adds 12 to the playing time, which has to be saved along with the cards.
            table.Run(12);
            table.Logic.SaveMyData(store);
        }
        using var later = new HeadlessTable(s_settings, store);
        GameLogic logic = later.Logic;
        Assert.True(logic.IsGameInProgress);
        Assert.Equal(interrupted, Describe(logic));
        Assert.InRange(logic.gameplayTime, 12, 13); // a pause rounds up
        // Undoing back to the start works only if the moves were saved as well as the cards.
        while (logic.logicState.moveDataStack.Count > 0)
            logic.PerformUndo();
        Assert.Equal(start, Describe(logic));
    }

    /// <summary>
    /// Each case swaps a piece of the saved text. A changed suit doubles a king, a changed number
    /// leaves a hole in the stock, a removed piece breaks the groups of five, and 99 is no rank.
    /// </summary>
    [Theory]
    [InlineData("13 4 ", "13 3 ")] // the king of clubs twice
    [InlineData(" 11 5 0", " 11 6 0")] // a gap in the stock
    [InlineData("1 1 ", "")]
    [InlineData("12 4 ", "99 4 ")]
    public void A_damaged_table_is_not_played_on(string good, string bad)
    {
        var store = new KRTDictionaryStorage();
        using (var table = new HeadlessTable(s_settings))
        {
            table.Deal(WendrelDeal.CreateRandomDeal(1));
            table.Logic.SaveMyData(store);
        }
        string cards = store.GetString("GameStateCards", "")!;
        // Five numbers for each of 52 cards make 260. If the format changes, this fails before the
        // replacements lose their meaning.
        Assert.Equal(260, cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length);
        int at = cards.IndexOf(good, StringComparison.Ordinal);
        // Only the first match is replaced. If there is none, the index is -1 and the slice
        // throws, so a case cannot pass with undamaged text.
        store.SetString("GameStateCards", cards[..at] + bad + cards[(at + good.Length)..]);
        using var later = new HeadlessTable(s_settings, store);
        Assert.False(later.Logic.IsGameInProgress);
        Assert.All(later.Logic.allStacks, pile => Assert.Empty(pile.cards));
        // Refusing the save must leave a table that can still be dealt on.
        Assert.True(later.Deal(WendrelDeal.CreateRandomDeal(2)));
    }

    [Fact]
    public void A_win_is_settled_once()
    {
        using HeadlessTable table = Lay(s_settings);
        GameLogic logic = table.Logic;
        LayAlmostWon(logic);
        logic.HandleMoveMade(Move(0, 10));
        Assert.True(logic.gameWonPendingAnim);
        // Settles the win without waiting for its animation. The time that runs and the change of
        // screen size below must not add to the score or to the wins again.
        logic.SettlePendingWin();
        int score = logic.score!.value;
        Assert.True(score >= 28000);
        table.Run(1);
        logic.HandleScreenSizeChanged();
        Assert.Equal((score, $"Won: {score}", 1), (logic.score.value, logic.lastGameScoreInfo, logic.stats.numGamesEverWon));
    }

    /// <summary>
    /// Plays the first useful move each time, and stops early when there is none or the table
    /// refuses it.
    /// </summary>
    private static void PlaySomeMoves(HeadlessTable table, int count)
    {
        for (int i = 0; i < count; i++)
        {
            List<KRTMoveData> moves = table.Logic.hintManager.GetUsefulMovesList();
            if (moves.Count == 0 || !table.Play(moves[0]))
                return;
        }
    }

    [Fact]
    public void A_crash_while_the_cards_are_dealt_costs_nothing()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        game.Run(2);
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealGame(WendrelDeal.CreateRandomDeal(3), isReplay: false);
        game.Run(0.2f);
        // Makes sure that the kill below falls in the middle of the dealing.
        Assert.Equal(KRTGameLogic.State.Dealing, logic.gameState);
        game.Run(0.1f);
        game.Kill();

        using var next = GameTest.Start("--now 2026-03-02T11:00", game);
        next.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        next.Run(2);
        logic = GameLogic.gameInstance!;
        Assert.True(logic.IsGameInProgress);
        Assert.Equal(3, logic.currDeal!.randomSeed);
        string resumed = TableFixture.Describe(logic);
        // Deals the same seed again and finishes it at once, as a measure of the whole table that
        // the resumed game must equal.
        logic.DealGame(WendrelDeal.CreateRandomDeal(3), isReplay: false);
        logic.FinishDealAnimationImmediately();
        next.Run(2);
        Assert.Equal(TableFixture.Describe(logic), resumed);
    }

    [Fact]
    public void A_crash_after_the_first_deal_gives_it_back()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        // Waits for the deal that the game makes by itself at its first start. The test never
        // saves, so the game must have done so before the kill.
        game.RunUntil(() => GameLogic.gameInstance is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal });
        string dealt = TableFixture.Describe(GameLogic.gameInstance!);
        game.Kill();
        using var next = GameTest.Start("--now 2026-03-02T11:00", game);
        next.RunUntil(() => GameLogic.gameInstance is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal });
        Assert.Equal(dealt, TableFixture.Describe(GameLogic.gameInstance!));
    }

    [Fact]
    public void The_framework_keeps_four_numbers_of_a_card_and_reads_it_face_down()
    {
        var store = new KRTDictionaryStorage();
        store.SetInt("GameStateLayoutId", 1);
        // Two cards of four numbers each. The fifth is not stored and is read as 0, so "13 4 7 12"
        // becomes (13, 4, 7, 12, 0), and saving drops it again.
        store.SetString("GameStateCards", "13 4 7 12 1 1 3 0 ");
        var state = new PlainState();
        state.LoadMyData(store);
        Assert.Equal([new(13, 4, 7, 12, 0), new(1, 1, 3, 0, 0)], state.cards);
        var saved = new KRTDictionaryStorage();
        state.SaveMyData(saved);
        Assert.Equal("13 4 7 12 1 1 3 0 ", saved.GetString("GameStateCards", ""));
    }

    /// <summary>
    /// Adds only an empty undo stack, so that nothing but the framework's own handling of cards is
    /// tested.
    /// </summary>
    private sealed class PlainState : KRTGameState
    {
        protected override void SaveUndoStack(KRTIStorageWriter writer) { }

        protected override void LoadUndoStack(KRTIStorageReader reader) { }
    }
}
