/*
 * Takes back the newest recorded move of the player's game or of an active replay, whichever
 * logicState selects. PerformUndo pops the undo stack, sends the cards back from destination to
 * source and reverses their turning, the score and the recycle bookkeeping, which UndoRecycle
 * handles. The undo is itself recorded as a move, and labels and auto-complete are refreshed only
 * after the state has changed.
 */
using KRT.Common;

namespace Wendrel;

public sealed partial class GameLogic
{
    /// <summary>Undoes the last move together with the card flip that it caused.</summary>
    public override void PerformUndo()
    {
        GameLogicState state = logicState;
        if (state.moveDataStack.Count == 0 || gameState == State.Dealing || !IsGameInProgress || gameWonPendingAnim ||
            isAutoCompleteRunning)
            return;
        if (multiplayerReplayer is { IsCountingDown: true })
            return;
        // Undo can be triggered in the middle of a drag, and could move the dragged cards to another stack.
        presenter.LetGoOfCards();
        LogEvent(AnalyticsServices.Flurry, "ToolbarUndo");
        state.undosUsed++;
        KRTMoveData move = state.moveDataStack.Pop();
        // A card flip is recorded as a move with equal stacks, above the move that caused it. With
        // 5→8 and then 5→5 on the stack, 5→5 turns the top card of stack 5 face down, and 5→8 is
        // popped next.
        if (move.fromStackIdx == move.toStackIdx)
        {
            if (move.fromStack?.GetTopCard() is { } turned)
                FlipCard(turned, KRTCard.Side.Back, !areAnimationsReduced);
            score?.AdjustScoreForFlippedTableauCard(true);
            if (!state.moveDataStack.TryPop(out move!))
                return;
        }
        KRTCardStack from = move.fromStack!, to = move.toStack!;
        bool wasRecycle = to == stock;
        // A recycle put the waste into the stock, so the whole present stock goes back, whatever
        // count was recorded.
        if (wasRecycle)
            move.numCards = stock.cards.Count;
        List<KRTCard> moved = MoveCardsBetweenStacks(
            to, from, move.numCards, isStockFlip: from == stock, isUndo: true, landed: null, reverseCardOrder: wasRecycle);
        if (from == stock)
        {
            FlipAllCards(moved, KRTCard.Side.Back, animate: false);
            UpdateStockSpotIcon(false);
        }
        else if (wasRecycle)
        {
            FlipAllCards(moved, KRTCard.Side.Front, animate: false);
            UndoRecycle(state);
        }
        RecordMoveMade(NewMove(to, from, move.numCards, isUndo: true));
        score?.AdjustScoreForMove(from.type, to.type, isUndo: true);
        score?.AdjustScoreForUndo();
        StepBackProgressionSound();
        Play(static sounds => sounds.undoSound);
        presenter.StopPlayButtonGlow();
        UpdateGameScoreLabel(true);
        UpdateGameMovesLabel(state.movesMade);
        CancelQuickPlayMove();
        RevalidateAutoComplete();
        // Called last: the hold-to-undo prompt that it may show pauses the gameplay timer, which the undo has started.
        base.PerformUndo();
    }

    private void UndoRecycle(GameLogicState state)
    {
        // Scored before the counter drops: undoing the second recycle passes 2, then leaves 1.
        score?.AdjustScoreForStockpileCycle(currDeal?.currDrawOption ?? default, state.timesThroughDeck, isUndo: true);
        if (state.timesThroughDeck > 0)
            state.timesThroughDeck--;
        UpdateStockSpotIcon(false);
        if (!state.detectedNoUsefulMoves)
            state.moveMadeOrFoundSinceLastRecycle = true;
    }
}
