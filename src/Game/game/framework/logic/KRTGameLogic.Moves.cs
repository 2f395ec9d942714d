using KRT.Audio;
using KRT.Loading;

namespace KRT.Common;

// Moves: each one is validated, recorded, then performed.
public abstract partial class KRTGameLogic
{
    private const float TOUCH_CARD_Z = 3, CARDS_Z_ORDER_OFFSET = 0.1f, FULL_RATE_AFTER_TOUCH = 1;

    /// <summary>Runs when a move's cards have landed, or at once when it was refused.</summary>
    public delegate void OnMoveAttempted();

    public void HandleMoveMade(KRTMoveData move) => HandleMoveMade(move, null, countAsMove: true);

    public virtual void HandleMoveMade(KRTMoveData move, OnMoveAttempted? callback) => HandleMoveMade(move, callback, countAsMove: true);

    /// <summary>The entry point of every move, whether the player or the program makes it.</summary>
    public virtual void HandleMoveMade(KRTMoveData move, OnMoveAttempted? callback, bool countAsMove)
    {
        if (!CanMoveBeMade(move))
        {
            OnMoveCannotBePerformed(move, callback);
            return;
        }
        RecordMoveMade(move, countAsMove);
        PerformMoveMade(move, callback);
        hooks.MoveMade();
        PrecacheAutoCompleteImage();
        AttemptToShowAutoCompletePopUp();
    }

    public abstract bool CanMoveBeMade(KRTMoveData move);

    public void RecordMoveMade(KRTMoveData move) => RecordMoveMade(move, countAsMove: true);

    public virtual void RecordMoveMade(KRTMoveData move, bool countAsMove)
    {
        KRTGameLogicState state = logicStateBase;
        if (countAsMove)
        {
            state.movesMade++;
            if (state.movesMade == 1 && currDealBase is { } deal)
                hooks.FirstMoveCounted(deal);
        }
        StartGameplayTimerIfNeeded();
        if (!IsGameBeingReplayed)
            RecordMoveMadeAnalytics(move, countAsMove);
        if (!move.isUndo)
            state.moveDataStack.Push(move);
        state.totalMovesDataStack.Push(move);
        if (!IsSpecialGameDealt)
            presenter.NoteUnsavedMove();
        multiplayerReplayer?.HandlePlayerMove(move);
        moveBeingRecorded = move;
        hooks.MoveRecorded();
        moveBeingRecorded = null;
    }

    public virtual void RecordMoveMadeAnalytics(KRTMoveData move, bool countAsMove)
    {
        if (countAsMove && logicStateBase.movesMade == 1)
            LogEvent(AnalyticsServices.FlurryAndTD, "Game first move");
    }

    /// <summary>Moves the cards. The callback runs when they have landed.</summary>
    public virtual void PerformMoveMade(KRTMoveData move, OnMoveAttempted? callback)
    {
        if (!holdUndoPromptedThisSession && !move.isUndo)
            numIndividualUndosPerformInRow = 0;
    }

    public virtual void OnMoveCannotBePerformed(KRTMoveData move, OnMoveAttempted? callback) { }

    /// <summary>Called when the player asks for a hint.</summary>
    public virtual void PerformHints()
    {
        if (multiplayerReplayer is { IsCountingDown: true })
            return;
        logicStateBase.hintsUsed++;
        hintManagerBase?.PerformHints();
    }

    /// <summary>The last move or undo in the player's game; null if there is none.</summary>
    public KRTMoveData? GetLastMoveMadeData() => playerLogicStateBase.totalMovesDataStack.TryPeek(out KRTMoveData? move) ? move : null;

    /// <summary>
    /// Set while the features are notified of a new move. The move's cards are still on their source stack, but those of an undo have
    /// already moved back.
    /// </summary>
    public KRTMoveData? moveBeingRecorded { get; private set; }

    public KRTGameLogicState GetLogicStateForGoal() => playerLogicStateBase;

    /// <summary>Shakes a card as feedback for an invalid move.</summary>
    public virtual void ShakeCard(KRTCard card, bool playSound)
    {
        StartGameplayTimerIfNeeded();
        if (card.IsAnimatingFlip() && card.myStack?.type != KRTCardStack.StackType.WASTE)
            return;
        card.DoInvalidMoveShake(bringCardToFrontOnInvalidMoveShake);
        if (playSound)
            presenter.Play<KRTCoreAudioHooks>(static sounds => sounds.errorSound);
    }

    /// <summary>Brings a touched group in front of everything else, with its bottom card furthest back.</summary>
    public virtual void BringCardGroupToFront(KRTTouchCardGroup group)
    {
        for (int i = 0; i < group.cards.Count; i++)
        {
            Transform card = group.cards[i].Transform;
            card.LocalPosition = card.LocalPosition with { Z = TOUCH_CARD_Z - CARDS_Z_ORDER_OFFSET * i };
        }
    }

    public virtual void OnTouch(Vector3 worldPosition) => presenter.KeepFullFrameRate(FULL_RATE_AFTER_TOUCH);

    public virtual void OnTouchStarted(Vector3 worldPosition)
    {
        AdvancePuzzlePieceAwardSequence(false);
        CancelWinningAnimations();
        hintManagerBase?.ScheduleCancelHints();
        uiManager.toastManager?.DismissCurrentToast(false);
        presenter.KeepFullFrameRate(FULL_RATE_AFTER_TOUCH);
    }

    public virtual void OnTouchEnded(Vector3 worldPosition) => presenter.KeepFullFrameRate(FULL_RATE_AFTER_TOUCH);

    public virtual bool CanCardsBeTouchedRightNow() =>
        gameState == State.Normal && IsGameInProgress && !IsWaitingOnAnimationForGameWon() && !IsGameBeingReplayed &&
        (multiplayerReplayer?.CanCardsBeTouchedRightNow() ?? true) && !isAutoCompleteRunning && !IsTableCovered;

    private bool IsTableCovered => KRTLoadingScreenController.isCoveringGame || presenter.isViewDisplayed || presenter.isLoading;
}
