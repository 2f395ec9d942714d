using KRT.Animations;
using KRT.Common;

namespace Wendrel;

// Card transfers and their animations. The stacks change at once; the tweens follow.
public sealed partial class GameLogic
{
    private const float STOCK_TO_WASTE_TRAVEL_TIME = 0.25f, TABLEAU_SCRUNCH_TIME = 0.25f, FLYING_CARD_Z = 5;

    private readonly List<KRTCard> cardsToMove = [];
    private readonly List<int> cardsToMoveOriginalIndex = [];

    /// <summary>
    /// Moves the top cards of one stack to another; the callback runs once for each card that lands. Returns the moved cards, in a list
    /// that is valid until the next transfer.
    /// </summary>
    public List<KRTCard> MoveCardsBetweenStacks(
        KRTCardStack from, KRTCardStack to, int count, bool isStockFlip, bool isUndo, Action? landed, bool reverseCardOrder)
    {
        cardsToMove.Clear();
        cardsToMoveOriginalIndex.Clear();
        int size = from.cards.Count, first = Math.Max(0, size - count);
        for (int i = first; i < size; i++)
        {
            int index = isStockFlip ? size - 1 - (i - first) : i;
            cardsToMove.Add(from.cards[index]);
            cardsToMoveOriginalIndex.Add(index);
        }
        for (int i = 0; i < cardsToMove.Count; i++)
        {
            KRTCard card = cardsToMove[reverseCardOrder ? cardsToMove.Count - 1 - i : i];
            from.RemoveAlways(card);
            to.AddAlways(card);
        }
        if (cardsToMove.Count == 0)
            landed?.Invoke();
        for (int i = 0; i < cardsToMove.Count; i++)
            AnimateCardMoveBetweenStacks(cardsToMove[i], cardsToMoveOriginalIndex[i], from, to, isUndo, landed);
        if (from == waste || to == waste)
            RepositionWasteCards();
        if (from.type == KRTCardStack.StackType.TABLEAU)
            AnimateTableauScrunching(from);
        if (to.type == KRTCardStack.StackType.TABLEAU)
            AnimateTableauScrunching(to, to.cards.Count - cardsToMove.Count - 1);
        return cardsToMove;
    }

    public void AnimateCardMoveBetweenStacks(
        KRTCard? card, int startingIndex, KRTCardStack origin, KRTCardStack target, bool isUndo, Action? landed)
    {
        if (card is null)
        {
            landed?.Invoke();
            return;
        }
        // Run the completion callbacks of the card's earlier tweens, so that nothing keeps waiting for them.
        card.CancelAllAnimations(tweenValueToEnd: false, callOnComplete: true);
        Vector3 place = target.GetPositionForCard(card);
        float z = FLYING_CARD_Z + origin.GetPositionForCardIndex(startingIndex).Z - origin.GetPositionForCardIndex(0).Z;
        KRTPositionTweener flight = KRTPositionTweener.GetPooledTween(
            card.Transform.LocalPosition with { Z = z }, place with { Z = z }, card.Transform, argTweenInWorldSpace: false,
            STOCK_TO_WASTE_TRAVEL_TIME, 0, KRTTweenerBase.TweenEasing.QuadOut);
        flight.onTweenCompleted += () =>
        {
            if (!IsGameBeingReplayed && !isUndo)
                PlayLandingEffects(card, origin, target, place);
            landed?.Invoke();
            // The card's index may have changed during the tween: a recycle reverses the stock.
            if (card.myStack == target)
                card.Transform.LocalPosition = card.Transform.LocalPosition with { Z = target.GetPositionForCard(card).Z };
        };
        flight.Start();
    }

    public void AnimateTableauScrunching(KRTCardStack pile) => AnimateTableauScrunching(pile, pile.cards.Count - 1);

    /// <summary>Tweens a tableau stack's cards to their new spacing after the stack has grown or shrunk.</summary>
    public void AnimateTableauScrunching(KRTCardStack pile, int lastIndex)
    {
        for (int i = 0; i <= lastIndex; i++)
            Glide(pile.cards[i], pile.GetPositionForCardIndex(i), TABLEAU_SCRUNCH_TIME, KRTTweenerBase.TweenEasing.IOSEaseInOut);
    }

    /// <summary>Tweens the waste's other cards to their new fan positions after cards were added or removed.</summary>
    public void RepositionWasteCards()
    {
        for (int i = 0; i < waste.cards.Count; i++)
        {
            if (!cardsToMove.Contains(waste.cards[i]))
                Glide(waste.cards[i], waste.GetPositionForCardIndex(i), STOCK_TO_WASTE_TRAVEL_TIME, KRTTweenerBase.TweenEasing.CubeOut);
        }
    }

    private static void Glide(KRTCard card, Vector3 place, float duration, KRTTweenerBase.TweenEasing easing)
    {
        // Compare with where the card will end up: it may already be moving away from this position.
        Vector3 end = card.GetLocalPositionAfterAnimationCompletes();
        if (end.X == place.X && end.Y == place.Y)
            return;
        StopMoving(card);
        Vector3 now = card.Transform.LocalPosition with { Z = place.Z };
        KRTPositionTweener.GetPooledTween(now, place, card.Transform, argTweenInWorldSpace: false, duration, 0, easing).Start();
    }

    // Removes only the position tweens, so that a running flip continues.
    private static void StopMoving(KRTCard card)
    {
        KRTTweenManager tweens = KRTTweenManager.instance;
        if (!tweens.HasTweenersForTarget(card.Transform))
            return;
        foreach (KRTTweenerBase tween in tweens.GetTweenersForTarget(card.Transform))
        {
            if (tween is KRTPositionTweener)
                tween.Remove(false);
        }
    }

    private void PlayLandingEffects(KRTCard card, KRTCardStack origin, KRTCardStack target, Vector3 place)
    {
        bool isHome = target.type == KRTCardStack.StackType.FOUNDATION;
        if (origin.type == KRTCardStack.StackType.FOUNDATION ||
            !(isHome || (isAutoCompleteRunning && target.type == KRTCardStack.StackType.TABLEAU)))
            return;
        AdvanceAndPlayProgressionSound();
        if (isHome && !areAnimationsReduced)
            playfield.PlaySuitEffect(card.suit, place);
    }
}
