using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: compares the number of moves in a game with a target.</summary>
public sealed class KRTGoalStatMoves : KRTGoalStatInt
{
    public bool countUndosAsMoves = true;

    public override bool Evaluate(KRTGameLogic logic) => Read(CountMoves(logic));

    public override bool CanBeAchievedThisDeal(KRTGameLogic logic) => !isUpperLimit || backingLogicalOp.Evaluate(CountMoves(logic));

    public override string GetBackingLogicalOpName() => "Num Moves";

    private int CountMoves(KRTGameLogic logic) => countUndosAsMoves ? logic.GetLogicStateForGoal().movesMade : logic.totalMovesMadeNoUndos;
}
