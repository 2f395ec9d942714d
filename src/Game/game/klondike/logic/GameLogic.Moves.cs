/*
 * Takes a move through two stages: RecordMoveMade updates the counting state and hints, and
 * PerformMoveMade transfers the cards and then runs one of three finishers, for a stock deal, a
 * recycle or any other move. A new move must be recorded before its cards are transferred, because
 * the test for uncounted moves looks at the piles. A win is detected right after the transfer, but
 * OnGameWon waits for the cards to land. Flags in logicState last for a whole pass through the
 * stock and show whether that pass offered anything useful. Refused moves go to
 * OnMoveCannotBePerformed instead.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// Records and performs a legal move: transfers the cards, scores, flips an uncovered card and starts what follows from the move.
public sealed partial class GameLogic
{
    private const float OUT_OF_MOVES_CHECK_DELAY = 3, FRAME_LIMIT_CARD_PARTICLE_TIME = 1.75f, MIN_TIME_BETWEEN_RED_X_MESSAGES = 2;

    /// <summary>The gameplay time at which the red X appeared on the stock.</summary>
    private float timeAtRedXReveal = -1;
    private bool redXMessageEverSeen;

    /// <summary>True while all cards are on the foundations but the last one is still moving.</summary>
    public bool gameWonPendingAnim { get; private set; }

    public override bool IsWaitingOnAnimationForGameWon() => gameWonPendingAnim;

    public override void RecordMoveMade(KRTMoveData move, bool countAsMove)
    {
        countAsMove &= !IsMoveAestheticOnly(move);
        base.RecordMoveMade(move, countAsMove);
        GameLogicState state = logicState;
        if (countAsMove)
        {
            // A stock draw is only noted, as turning cards is not progress in itself. Other
            // forward moves reset the detection at once. An undo does so only if nothing useful
            // was made or found since the last recycle and the table now offers a move; the move
            // search runs just in that case.
            if (move.fromStackIdx == STOCK_STACK_INDEX)
                state.stockDrawnFrom = true;
            else if (!move.isUndo || (!state.moveMadeOrFoundSinceLastRecycle && HasUsefulCardMove()))
                state.ResetNoUsefulMoves();
        }
        UpdateUndoButtonInteraction();
        // Dealing from the stock leaves tutorial hints standing, while other moves and undos clear
        // them too.
        bool isStockDeal = move.fromStackIdx == STOCK_STACK_INDEX && !move.isUndo;
        hintManager.ClearHints(forceClearAutomatic: true, forceClearTutorial: !isStockDeal);
        hintManager.ScheduleAutoHints();
    }

    /// <summary>
    /// Whether a move only rearranges the table: a whole tableau stack to an empty one, an ace to another foundation, or a recycle. Such
    /// moves can be undone but are not counted. Call it before a move's cards are transferred, but after those of an undo.
    /// </summary>
    public static bool IsMoveAestheticOnly(KRTMoveData move)
    {
        // An undo carries its piles in reverse, so swapping them restores the original direction.
        // After the undo's transfer both piles look as they did before the move, and the same
        // tests apply.
        KRTCardStack? from = move.isUndo ? move.toStack : move.fromStack, to = move.isUndo ? move.fromStack : move.toStack;
        if (from is null || to is null)
            return false;
        // Moving all 5 cards of a tableau stack to an empty one gives 5 == 5 and is not counted.
        // Moving 4 of the 5 uncovers a card and is.
        return (from.type, to.type) switch
        {
            (KRTCardStack.StackType.TABLEAU, KRTCardStack.StackType.TABLEAU) => to.IsEmpty && from.cards.Count == move.numCards,
            (KRTCardStack.StackType.WASTE, KRTCardStack.StackType.STOCK) => true,
            (KRTCardStack.StackType.FOUNDATION, KRTCardStack.StackType.FOUNDATION) => move.numCards == 1,
            _ => false,
        };
    }

    public override void PerformMoveMade(KRTMoveData move, OnMoveAttempted? callback)
    {
        base.PerformMoveMade(move, callback);
        CancelQuickPlayMove();
        // Both piles must be set on a move that gets this far; a null would fail in the next
        // statement.
        KRTCardStack from = move.fromStack!, to = move.toStack!;
        score?.AdjustScoreForMove(from.type, to.type, isUndo: false);
        // The lambda reads this variable when the cards land: a winning move adds to it after the tweens have started.
        OnMoveAttempted? landed = callback;
        List<KRTCard> moved = MoveCardsBetweenStacks(from, to, move.numCards, isStockFlip: from == stock, isUndo: false, () =>
        {
            landed?.Invoke();
            if (multiplayerReplayer is
                { currentMatchState: KRTMultiplayerGhostMatchReplayer.MultiplayerMatchState.MatchEndedWaitingForAnimations } matchReplayer)
                matchReplayer.StartEndGameAnimations();
        }, reverseCardOrder: false);
        // The piles already hold their new cards although the animation is still running, so the
        // win shows here. OnGameWon is added behind the caller's callback and runs after it on
        // landing, or alone if the callback is null.
        if (HasGameBeenWon() && !IsSpecialGameDealt)
        {
            gameWonPendingAnim = true;
            presenter.AllowButtons(false);
            landed += OnGameWon;
        }
        if (from == stock)
            FinishStockDeal(moved);
        else if (to == stock)
            FinishRecycle();
        else
            FinishCardMove(from);
        // This follows the finishers so that a newly uncovered card is already face up when quick
        // play looks for its next move.
        if (to.type == KRTCardStack.StackType.FOUNDATION && settings.quickPlayEnabled)
            AttemptQuickPlayMove();
        UpdateGameScoreLabel(true);
        UpdateGameMovesLabel(logicState.movesMade);
        ScheduleOutOfMovesCheck(OUT_OF_MOVES_CHECK_DELAY);
        presenter.KeepFullFrameRate(FRAME_LIMIT_CARD_PARTICLE_TIME);
    }

    public override void OnMoveCannotBePerformed(KRTMoveData move, OnMoveAttempted? callback)
    {
        base.OnMoveCannotBePerformed(move, callback);
        // A refused recycle never shakes cards. It shows the Vegas message if there were cards to
        // recycle and nothing otherwise; the callback runs in all cases.
        if (move.toStackIdx != STOCK_STACK_INDEX)
            ShakeCards(move.fromStack, move.numCards);
        else if (move.numCards > 0 && currDeal is { scoringOption: ScoringOption.Vegas })
            ShowVegasLimitMessage();
        callback?.Invoke();
    }

    public override void ShakeCard(KRTCard card, bool playSound)
    {
        if (areAnimationsReduced)
            StartGameplayTimerIfNeeded();
        else
            base.ShakeCard(card, playSound);
    }

    public void ShakeCards(KRTCardStack? pile, int count)
    {
        if (pile is null || pile.IsEmpty)
            return;
        // With 6 cards and a count of 3, the cards at indexes 3 to 5 shake, and the first of them
        // carries the sound. A count of 0 or 8 does not fit, so the top card alone shakes.
        int first = pile.cards.Count >= count && count > 0 ? pile.cards.Count - count : pile.cards.Count - 1;
        for (int i = first; i < pile.cards.Count; i++)
            ShakeCard(pile.cards[i], i == first);
    }

    public override void StartGameplayTimerIfNeeded()
    {
        base.StartGameplayTimerIfNeeded();
        KRTPerformanceReporter.instance.Resume(0);
    }

    // An uncovered tableau card flips automatically. The flip gets its own move record, so that one undo takes back both.
    private void FinishCardMove(KRTCardStack from)
    {
        if (from.type == KRTCardStack.StackType.TABLEAU && from.GetTopCard() is { sideShown: KRTCard.Side.Back } card)
        {
            FlipCard(card, KRTCard.Side.Front, !areAnimationsReduced);
            // Source and destination are the same pile because the card turns over without leaving
            // it.
            KRTMoveData turn = NewMove(from, from, 1);
            logicState.moveDataStack.Push(turn);
            logicState.totalMovesDataStack.Push(turn);
            score?.AdjustScoreForFlippedTableauCard(false);
        }
        PlayCardMoveSound();
    }

    private void FinishStockDeal(List<KRTCard> dealt)
    {
        FlipAllCards(dealt, KRTCard.Side.Front, animate: false);
        if (UpdateStockSpotIcon(false))
            timeAtRedXReveal = gameplayTime;
        // Once the flag is set, the search is skipped for the rest of the pass. A useful move that
        // is merely available counts as much as one that was made.
        if (!logicState.moveMadeOrFoundSinceLastRecycle && HasUsefulCardMove())
            logicState.moveMadeOrFoundSinceLastRecycle = true;
        PlayStockFlipSoundInOrder();
    }

    private void FinishRecycle()
    {
        FlipAllCards(stock.cards, KRTCard.Side.Back, animate: false);
        // The waste's cards arrive with the last drawn on top. If 1, 2, 3 were drawn in that
        // order, 3 is on top; reversing puts 1 there, so the next pass repeats the same order.
        stock.cards.Reverse();
        stock.SetMaxCardsVisible();
        GameLogicState state = logicState;
        // Incremented before scoring, so the count passed on includes this recycle.
        state.timesThroughDeck++;
        score?.AdjustScoreForStockpileCycle(currDeal?.currDrawOption ?? default, state.timesThroughDeck, isUndo: false);
        PlayStockFlipSoundInOrder();
        // A pass with a useful move clears the flag, and the next pass must earn it again. A pass
        // without one marks the game as having no useful moves.
        if (state.moveMadeOrFoundSinceLastRecycle)
            state.moveMadeOrFoundSinceLastRecycle = false;
        else
            state.detectedNoUsefulMoves = true;
    }

    private bool HasUsefulCardMove() => hintManager.GetUsefulMovesList(false).Count > 0;

    private void UpdateUndoButtonInteraction() => presenter.AllowButton(
        KRTToolbarButtons.Undo, !isAutoCompleteRunning && IsGameInProgress && logicState.moveDataStack.Count > 0);

    private void ShowVegasLimitMessage()
    {
        // The first message appears without delay. Later ones are held back for 2 seconds measured
        // from the red X, not from the previous message: with the X at 100, a try at 101 is
        // ignored and one at 102 is answered.
        if (redXMessageEverSeen && gameplayTime - timeAtRedXReveal < MIN_TIME_BETWEEN_RED_X_MESSAGES)
            return;
        redXMessageEverSeen = true;
        // The timer stands still while the box is open, and its OK button starts it again.
        PauseGameplayTimerIfNeeded();
        presenter.ShowMessageBox(box => box
            .SetTitle(KRTLocalization.Get(LocKey.Game.VEGAS_SCORING))
            .SetMainText(KRTLocalization.Get(LocKey.Game.VEGAS_LIMIT_ERROR))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), StartGameplayTimerIfNeeded, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }
}
