/*
 * Records the value 1 for each win that counts, on top of the total kept by the base class, and
 * resets that total when a loss is not followed by the same deal.
 */
using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: win consecutive games. Replaying the same deal does not break the streak.</summary>
public sealed class KRTGoalStatWinStreak : KRTGoalStatInt
{
    public bool requireUniqueDeals;

    private string completedDealsString = "";

    public override bool EvaluateGameWin(KRTGameLogic logic)
    {
        bool counts = !requireUniqueDeals || KRTCompletedDeals.TryAdd(ref completedDealsString, logic.currDealBase);
        if (counts)
            SetPendingValue(1);
        return Evaluate(logic);
    }

    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal)
    {
        // With a total of 4, a loss before a replay of the same deal keeps 4; any other loss
        // leaves 0.
        if (!isReplayingSameDeal)
            ResetGoalStatProgress();
        return Evaluate(logic);
    }

    public override string GetBackingLogicalOpName() => "Win Streak";
}
