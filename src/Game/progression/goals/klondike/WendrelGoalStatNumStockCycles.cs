/*
 * Reports how often the stock has been gone through, taken from the game state and corrected for
 * the move being recorded.
 */
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: counts the passes through the stock.</summary>
public sealed class WendrelGoalStatNumStockCycles : KRTGoalStatInt
{
    public override bool canEvaluateAtAnyPoint => false;

    public override bool Evaluate(KRTGameLogic logic)
    {
        if (logic.GetLogicStateForGoal() is not GameLogicState state)
            return IsAchieved();
        // The state does not include this move yet: after 2 passes, a new move to the stock
        // reports 3.
        bool isTurned = logic.GetNewMove() is { toStack.type: KRTCardStack.StackType.STOCK };
        return Read(state.timesThroughDeck + (isTurned ? 1 : 0));
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.Add("Num Stock Cycles");
}
