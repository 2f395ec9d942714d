using KRT.Common;

namespace Wendrel;

/// <summary>The waste: the cards drawn from the stock, with the last three fanned out. Only the top one can be played.</summary>
public sealed class WasteCardStack : KRTCardStack
{
    private const int VISIBLE_CARDS_IN_WASTE = 3;
    private const float CARDS_Z_ORDER_OFFSET = 0.1f;

    /// <summary>The spacing of the fan, in world units; set by the positioner.</summary>
    public float xOffset { get; set; }

    public override int MaxCardShadowStackCount => 6;

    protected override void OnCreate() => type = StackType.WASTE;

    public override bool CanAdd(KRTCard card) => false;

    public override bool CanAdd(KRTTouchCardGroup group) => false;

    public override bool CanRemove(KRTTouchCardGroup group) => group.cards.Count == 1 && group.cards[0] == GetTopCard();

    public override Vector3 GetPositionForCardIndex(int index)
    {
        Vector3 place = Transform.LocalPosition;
        return index < 0 ? place : place + new Vector3(GetFanOffset(index), 0, -CARDS_Z_ORDER_OFFSET * index);
    }

    // Uses the cards' resting positions, since they may still be moving.
    public override Rect GetHitRect()
    {
        if (IsEmpty)
            return new Rect(Transform.Position.X, Transform.Position.Y, 0, 0);
        Rect? area = null;
        for (int i = Math.Max(0, cards.Count - VISIBLE_CARDS_IN_WASTE); i < cards.Count; i++)
        {
            Vector2 size = cards[i].GetHitRect().Size;
            Vector3 center = GetPositionForCardIndex(i);
            Rect card = StackSpots.Around(center, size);
            area = area?.Union(card) ?? card;
        }
        return area!.Value;
    }

    private float GetFanOffset(int index)
    {
        const int steps = VISIBLE_CARDS_IN_WASTE - 1;
        if (cards.Count < VISIBLE_CARDS_IN_WASTE)
            return xOffset * index;
        int firstFanned = cards.Count - steps;
        return index >= firstFanned ? xOffset * Math.Min(index - firstFanned + 1, steps) : 0;
    }
}
