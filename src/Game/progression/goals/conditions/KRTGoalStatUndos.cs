using KRT.Common;

namespace KRT.Goals;

/// <summary>Limits the undos of a game.</summary>
public sealed class KRTGoalStatUndos : KRTGoalStatWordedInt
{
    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetLogicStateForGoal().undosUsed);

    public override string GetBackingLogicalOpName() => "Num Undos";
}
