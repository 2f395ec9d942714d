/*
 * Checks how the score moves with plays, passes through the stock, time and wins, under the
 * standard and the Vegas rules. The tests on plays, passes and time drive the score objects
 * directly with a mock clock, so charges come just from the calls made here. The two Vegas tests
 * at the end deal whole games on a headless table, because the running total and the limit on
 * passes belong to the game logic.
 */
using KRT.Common;
using KRT.Timer;
using static KRT.Common.KRTCardStack.StackType;

namespace Wendrel.Tests;

public class ScoreTests
{
    /// <summary>
    /// The two numbers are the change under the standard and under the Vegas rules. Taking a card
    /// back from a foundation costs 15 in standard, more than the 10 it earned, but exactly the 5
    /// it earned in Vegas.
    /// </summary>
    [Theory]
    [InlineData(TABLEAU, FOUNDATION, 10, 5)]
    [InlineData(WASTE, FOUNDATION, 10, 5)]
    [InlineData(FOUNDATION, TABLEAU, -15, -5)]
    [InlineData(WASTE, TABLEAU, 5, 0)]
    [InlineData(TABLEAU, TABLEAU, 0, 0)]
    [InlineData(FOUNDATION, FOUNDATION, 0, 0)]
    [InlineData(STOCK, WASTE, 0, 0)]
    public void Moves_earn_and_cost(KRTCardStack.StackType from, KRTCardStack.StackType to, int standard, int vegas)
    {
        Score[] scores = [new StandardScore(new KRTMockTimer(0)), new VegasScore(100)];
        // Both scores start at 100, which leaves room for the loss of 15; from zero, the standard
        // score would stop at its floor and hide part of the charge.
        scores[0].ForceValue(100);
        foreach (Score score in scores)
            score.AdjustScoreForMove(from, to, isUndo: false);
        Assert.Equal([100 + standard, 100 + vegas], scores.Select(score => score.value));
        // Undo is told the same source and destination as the move, not the swapped pair, and has
        // to reverse the sign itself.
        foreach (Score score in scores)
            score.AdjustScoreForMove(from, to, isUndo: true);
        Assert.Equal([100, 100], scores.Select(score => score.value));
    }

    /// <summary>
    /// With one card a pass costs 100, but the third finds only 50 left and takes that. With three
    /// cards the first two passes are free, the third takes 20 and the fourth takes the last 10.
    /// </summary>
    [Theory]
    [InlineData(DrawOption.DrawOne, 250, new[] { 150, 50, 0 })]
    [InlineData(DrawOption.DrawThree, 30, new[] { 30, 30, 10, 0 })]
    public void Turning_the_waste_over_costs_what_there_is_and_undo_gives_back_the_same(DrawOption draw, int start, int[] after)
    {
        var score = new StandardScore(new KRTMockTimer(0));
        score.ForceValue(start);
        for (int i = 0; i < after.Length; i++)
        {
            score.AdjustScoreForStockpileCycle(draw, i + 1, isUndo: false);
            Assert.Equal(after[i], score.value);
        }
        // The passes are undone last to first with their own numbers, and each must return what it
        // really took. A flat refund of 100 would turn 0 into 300 here instead of 250.
        for (int i = after.Length - 1; i >= 0; i--)
            score.AdjustScoreForStockpileCycle(draw, i + 1, isUndo: true);
        Assert.Equal(start, score.value);
    }

    [Fact]
    public void Time_costs_by_full_periods_and_a_quick_win_pays()
    {
        var clock = new KRTMockTimer(0);
        var score = new StandardScore(clock);
        score.ForceValue(100);
        // The clock reads 9.9, 25.1 and 31.1 at the updates, so 0, 2 and 3 periods of ten seconds
        // are complete, at 2 points each. Were the remainder dropped at each update, only one
        // period would be charged and the score would be 98.
        foreach (float seconds in (float[])[9.9f, 15.2f, 6])
        {
            clock.AddTime(seconds);
            score.DoUpdate(KRTTimeVals.ZERO);
        }
        Assert.Equal(94, score.value);
        score.AdjustScoreForGameWon();
        // The bonus is a whole-number division by the full seconds played: 31.1 counts as 31,
        // which gives 22580.
        Assert.Equal(94 + 700000 / 31, score.value);
    }

    [Fact]
    public void Time_that_passes_while_it_is_hidden_is_never_charged()
    {
        var settings = new WendrelUserSettings { showTimeMovesText = false };
        // The score is handed nothing but the clock, so the settings reach it through the table,
        // which has to stay alive for the whole test.
        using var table = new HeadlessTable(settings);
        var clock = new KRTMockTimer(0);
        var score = new StandardScore(clock);
        score.ForceValue(100);
        clock.AddTime(95);
        score.DoUpdate(KRTTimeVals.ZERO);
        settings.showTimeMovesText = true;
        clock.AddTime(6);
        score.DoUpdate(KRTTimeVals.ZERO);
        // At 101 seconds only the period that ended at 100 is charged. The nine that went by
        // unseen must be written off by the hidden update, or the score would drop to 80.
        Assert.Equal(98, score.value);
    }

    [Fact]
    public void A_Vegas_total_wanders_from_game_to_game()
    {
        var settings = new WendrelUserSettings
        {
            scoringOption = ScoringOption.Vegas, vegasCumulativeEnabled = true, isReducedAnimationsEnabled = true,
        };
        using var table = new HeadlessTable(settings);
        GameLogic logic = table.Logic;
        table.Deal(WendrelDeal.CreateRandomDeal(1));
        // The stake of 52 is paid at the deal, so the first game starts from 0 - 52.
        Assert.Equal(-52, logic.score!.value);
        // Lost: the next game starts from where it stood.
        logic.score.ForceValue(-40);
        table.Deal(WendrelDeal.CreateRandomDeal(2));
        Assert.Equal(-92, logic.score.value);
        // Left for a daily challenge, which is scored by other rules: the total waits.
        logic.score.ForceValue(13);
        table.Deal(WendrelDeal.CreateWinningDealForOstrel(new(9, WendrelDeal.CreateRandomDeal(3).GetEncodedDealOrder(), ""), new(default)));
        // The daily game shows its own score of 0 while the 13 is kept in vegasCumulativeScore;
        // the next Vegas deal pays its stake from there, 13 - 52 = -39.
        Assert.Equal((0, 13), (logic.score.value, logic.vegasCumulativeScore));
        table.Deal(WendrelDeal.CreateRandomDeal(4));
        Assert.Equal(-39, logic.score.value);
    }

    [Fact]
    public void Vegas_allows_few_passes()
    {
        using var table = new HeadlessTable(new() { scoringOption = ScoringOption.Vegas, isReducedAnimationsEnabled = true });
        GameLogic logic = table.Logic;
        // The number is how often the waste may be turned over, so one card allows a single pass
        // through the stock and three cards allow three.
        foreach (var (draw, recycles) in ((DrawOption, int)[])[(DrawOption.DrawOne, 0), (DrawOption.DrawThree, 2)])
        {
            logic.settings.drawOption = draw;
            table.Deal(WendrelDeal.CreateRandomDeal(1));
            int count = 0;
            // The bound of 9 makes unlimited recycling fail the comparison below instead of
            // looping for ever.
            for (; logic.CanStockBeRecycled() && count < 9; count++)
            {
                while (!logic.allStacks[TableFixture.Stock].IsEmpty)
                    logic.PerformStockFlip();
                logic.PerformStockRecycle();
            }
            Assert.Equal(recycles, count);
        }
    }
}
