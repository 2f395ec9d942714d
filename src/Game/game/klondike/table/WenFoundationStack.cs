/*
 * Lets cards on and off one at a time, with both group checks ending in the single-card rules.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>One of the four foundation stacks, built up from ace to king in one suit.</summary>
public sealed class WenFoundationStack : KRTCardStack
{
    private const float CARDS_Z_ORDER_OFFSET = 0.1f;

    public override int MaxCardShadowStackCount => 4;

    protected override void OnCreate() => type = StackType.FOUNDATION;

    /// <summary>
    /// With the five of hearts on top, only the six of hearts fits.
    /// </summary>
    public override bool CanAdd(KRTCard card) => GetTopCard() is { } top
        ? top.suit == card.suit && card.rank == top.rank + 1
        : card.rank == KRTCard.Rank.Ace;

    public override bool CanAdd(KRTTouchCardGroup group) => group.cards.Count == 1 && CanAdd(group.cards[0]);

    public override bool CanRemove(KRTCard card) => card == GetTopCard();

    /// <summary>
    /// The group's lowest card must be the stack's top card, so a group that starts deeper is
    /// refused.
    /// </summary>
    public override bool CanRemove(KRTTouchCardGroup group) => group.GetBottomCard() is { } card && CanRemove(card);

    public override Vector3 GetPositionForCardIndex(int index) =>
        Transform.LocalPosition - new Vector3(0, 0, CARDS_Z_ORDER_OFFSET * index);

    public override Rect GetHitRect() => IsEmpty ? StackSpots.CardSizedAround(this) : base.GetHitRect();
}
