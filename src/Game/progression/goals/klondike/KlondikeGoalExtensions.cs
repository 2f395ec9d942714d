using KRT.Common;

namespace Wendrel;

/// <summary>What the Klondike conditions read of a move while it is recorded.</summary>
internal static class KlondikeGoalExtensions
{
    /// <summary>The new move, unless it takes one back.</summary>
    public static KRTMoveData? GetNewMove(this KRTGameLogic logic) => logic.moveBeingRecorded is { isUndo: false } move ? move : null;

    /// <summary>The card on its way to a foundation.</summary>
    public static KRTCard? GetCardMovingToFoundation(this KRTGameLogic logic) =>
        logic.GetNewMove() is { toStack.type: KRTCardStack.StackType.FOUNDATION, fromStack: { } from } ? from.GetTopCard() : null;

    /// <summary>Each foundation's card on top, the new one included.</summary>
    public static IEnumerable<KRTCard.Rank> GetFoundationTops(this KRTGameLogic logic)
    {
        if (logic is not GameLogic klondike || logic.GetCardMovingToFoundation() is not { } moving)
            yield break;
        foreach (WenFoundationStack foundation in klondike.foundations)
            yield return (foundation == logic.moveBeingRecorded!.toStack ? moving : foundation.GetTopCard())?.rank ?? KRTCard.Rank.None;
    }
}
