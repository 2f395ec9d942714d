/*
 * Holds the touched cards and moves them with the pointer. SetDragPositions must run before
 * MoveDraggedCards, and again if the cards change, because offsets and cards are matched by index.
 */
namespace KRT.Common;

/// <summary>A group of cards that move together: the touched card and all cards above it.</summary>
public sealed class KRTTouchCardGroup
{
    private readonly List<Vector3> dragPositions = [];

    public KRTTouchCardGroup() { }

    public KRTTouchCardGroup(KRTCard card) => cards.Add(card);

    public KRTTouchCardGroup(IEnumerable<KRTCard> cards) => this.cards.AddRange(cards);

    /// <summary>In stack order: the touched card first.</summary>
    public List<KRTCard> cards { get; } = [];

    public KRTCardStack? sourceStack => GetBottomCard()?.myStack;

    /// <summary>
    /// An index out of range gives null, so an empty group has no top or bottom card and no source
    /// stack.
    /// </summary>
    public KRTCard? this[int index] => index >= 0 && index < cards.Count ? cards[index] : null;

    public KRTCard? GetTopCard() => this[cards.Count - 1];

    public KRTCard? GetBottomCard() => this[0];

    /// <summary>Stores each card's offset from the pointer.</summary>
    public void SetDragPositions(Vector3 touch)
    {
        dragPositions.Clear();
        // A touch at X 10 on a card at 7 stores 3; dragging to 12 then puts the card at 12 - 3 =
        // 9.
        foreach (KRTCard card in cards)
            dragPositions.Add(touch - card.Transform.LocalPosition);
    }

    public void MoveDraggedCards(Vector3 touch)
    {
        for (int i = 0; i < cards.Count && i < dragPositions.Count; i++)
        {
            Transform card = cards[i].Transform;
            card.LocalPosition = (touch - dragPositions[i]) with { Z = card.LocalPosition.Z };
        }
    }

    public Rect GetHitRect()
    {
        if (cards.Count == 0)
            return default;
        // Starts from a real card, since a default rectangle could stretch the union to the
        // origin.
        Rect area = cards[0].GetHitRect();
        foreach (KRTCard card in cards)
            area = area.Union(card.GetHitRect());
        return area;
    }
}
