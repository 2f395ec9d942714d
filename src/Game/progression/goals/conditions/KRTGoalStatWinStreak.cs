using KRT.Common;

namespace KRT.Goals;

/// <summary>Win games in a row. Trying the same deal again does not break the row.</summary>
public sealed class KRTGoalStatWinStreak : KRTGoalStatInt
{
    private const char COMPLETED_DEALS_DELIMITER = ',';

    public bool requireUniqueDeals;

    private string completedDealsString = "";

    public override bool EvaluateGameWin(KRTGameLogic logic)
    {
        string order = requireUniqueDeals ? logic.currDealBase?.GetEncodedDealOrder() ?? "" : "";
        if (!requireUniqueDeals || completedDealsString.Length == 0 || !completedDealsString.Contains(order, StringComparison.Ordinal))
        {
            SetPendingValue(1);
            if (requireUniqueDeals)
                completedDealsString += completedDealsString.Length == 0 ? order : COMPLETED_DEALS_DELIMITER + order;
        }
        return Evaluate(logic);
    }

    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal)
    {
        if (!isReplayingSameDeal)
            ResetGoalStatProgress();
        return Evaluate(logic);
    }

    public override string GetBackingLogicalOpName() => "Win Streak";
}
