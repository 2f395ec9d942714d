using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: limits the hints used in a game.</summary>
public sealed class KRTGoalStatHints : KRTGoalStatWordedInt
{
    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetLogicStateForGoal().hintsUsed);

    public override string GetBackingLogicalOpName() => "Num Hints";
}
