/*
 * Turns moves, flipped cards, recycles, undos and playing time into changes of the inherited
 * value. Except for the bonus on winning, they go through AdjustScore, which negates the points
 * for an undo and then clamps the total at zero. Two pieces of state back this up: the list of
 * recycle costs, and the time up to which penalties are settled. Both are saved and loaded with
 * the value, so a resumed game can still refund recycles and does not pay twice for the same
 * seconds.
 */
using System.Globalization;
using KRT.Common;
using KRT.Timer;

namespace Wendrel;

/// <summary>The standard score: points for progress, and penalties for time, undos and recycles. It never falls below zero.</summary>
public sealed class StandardScore(KRTTimerBase gameplayTimer) : Score
{
    private const int POINTS_PER_MOVE_TO_FOUNDATION = 10, POINTS_PER_MOVE_FROM_FOUNDATION = -15, POINTS_PER_MOVE_TO_TABLEAU = 5,
        POINTS_PER_FLIPPED_TABLEAU_CARD = 5, POINTS_PER_STOCKPILE_CYCLE_IN_DRAW_1 = -100, POINTS_PER_STOCKPILE_CYCLE_IN_DRAW_3 = -20,
        POINTS_PER_UNDO = -2, POINTS_PER_TIME_PENALTY_PERIOD = -2;
    private const int FREE_CYCLES_IN_DRAW_3 = 2;
    private const int MIN_SECONDS_FOR_TIME_BONUS = 25, TIME_PENALTY_PERIOD_IN_SECONDS = 10, TIME_BONUS_DIVIDEND = 700000;
    private const string STOCK_CYCLE_PENALTIES_KEY = "ScoreStockCyclePenalties", LAST_TIME_PENALIZED_KEY = "ScoreLastTimePenalized";

    /// <summary>What each recycle actually cost, newest last, so that its undo refunds the same amount.</summary>
    private readonly List<int> stockCyclePenalties = [];
    /// <summary>
    /// Game time in seconds up to which penalties are settled; DoUpdate keeps it on a multiple of
    /// the period.
    /// </summary>
    private float lastTimePenalized;

    public override void AdjustScoreForMove(KRTCardStack.StackType from, KRTCardStack.StackType to, bool isUndo)
    {
        int points = from == KRTCardStack.StackType.WASTE && to == KRTCardStack.StackType.TABLEAU
            ? POINTS_PER_MOVE_TO_TABLEAU
            : PointsForFoundation(from, to, POINTS_PER_MOVE_TO_FOUNDATION, POINTS_PER_MOVE_FROM_FOUNDATION);
        AdjustScore(points, isUndo);
    }

    public override void AdjustScoreForFlippedTableauCard(bool isUndo) => AdjustScore(POINTS_PER_FLIPPED_TABLEAU_CARD, isUndo);

    public override void AdjustScoreForStockpileCycle(DrawOption drawOption, int timesThroughDeck, bool isUndo)
    {
        if (isUndo)
        {
            if (stockCyclePenalties.Count == 0)
                return;
            int last = stockCyclePenalties[^1];
            stockCyclePenalties.RemoveAt(stockCyclePenalties.Count - 1);
            AdjustScore(last, isUndo: true);
            return;
        }
        // The count includes this recycle, so in draw 3 the first two are free and the third costs
        // 20.
        int charge = drawOption == DrawOption.DrawOne ? POINTS_PER_STOCKPILE_CYCLE_IN_DRAW_1
            : timesThroughDeck <= FREE_CYCLES_IN_DRAW_3 ? 0 : POINTS_PER_STOCKPILE_CYCLE_IN_DRAW_3;
        // Limits the charge to what the player has: with 30 points in draw 1, -100 becomes -30,
        // and the undo gives back 30.
        charge = Math.Max(charge, -value);
        // Free recycles are recorded too, as 0, so that each undo removes the entry of its own
        // recycle.
        stockCyclePenalties.Add(charge);
        AdjustScore(charge, isUndo: false);
    }

    public override void AdjustScoreForUndo() => AdjustScore(POINTS_PER_UNDO, isUndo: false);

    /// <summary>
    /// Faster wins earn more: 100 seconds give 7000 points, and anything up to 25 seconds gives the
    /// maximum of 28000.
    /// </summary>
    public override void AdjustScoreForGameWon() =>
        value += TIME_BONUS_DIVIDEND / Math.Max((int)gameplayTimer.time, MIN_SECONDS_FOR_TIME_BONUS);

    /// <summary>
    /// Charges the time penalty for every full period. While the time is hidden nothing is charged, and nothing is made up for later.
    /// </summary>
    public override void DoUpdate(KRTTimeVals timeVals)
    {
        float time = gameplayTimer.time;
        int periods = (int)((time - lastTimePenalized) / TIME_PENALTY_PERIOD_IN_SECONDS);
        if (periods < 1)
            return;
        if (GameLogic.Settings?.showTimeMovesText ?? true)
            AdjustScore(periods * POINTS_PER_TIME_PENALTY_PERIOD, isUndo: false);
        // Moves on even when nothing was charged. At 47 seconds with 20 settled, two periods cost
        // 4 points and the marker becomes 40, leaving 7 seconds to count towards the next period.
        lastTimePenalized = MathF.Floor(time / TIME_PENALTY_PERIOD_IN_SECONDS) * TIME_PENALTY_PERIOD_IN_SECONDS;
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetString(
            STOCK_CYCLE_PENALTIES_KEY, string.Concat(stockCyclePenalties.Select(p => p.ToString(CultureInfo.InvariantCulture) + " ")));
        writer.SetFloat(LAST_TIME_PENALIZED_KEY, lastTimePenalized);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        stockCyclePenalties.Clear();
        // An unreadable entry becomes 0 instead of being dropped, which keeps the other entries
        // matched to their recycles.
        foreach (string part in reader.GetString(STOCK_CYCLE_PENALTIES_KEY, "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            stockCyclePenalties.Add(int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int penalty) ? penalty : 0);
        lastTimePenalized = reader.GetFloat(LAST_TIME_PENALIZED_KEY, 0);
    }
}
