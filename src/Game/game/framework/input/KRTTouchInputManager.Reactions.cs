using KRT.Animations;
using KRT.Extensions;

namespace KRT.Common;

// The reactions to input that a game can override.
public abstract partial class KRTTouchInputManager
{
    private readonly List<KRTCard> cardsHitByTouch = [];

    /// <summary>How a tap moves cards.</summary>
    public virtual KRTTapToMoveOption GetCurrTapToMoveOption() => KRTTapToMoveOption.Auto;

    protected virtual bool CanCardsBeMoved(KRTTouchCardGroup group) => !group.cards.Exists(static card => card.IsMoving());

    protected virtual bool IsCardDraggingEnabled() => true;

    /// <summary>Moves a card to a foundation. Returns false if none accepts it.</summary>
    protected virtual bool OnDoubleTapToFoundation(KRTCard card) => false;

    protected virtual bool IsLegalTouchEnd(KRTCard? released, KRTCard? started) => released is not null && released == started;

    protected virtual void OnTouch(Vector3 world) => gameLogicBase?.OnTouch(world);

    protected virtual void OnTouchStarted(Vector3 world) => gameLogicBase?.OnTouchStarted(world);

    protected virtual void OnTouchEnded(Vector3 world) => gameLogicBase?.OnTouchEnded(world);

    protected virtual void OnNoTouch() { }

    protected virtual void OnCardsDragStarted(Vector3 world, KRTTouchCardGroup group) => CancelAnimationsOnTouchStart(group);

    protected virtual void CancelAnimationsOnTouchStart(KRTTouchCardGroup group)
    {
        foreach (KRTCard card in group.cards)
            card.CancelAllAnimations(tweenValueToEnd: false, callOnComplete: true);
    }

    protected virtual void OnCardsDragMoved(Vector3 world, KRTTouchCardGroup group) { }

    /// <summary>Drops the cards on the accepting stack that they overlap most, or returns them to their source stack.</summary>
    protected virtual void OnCardsDragEnded(Vector3 world, KRTTouchCardGroup group)
    {
        if ((FindDropStack(group) ?? group.sourceStack) is { } destination)
            MoveCardGroupToDestStack(group, destination);
    }

    protected virtual void OnCardsTapped(Vector3 world, KRTTouchCardGroup group)
    {
        if (group.sourceStack is not { } source || !source.CanRemove(group))
            return;
        foreach (KRTCardStack pile in AllStacks)
        {
            if (pile == source || !pile.CanAdd(group))
                continue;
            BringCardGroupToFront(group);
            MoveCardGroupToDestStack(group, pile);
            return;
        }
    }

    protected virtual void OnSelectCardGroup(Vector3 world, KRTTouchCardGroup group)
    {
        ClearSelectedCardGroup();
        if (group.sourceStack?.CanRemove(group) != true)
            return;
        selectedCardGroup = group;
        foreach (KRTCard card in group.cards)
            card.SetSelected(true);
    }

    protected virtual void OnAttemptMoveSelectedCardGroup(Vector3 world, KRTTouchCardGroup group, KRTCardStack destination)
    {
        if (group.sourceStack?.CanRemove(group) != true || !destination.CanAdd(group))
            return;
        BringCardGroupToFront(group);
        MoveCardGroupToDestStack(group, destination);
    }

    protected virtual void OnEmptyStackTapped(Vector3 world, KRTCardStack pile) { }

    /// <summary>Called when a press that began on the empty playfield ends. Returns true if it was handled as a swipe.</summary>
    protected virtual bool OnDragEndedOnPlayfield(Vector2 start, Vector2 end) => false;

    protected virtual void OnTouchEndedOnPlayfield(Vector3 world) { }

    // In canvas units, relative to the window's center.

    public virtual Rect GetUntouchableHeaderRect() => default;

    public virtual Rect GetUntouchableFooterRect() => default;

    /// <summary>Picks one of the cards under the pointer, which are sorted front to back.</summary>
    protected virtual KRTCard? GetCardHit(Vector3 world, List<KRTCard> cards) => cards.Count > 0 ? cards[0] : null;

    protected virtual void BringCardGroupToFront(KRTTouchCardGroup group) => gameLogicBase?.BringCardGroupToFront(group);

    protected virtual bool CanCardsBeTouchedRightNow() => gameLogicBase?.CanCardsBeTouchedRightNow() ?? false;

    /// <summary>Adds the card and those above it; from a waste stack, only the top card.</summary>
    protected virtual void AddValidCardsToCardGroup(Vector3 world, KRTTouchCardGroup group, KRTCard card)
    {
        if (card.myStack is not { } pile)
            return;
        int first = pile.type == KRTCardStack.StackType.WASTE ? pile.cards.Count - 1 : pile.GetCardIndex(card);
        for (int i = first; i < pile.cards.Count; i++)
            group.cards.Add(pile.cards[i]);
    }

    protected virtual KRTCard? GetCardHitByTouch(Vector3 world)
    {
        bool isFinger = Input.Pointer.Id != Input.Mouse.Id;
        cardsHitByTouch.Clear();
        foreach (KRTCard card in gameLogicBase?.deck?.myCards ?? [])
        {
            if (card.IsTouchable() && card.GetTouchRect(isFinger).Contains(world))
                cardsHitByTouch.Add(card);
        }
        SortCardHits(cardsHitByTouch);
        return GetCardHit(world, cardsHitByTouch);
    }

    /// <summary>Of the stacks that accept the dragged cards, the one they overlap most; null if there is none.</summary>
    protected static KRTCardStack? FindDropStack(KRTTouchCardGroup group)
    {
        foreach (KRTCardStackIntersection overlap in GetOverlappingCardStacksList(group))
        {
            if (overlap.cardStack.CanAdd(group))
                return overlap.cardStack;
        }
        return null;
    }

    /// <summary>The stacks under the dragged cards, except their source stack, with the largest overlap first.</summary>
    protected static List<KRTCardStackIntersection> GetOverlappingCardStacksList(KRTTouchCardGroup group)
    {
        Rect dragged = group.GetHitRect();
        return
        [
            .. AllStacks.Where(pile => pile != group.sourceStack)
                .Select(pile => new KRTCardStackIntersection(pile, pile.GetHitRect().Intersection(dragged).Area()))
                .Where(static overlap => overlap.area > 0)
                .OrderByDescending(static overlap => overlap.area),
        ];
    }

    /// <summary>Tweens the cards to a stack, keeping them in front until they have landed.</summary>
    protected static void MoveCardGroupToDestStack(KRTTouchCardGroup group, KRTCardStack destination)
    {
        KRTGameManagerBase manager = KRTGameManagerBase.instance;
        for (int i = 0; i < group.cards.Count; i++)
        {
            Transform card = group.cards[i].Transform;
            Vector3 target = GetDestPositionForCard(group, i, destination);
            KRTPositionTweener.GetPooledTween(
                card.LocalPosition, target with { Z = card.LocalPosition.Z }, card, argTweenInWorldSpace: false,
                manager.cardDragTweeningDuration, 0,
                manager.cardDragTweeningMethod, () => card.LocalPosition = card.LocalPosition with { Z = target.Z }).Start();
        }
        if (destination == group.sourceStack || !destination.CanAdd(group))
            return;
        group.sourceStack?.RemoveAlways(group);
        destination.AddAlways(group);
    }

    private static void SortCardHits(List<KRTCard> cards) =>
        cards.Sort(static (a, b) => a.Transform.Position.Z.CompareTo(b.Transform.Position.Z));

    private KRTTouchCardGroup? CreateCardGroupForCardTouched(Vector3 world, KRTCard card)
    {
        var group = new KRTTouchCardGroup();
        AddValidCardsToCardGroup(world, group, card);
        return group.cards.Count > 0 ? group : null;
    }

    // Cards that return to their source stack are still included in its count.
    private static Vector3 GetDestPositionForCard(KRTTouchCardGroup group, int index, KRTCardStack destination) =>
        destination.GetPositionForCardIndex(
            destination.cards.Count - (destination == group.sourceStack ? group.cards.Count : 0) + index);
}
