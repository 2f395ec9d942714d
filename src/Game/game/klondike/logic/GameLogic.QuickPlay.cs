using KRT.Common;
using KRT.Timer;

namespace Wendrel;

// Quick play: after a card has gone to a foundation, other cards that are safe to move follow automatically, faster and faster.
public sealed partial class GameLogic
{
    private const float QUICK_PLAY_INITIAL_DELAY = 0.25f, QUICK_PLAY_DELAY_DECREMENT = 0.05f, QUICK_PLAY_MINIMUM_DELAY = 0.15f;

    private readonly List<KRTCard> quickPlayCandidates = [];
    private KRTCountdownTimer? quickPlayDelayTimer;
    private float quickPlayDelay = QUICK_PLAY_INITIAL_DELAY;

    public void AttemptQuickPlayMove()
    {
        if (!CanQuickPlay())
        {
            EndQuickPlayChain();
            return;
        }
        if (quickPlayCandidates.Count == 0)
            GetQuickPlayCandidates(quickPlayCandidates);
        for (int i = 0; i < quickPlayCandidates.Count; i++)
        {
            KRTCard card = quickPlayCandidates[i];
            if (!AttemptQuickPlayMove(card))
                continue;
            quickPlayDelay = MathF.Max(quickPlayDelay - QUICK_PLAY_DELAY_DECREMENT, QUICK_PLAY_MINIMUM_DELAY);
            GetQuickPlayCandidates(quickPlayCandidates);
            quickPlayCandidates.Remove(card);
            if (card.myStack is { } pile && pile[pile.GetCardIndex(card) - 1] is { } below)
                quickPlayCandidates.Add(below);
            return;
        }
        EndQuickPlayChain();
    }

    /// <summary>Schedules the card's move to a foundation, if that is safe. Returns whether it was scheduled.</summary>
    public bool AttemptQuickPlayMove(KRTCard card)
    {
        if (!CanQuickPlay() || (card.myStack?.type == KRTCardStack.StackType.TABLEAU && presenter.IsTouching(card)) ||
            GetFoundationForQuickPlayMove(card) is not { } foundation)
            return false;
        quickPlayDelayTimer = KRTTimerManager.instance.StartCountdownTimer(quickPlayDelay, _ =>
        {
            quickPlayDelayTimer = null;
            // While the chain waits for a menu to close, the game can end there, or the setting be switched off.
            if (presenter.IsTouching(card) || card.myStack is not { } pile || !settings.quickPlayEnabled || !IsGameInProgress)
                quickPlayCandidates.Clear();
            // The player may be taking the foundation's top card away, or may put it back.
            else if (presenter.willAnyViewBeShowing || (foundation.GetTopCard() is { } top && presenter.IsTouching(top)))
                AttemptQuickPlayMove(card);
            else
                HandleMoveMade(NewMove(pile, foundation, 1));
        });
        return true;
    }

    public void GetQuickPlayCandidates(List<KRTCard> candidates)
    {
        candidates.Clear();
        if (waste.GetTopCard() is { } card)
            candidates.Add(card);
        foreach (WenTableauStack tableau in tableaus)
        {
            if (tableau.GetTopCard() is { } top)
                candidates.Add(top);
        }
    }

    /// <summary>
    /// The foundation that a card can safely go to, or null. From the three up, both foundations of the other colour must be at most two
    /// ranks below the card.
    /// </summary>
    public WenFoundationStack? GetFoundationForQuickPlayMove(KRTCard card)
    {
        if (card.rank == KRTCard.Rank.Ace)
            return Array.Find(foundations, static foundation => foundation.IsEmpty);
        WenFoundationStack? target = null;
        int highEnough = 0;
        foreach (WenFoundationStack foundation in foundations)
        {
            if (foundation.GetTopCard() is not { } top)
                continue;
            if (top.suit == card.suit)
            {
                if (!foundation.CanAdd(card))
                    return null;
                if (card.rank == KRTCard.Rank.Two)
                    return foundation;
                target = foundation;
            }
            else if (top.suitColor != card.suitColor && top.rank >= card.rank - 2)
            {
                highEnough++;
            }
        }
        return highEnough == 2 ? target : null;
    }

    public void CancelQuickPlayMove()
    {
        if (quickPlayDelayTimer is null)
            return;
        StopTimer(ref quickPlayDelayTimer);
        EndQuickPlayChain();
    }

    private bool CanQuickPlay() => !isAutoCompleteRunning && quickPlayDelayTimer is null && !IsGameBeingReplayed && hasStacks;

    private void EndQuickPlayChain()
    {
        quickPlayDelay = QUICK_PLAY_INITIAL_DELAY;
        quickPlayCandidates.Clear();
    }
}
