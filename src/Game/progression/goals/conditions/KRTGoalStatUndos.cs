using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: limits the undos used in a game.</summary>
public sealed class KRTGoalStatUndos : KRTGoalStatWordedInt
{
    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetLogicStateForGoal().undosUsed);

    public override string GetBackingLogicalOpName() => "Num Undos";
}
