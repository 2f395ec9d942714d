using KRT.Common;

namespace Wendrel;

/// <summary>One of the seven tableau stacks, built down in alternating colours.</summary>
public sealed class WenTableauStack : KRTCardStack
{
    private const float AMOUNT_OF_CARD_THAT_CAN_BE_OUTSIDE_AVAIL_AREA = 0.7f, CARDS_Z_ORDER_OFFSET = 0.1f;

    // Layout values, in world units; set by the positioner.
    public float cardFaceDownYOffset { get; set; }

    public float cardFaceUpYOffset { get; set; }

    public float availableHeight { get; set; }

    /// <summary>The rule of a special event deal that lays some cards face up; null for all other deals.</summary>
    public SpecialEventRuleFaceUp? faceUpRule { get; set; }

    protected override void OnCreate() => type = StackType.TABLEAU;

    public override bool CanAdd(KRTCard card) => GetTopCard() is { } top
        ? top.suitColor != card.suitColor && top.rank == card.rank + 1
        : card.rank == KRTCard.Rank.King;

    public override bool CanAdd(KRTTouchCardGroup group) => group.GetBottomCard() is { } card && CanAdd(card);

    public override bool CanRemove(KRTCard card) => card.sideShown == KRTCard.Side.Front;

    public override bool CanRemove(KRTTouchCardGroup group) => group.GetBottomCard() is { } card && CanRemove(card);

    public override Vector3 GetPositionForCardIndex(int index)
    {
        Vector3 place = Transform.LocalPosition;
        return index < 0 ? place : place - new Vector3(0, GetYOffsetForCardIndex(index), CARDS_Z_ORDER_OFFSET * index);
    }

    /// <summary>
    /// How far below the stack's position the card lies. Face-up cards move closer together so that a long stack stays on the playfield.
    /// </summary>
    public float GetYOffsetForCardIndex(int index)
    {
        float offset = 0, faceUpGap = -1;
        for (int gap = 1; gap <= index; gap++)
        {
            if (gap < cards.Count && cards[gap - 1].sideShown == KRTCard.Side.Back)
            {
                offset += cardFaceDownYOffset;
                continue;
            }
            if (faceUpGap < 0)
                faceUpGap = GetFaceUpGap(index - gap, cards.Count - gap, offset);
            offset += faceUpGap;
        }
        return offset;
    }

    private float GetFaceUpGap(int gapsToIndex, int gapsToTop, float offset)
    {
        int gaps = Math.Max(gapsToIndex, gapsToTop);
        if (gaps <= 0)
            return cardFaceUpYOffset;
        float room = availableHeight - offset + AMOUNT_OF_CARD_THAT_CAN_BE_OUTSIDE_AVAIL_AREA * playfield.GetCurrentCardRect().Height;
        return MathF.Min(cardFaceUpYOffset, MathF.Max(0, MathF.Floor(room / gaps)));
    }

    public override Rect GetHitRect()
    {
        int first = GetBottomMostMovableCard() is { } card ? GetCardIndex(card) : cards.Count;
        if (first == cards.Count)
            return StackSpots.CardSizedAround(this);
        Rect area = cards[first].GetHitRect();
        for (int i = first + 1; i < cards.Count; i++)
            area = area.Union(cards[i].GetHitRect());
        return area;
    }

    /// <summary>The lowest card that lies face up.</summary>
    public KRTCard? GetBottomMostMovableCard()
    {
        foreach (KRTCard card in cards)
        {
            if (card.sideShown == KRTCard.Side.Front)
                return card;
        }
        return null;
    }

    /// <summary>How many cards at the top form an ordered run.</summary>
    public int GetStackRunCount()
    {
        if (IsEmpty)
            return 0;
        int count = 1;
        for (int i = cards.Count - 2; i >= 0; i--, count++)
        {
            KRTCard card = cards[i], above = cards[i + 1];
            if (card.sideShown != KRTCard.Side.Front || card.rank != above.rank + 1 || card.suitColor == above.suitColor)
                break;
        }
        return count;
    }

    /// <summary>The side a card shows when the deal is laid out.</summary>
    public KRTCard.Side GetSideForCard(KRTCard card) => GetSideForCardIndex(GetCardIndex(card));

    public KRTCard.Side GetSideForCardIndex(int index)
    {
        if (this[index] is not { } card)
            return KRTCard.Side.Back;
        if (faceUpRule is { } rule && rule.ShouldCardBeFacedUp(card))
            return KRTCard.Side.Front;
        return index == cards.Count - 1 ? KRTCard.Side.Front : KRTCard.Side.Back;
    }
}
