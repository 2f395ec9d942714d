using KRT.Common;

namespace Wendrel;

/// <summary>Helpers with which the Klondike goal stats inspect the move being recorded.</summary>
internal static class KlondikeGoalExtensions
{
    /// <summary>The move being recorded, or null if there is none or it is an undo.</summary>
    public static KRTMoveData? GetNewMove(this KRTGameLogic logic) => logic.moveBeingRecorded is { isUndo: false } move ? move : null;

    /// <summary>The card that the move being recorded puts on a foundation, or null.</summary>
    public static KRTCard? GetCardMovingToFoundation(this KRTGameLogic logic) =>
        logic.GetNewMove() is { toStack.type: KRTCardStack.StackType.FOUNDATION, fromStack: { } from } ? from.GetTopCard() : null;

    /// <summary>The top rank of each foundation, counting the card being moved. Empty unless the move goes to a foundation.</summary>
    public static IEnumerable<KRTCard.Rank> GetFoundationTops(this KRTGameLogic logic)
    {
        if (logic is not GameLogic klondike || logic.GetCardMovingToFoundation() is not { } moving)
            yield break;
        foreach (WenFoundationStack foundation in klondike.foundations)
            yield return (foundation == logic.moveBeingRecorded!.toStack ? moving : foundation.GetTopCard())?.rank ?? KRTCard.Rank.None;
    }
}
