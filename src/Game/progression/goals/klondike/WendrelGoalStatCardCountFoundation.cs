using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: move a number of cards to the foundations. A card that is moved back is subtracted.</summary>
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
