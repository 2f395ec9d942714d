using KRT.Common;
using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>A special event rule that deals tableau cards of certain ranks or suits face up. Without conditions all are face up.</summary>
public sealed class SpecialEventRuleFaceUp : KRTSpecialEventRuleBase
{
    public override Type type => Type.FaceUp;

    /// <summary>A card must match at least one of these.</summary>
    public IReadOnlyList<KRTLogicOperatorInt> faceUpCardRankConditions { get; init; } = [];

    public IReadOnlyList<KRTCard.Suit> faceUpSuitConditions { get; init; } = [];

    public bool ShouldCardBeFacedUp(KRTCard card) =>
        card.myStack is { type: KRTCardStack.StackType.TABLEAU } && ConfirmCardRankCondition(card) && ConfirmSuitCondition(card);

    public bool ConfirmCardRankCondition(KRTCard card) =>
        faceUpCardRankConditions.Count == 0 || faceUpCardRankConditions.Any(condition => condition.Evaluate((int)card.rank));

    public bool ConfirmSuitCondition(KRTCard card) => faceUpSuitConditions.Count == 0 || faceUpSuitConditions.Contains(card.suit);
}
