using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Goal stat: have a number of tableau columns empty at the same time.</summary>
public sealed class WendrelGoalStatEmptyColumnCount : KRTGoalStatInt
{
    public override bool Evaluate(KRTGameLogic logic)
    {
        if (logic is not GameLogic klondike)
            return IsAchieved();
        int empty = klondike.tableaus.Count(static pile => pile.IsEmpty);
        // The move being recorded is not applied yet.
        if (logic.GetNewMove() is { fromStack: { } from, toStack: { } to } move && from != to)
        {
            empty += from is WenTableauStack && from.cards.Count == move.numCards ? 1 : 0;
            empty -= to is WenTableauStack { IsEmpty: true } ? 1 : 0;
        }
        return Read(empty);
    }

    public override string GetBackingLogicalOpName() => "Empty Columns";
}
