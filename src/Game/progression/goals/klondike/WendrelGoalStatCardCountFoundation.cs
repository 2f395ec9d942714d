using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Bring so many cards to the foundations. One that comes back down no longer counts.</summary>
public sealed class WendrelGoalStatCardCountFoundation : KRTGoalStatInt
{
    public override bool canEvaluateAtAnyPoint => false;

    public override bool Evaluate(KRTGameLogic logic) => logic is GameLogic ? Read(CountCards(logic)) : IsAchieved();

    public override string GetBackingLogicalOpName() => "Foundation Count";

    private static int CountCards(KRTGameLogic logic)
    {
        int count = 0;
        foreach (KRTMoveData move in logic.GetLogicStateForGoal().totalMovesDataStack)
        {
            bool comes = IsFoundation(move.toStack), goes = IsFoundation(move.fromStack);
            count += comes == goes ? 0 : comes ? 1 : -1;
        }
        return count;
    }

    private static bool IsFoundation(KRTCardStack? pile) => pile?.type == KRTCardStack.StackType.FOUNDATION;
}
