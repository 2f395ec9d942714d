/*
 * Plays random games on a table without a window and checks after each step that no card is lost
 * or misplaced. PlayGame picks the steps; PlayAny makes legal moves, Refuse tries illegal ones,
 * and Restart saves the game and loads it into a new table. A game still running at the end is
 * undone to its beginning and must look as it did after the deal. TableFixture.Describe supplies
 * the text by which two states are compared.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class FuzzTests
{
    /// <summary>Random legal games with undos, saves and restarts in between.</summary>
    [Fact]
    public void Random_games_keep_cards_history_and_score_together() =>
        Seeds.Play(runs: 5, longRuns: 500, static seed => PlayGame(new Random(seed), seed));

    /// <summary>
    /// The seed feeds both the deal and the choice of steps, so a failing game can be played again
    /// from its number.
    /// </summary>
    private static void PlayGame(Random random, int seed)
    {
        var settings = new WendrelUserSettings
        {
            isReducedAnimationsEnabled = true,
            showTimeMovesText = random.Next(2) == 0,
            quickPlayEnabled = random.Next(2) == 0,
            drawOption = (DrawOption)random.Next(2),
            scoringOption = (ScoringOption)random.Next(2),
        };
        var table = new HeadlessTable(settings);
        table.Deal(WendrelDeal.CreateRandomDeal(seed));
        string start = TableFixture.Describe(table.Logic);
        for (int step = 0; step < 300 && table.Logic.IsGameInProgress; step++)
        {
            // Read afresh in each round, because a restart may have replaced the table.
            GameLogic logic = table.Logic;
            // Undo, waiting, resizing, restarting and refusing have one chance in twenty each; the
            // other fifteen go to ordinary play.
            switch (random.Next(20))
            {
                case 0:
                    for (int undos = random.Next(1, 8); undos > 0; undos--)
                        logic.PerformUndo();
                    break;
                case 1:
                    table.Run(random.NextSingle() * 2);
                    break;
                case 2:
                    logic.HandleScreenSizeChanged();
                    break;
                case 3:
                    table = Restart(table, settings);
                    break;
                case 4:
                    Refuse(table, random);
                    break;
                default:
                    PlayAny(table, random);
                    break;
            }
            CheckWhole(table.Logic);
        }
        // Gives moves under way time to finish. A game won by then is over and is not undone.
        table.Run(3);
        if (!table.Logic.IsGameInProgress)
            return;
        // Auto-complete must stop first, or it could make new moves while the history is being
        // taken back.
        if (table.Logic.isAutoCompleteRunning)
            table.Logic.StopAutoComplete();
        while (table.Logic.logicState.moveDataStack.Count > 0)
            table.Logic.PerformUndo();
        Assert.Equal(start, TableFixture.Describe(table.Logic));
        Assert.Equal(0, table.Logic.logicState.timesThroughDeck);
    }

    /// <summary>
    /// Returns the table to go on with: the same one if the game is over, else a new one loaded
    /// from the save. The old table is disposed and the engine reset before the new one is built.
    /// </summary>
    private static HeadlessTable Restart(HeadlessTable table, WendrelUserSettings settings)
    {
        var store = new KRTDictionaryStorage();
        table.Logic.SettlePendingWin();
        if (!table.Logic.IsGameInProgress)
            return table;
        string before = TableFixture.Describe(table.Logic);
        int score = table.Logic.CalculateGameScore();
        table.Logic.SaveMyData(store);
        table.Dispose();
        Engine.Reset();
        var next = new HeadlessTable(settings, store);
        Assert.True(next.Logic.IsGameInProgress);
        Assert.Equal(before, TableFixture.Describe(next.Logic));
        // Loading may cost up to two points but must never add any.
        Assert.InRange(next.Logic.CalculateGameScore(), score - 2, score);
        return next;
    }

    private static void PlayAny(HeadlessTable table, Random random)
    {
        GameLogic logic = table.Logic;
        var moves = new List<KRTMoveData>();
        foreach (KRTCardStack from in logic.allStacks)
        {
            foreach (KRTCardStack to in logic.allStacks)
            {
                // Between tableau piles runs of any length are tried, elsewhere single cards. A
                // move to the stock takes the whole pile, and the check for a count above zero
                // leaves out empty piles.
                int most = from.type == KRTCardStack.StackType.TABLEAU && to.type == KRTCardStack.StackType.TABLEAU ? from.cards.Count : 1;
                if (from == to || from.type == KRTCardStack.StackType.STOCK)
                    continue;
                if (to.type == KRTCardStack.StackType.STOCK)
                    most = from.cards.Count;
                for (int count = to.type == KRTCardStack.StackType.STOCK ? most : 1; count <= most && count > 0; count++)
                    moves.Add(TableFixture.Move(from.stackIndex, to.stackIndex, count));
            }
        }
        moves.RemoveAll(move => !logic.CanMoveBeMade(move));
        // Flips the stock when nothing else is legal, and otherwise in one case out of three.
        if (moves.Count == 0 || random.Next(3) == 0)
            logic.PerformStockFlip();
        else
            logic.HandleMoveMade(moves[random.Next(moves.Count)]);
        // Half the time no time passes, so the next step may meet cards still in motion.
        if (random.Next(2) == 0)
            table.Run(0.3f);
    }

    private static void Refuse(HeadlessTable table, Random random)
    {
        KRTMoveData move = TableFixture.Move(random.Next(13), random.Next(13), random.Next(1, 4));
        string before = TableFixture.Describe(table.Logic);
        // The random move may happen to be legal; it is then left alone, since this is about
        // refusal.
        if (table.Logic.CanMoveBeMade(move))
            return;
        table.Logic.HandleMoveMade(move);
        Assert.Equal(before, TableFixture.Describe(table.Logic));
    }

    private static void CheckWhole(GameLogic logic)
    {
        KRTCard[] cards = [.. logic.allStacks.SelectMany(pile => pile.cards)];
        // Both counts are needed: 52 distinct cards rule out a lost one, and a total of 52 rules
        // out one lying in two piles.
        Assert.Equal(52, cards.Distinct().Count());
        Assert.Equal(52, cards.Length);
        Assert.All(logic.allStacks, pile => Assert.All(pile.cards, card => Assert.Same(pile, card.myStack)));
        // A foundation keeps to the suit of its first card and rises by one from the ace, so the
        // card at index 0 has rank 1.
        Assert.All(logic.playfield.foundations!, pile =>
            Assert.All(pile.cards, card => Assert.Equal((pile.cards[0].suit, pile.cards.IndexOf(card) + 1), (card.suit, (int)card.rank))));
        // Negative scores are allowed in Vegas scoring alone.
        Assert.True(logic.score is VegasScore || logic.score!.value >= 0);
    }
}
