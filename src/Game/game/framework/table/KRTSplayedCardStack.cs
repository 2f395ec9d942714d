namespace KRT.Common;

/// <summary>A stack splayed to the left, with its top card at the stack's position.</summary>
public abstract class KRTSplayedCardStack : KRTCardStack
{
    private const float CARDS_Z_ORDER_OFFSET = 0.1f;

    public float cardXOffset { get; set; }

    public override Vector3 GetPositionForCardIndex(int index)
    {
        Vector3 place = Transform.LocalPosition;
        return index < 0 ? place : place - new Vector3(cardXOffset * (cards.Count - 1 - index), 0, CARDS_Z_ORDER_OFFSET * index);
    }

    public KRTCard.Side GetSideForCard(KRTCard card) => GetSideForCardIndex(GetCardIndex(card));

    public abstract KRTCard.Side GetSideForCardIndex(int index);
}
