using System.Globalization;
using System.Text;

namespace KRT.Common;

/// <summary>
/// A card stack (a pile, to the player): an ordered list of cards, the bottom one first. It decides which cards can be added and removed
/// and where each one rests, but never moves one: the caller that adds a card also positions it.
/// </summary>
public class KRTCardStack : Component
{
    public enum StackType { DEFAULT, TABLEAU, WASTE, STOCK, FOUNDATION, PASSING, HAND, TRICK, COLLECTED, WILDCARD, EXTRA_CARDS }

    private KRTCardStackBackground? _background;

    public StackType type { get; protected set; }

    public List<KRTCard> cards { get; } = [];

    /// <summary>The playfield that created this stack; it knows the card size.</summary>
    public KRTPlayfield playfield { get; set; } = null!;

    /// <summary>The index in the playfield's list of all stacks. Moves refer to stacks by it.</summary>
    public int stackIndex { get; set; }

    /// <summary>The sprite of the empty stack, created on first use.</summary>
    public KRTCardStackBackground background =>
        _background = _background.Live() ?? new SceneObject("Background", Object).Add<KRTCardStackBackground>();

    public KRTCard? this[int index] => index >= 0 && index < cards.Count ? cards[index] : null;

    public bool IsEmpty => cards.Count == 0;

    /// <summary>How many of the top cards are drawn. A stack whose cards cover each other needs only a few.</summary>
    public virtual int MaxCardShadowStackCount => int.MaxValue;

    public virtual bool ControlCardVisibility => true;

    public int GetCardIndex(KRTCard? card)
    {
        for (int i = cards.Count - 1; i >= 0; i--)
        {
            if (ReferenceEquals(cards[i], card))
                return i;
        }
        return -1;
    }

    public KRTCard? GetTopCard() => this[cards.Count - 1];

    public KRTCard? GetBottomCard() => this[0];

    public virtual bool CanAdd(KRTCard card) => GetCardIndex(card) < 0;

    public virtual bool CanAdd(KRTTouchCardGroup group)
    {
        foreach (KRTCard card in group.cards)
        {
            if (GetCardIndex(card) >= 0)
                return false;
        }
        return true;
    }

    public virtual bool CanRemove(KRTCard card) => GetCardIndex(card) >= 0;

    public virtual bool CanRemove(KRTTouchCardGroup group)
    {
        foreach (KRTCard card in group.cards)
        {
            if (GetCardIndex(card) < 0)
                return false;
        }
        return true;
    }

    /// <summary>Adds a card on top, ignoring the rules. Remove it from its old stack first.</summary>
    public virtual bool AddAlways(KRTCard? card, bool handleCardVisibility = true)
    {
        if (card is null || GetCardIndex(card) >= 0)
            return false;
        cards.Add(card);
        card.myStack = this;
        HandleCardAdded(card);
        if (handleCardVisibility)
            SetMaxCardsVisible();
        return true;
    }

    public virtual bool AddAlways(KRTTouchCardGroup group)
    {
        bool all = true;
        foreach (KRTCard card in group.cards)
            all &= AddAlways(card);
        return all;
    }

    public virtual bool RemoveAlways(KRTCard? card, bool handleCardVisibility = true)
    {
        int index = card is null ? -1 : GetCardIndex(card);
        if (index < 0)
            return false;
        cards.RemoveAt(index);
        if (card!.myStack == this)
            card.myStack = null;
        HandleCardRemoved(card);
        if (handleCardVisibility)
            SetMaxCardsVisible();
        return true;
    }

    public virtual bool RemoveAlways(KRTTouchCardGroup group)
    {
        bool all = true;
        foreach (KRTCard card in group.cards)
            all &= RemoveAlways(card);
        return all;
    }

    public virtual bool AddIfValid(KRTCard card) => CanAdd(card) && AddAlways(card);

    public virtual bool AddIfValid(KRTTouchCardGroup group) => CanAdd(group) && AddAlways(group);

    public virtual bool RemoveIfValid(KRTCard card) => CanRemove(card) && RemoveAlways(card);

    public virtual bool RemoveIfValid(KRTTouchCardGroup group) => CanRemove(group) && RemoveAlways(group);

    public virtual void RemoveAllCards()
    {
        while (GetTopCard() is { } top)
            RemoveAlways(top);
    }

    protected virtual void HandleCardAdded(KRTCard card) { }

    protected virtual void HandleCardRemoved(KRTCard card) { }

    /// <summary>The resting position of the card at this index, in the local space of the stack's parent.</summary>
    public virtual Vector3 GetPositionForCardIndex(int index) => Transform.LocalPosition;

    public Vector3 GetPositionForCard(KRTCard card) => GetPositionForCardIndex(GetCardIndex(card));

    /// <summary>The area in which the stack can be touched, in world space.</summary>
    public virtual Rect GetHitRect()
    {
        if (IsEmpty)
            return new Rect(Transform.Position.X, Transform.Position.Y, 0, 0);
        Rect area = cards[0].GetHitRect();
        for (int i = 1; i < cards.Count; i++)
            area = area.Union(cards[i].GetHitRect());
        return area;
    }

    /// <summary>Shows the top cards and hides the covered ones below them.</summary>
    public virtual void SetMaxCardsVisible()
    {
        if (!ControlCardVisibility)
            return;
        int lastHidden = cards.Count - 1 - MaxCardShadowStackCount;
        for (int i = 0; i < cards.Count; i++)
            cards[i].SetVisibility(visible: i > lastHidden, alsoSetShadowVisibility: true);
    }

    public void SetBackground(Material? material, Vector2 size, Rect textureRectangle) =>
        background.SetBackground(material, size, textureRectangle);

    public static KRTCard? TransferTopCardAlways(KRTCardStack from, KRTCardStack to)
    {
        if (from.GetTopCard() is not { } card)
            return null;
        from.RemoveAlways(card);
        to.AddAlways(card);
        return card;
    }

    /// <summary>Transfers card by card from the top, which reverses their order.</summary>
    public static void TransferAllCardsAlways(KRTCardStack from, KRTCardStack to)
    {
        for (int left = from.cards.Count; left > 0; left--)
            TransferTopCardAlways(from, to);
    }

    public override string ToString()
    {
        var text = new StringBuilder($"[KRTCardStack: type={type}, stackIndex={stackIndex}, count={cards.Count}]");
        for (int i = 0; i < cards.Count; i++)
            text.Append(CultureInfo.InvariantCulture, $"\n  {i}: {cards[i]}");
        return text.ToString();
    }
}
