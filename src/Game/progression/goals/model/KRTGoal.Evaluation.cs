using KRT.Common;

namespace KRT.Goals;

// Evaluates the goal's stats on deals, moves, wins and losses.
public partial class KRTGoal
{
    public void ProcessGameDealt() => stats.ForEach(static stat => stat.EvaluateGameDealt());

    /// <param name="notTriggeredByMove">There is no move, so only the stats that support this are re-evaluated.</param>
    public void ProcessCurrentGameState(KRTGameLogic logic, bool notTriggeredByMove)
    {
        if (onlyEvaluateOnGameOver || _state != GoalState.InProgress)
            return;
        foreach (KRTGoalStatBase stat in stats)
        {
            if (!notTriggeredByMove || stat.requiresPostMoveEvaluation || stat.canEvaluateAtAnyPoint)
                stat.Evaluate(logic);
            if (!stat.IsAchieved())
                return;
        }
        currentGoalState = GoalState.Achieved;
    }

    public void ProcessGameWon(KRTGameLogic logic)
    {
        if (_state != GoalState.InProgress)
            return;
        if (stats.TrueForAll(stat => stat.EvaluateGameWin(logic)))
            currentGoalState = GoalState.Achieved;
        else
            stats.ForEach(static stat => stat.GameOver());
    }

    public void ProcessGameLost(KRTGameLogic logic, bool isReplayingSameDeal)
    {
        if (_state != GoalState.InProgress)
            return;
        bool allMet = true;
        // No short-circuit: every stat must process the loss, even after one that is not achieved.
        foreach (KRTGoalStatBase stat in stats)
            allMet &= stat.EvaluateGameLoss(logic, isReplayingSameDeal);
        if (allMet)
            currentGoalState = GoalState.Achieved;
        else
            stats.ForEach(static stat => stat.GameOver());
    }

    public bool AreAnyStatsFailed() => stats.Exists(static stat => stat.IsFailed());

    public bool CanBeAchievedThisDeal(KRTGameLogic logic) => stats.TrueForAll(stat => stat.CanBeAchievedThisDeal(logic));
}
