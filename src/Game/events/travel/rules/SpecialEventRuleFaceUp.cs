using KRT.Common;
using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>Cards of some ranks or suits lie face up on the tableau from the start. Without conditions all of them do.</summary>
public sealed class SpecialEventRuleFaceUp : KRTSpecialEventRuleBase
{
    public override Type type => Type.FaceUp;

    /// <summary>One of them is enough.</summary>
    public IReadOnlyList<KRTLogicOperatorInt> faceUpCardRankConditions { get; init; } = [];

    public IReadOnlyList<KRTCard.Suit> faceUpSuitConditions { get; init; } = [];

    public bool ShouldCardBeFacedUp(KRTCard card) =>
        card.myStack is { type: KRTCardStack.StackType.TABLEAU } && ConfirmCardRankCondition(card) && ConfirmSuitCondition(card);

    public bool ConfirmCardRankCondition(KRTCard card) =>
        faceUpCardRankConditions.Count == 0 || faceUpCardRankConditions.Any(condition => condition.Evaluate((int)card.rank));

    public bool ConfirmSuitCondition(KRTCard card) => faceUpSuitConditions.Count == 0 || faceUpSuitConditions.Contains(card.suit);
}
