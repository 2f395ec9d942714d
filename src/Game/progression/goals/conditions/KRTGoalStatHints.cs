using KRT.Common;

namespace KRT.Goals;

/// <summary>Limits the hints of a game.</summary>
public sealed class KRTGoalStatHints : KRTGoalStatWordedInt
{
    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetLogicStateForGoal().hintsUsed);

    public override string GetBackingLogicalOpName() => "Num Hints";
}
