using KRT.Timer;

namespace KRT.Common;

/// <summary>
/// The hint manager shows moves that the player may have missed: all of them in turn on request, and the first one as an auto hint when the
/// player is idle. A subclass decides which moves are useful and how they are shown.
/// </summary>
public abstract partial class KRTHintManager(KRTGameLogic gameLogic)
{
    /// <summary>Every press cancels hints, but only after a button under the pointer has handled the press.</summary>
    private const int FRAMES_TO_CANCEL = 2;

    private KRTCountdownTimer? autoHintTimer;

    /// <summary>The frames left until hints are cancelled; 0 if no cancellation is scheduled.</summary>
    protected int cancelHintCountdown { get; set; }

    /// <summary>Whether hints that the player requested are being shown.</summary>
    protected bool hintsActive { get; set; }

    /// <summary>Whether an auto hint is being shown.</summary>
    protected bool autoHintsActive { get; set; }

    public int numTimesHintsRequested { get; set; }

    public KRTEvent onHintRequested { get; set; } = new();

    public KRTEvent onAutoHintTriggered { get; set; } = new();

    public int numUsefulMoves => GetUsefulMovesList().Count;

    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        if (cancelHintCountdown > 0 && --cancelHintCountdown == 0)
            CancelHints();
    }

    public abstract void DoFirstUpdate();

    public virtual bool ShowingHints() => hintsActive || autoHintsActive;

    public virtual bool CanShowHints() => gameLogic is
    {
        gameState: KRTGameLogic.State.Normal, IsGameInProgress: true, IsGameBeingReplayed: false, isAutoCompleteRunning: false,
        multiplayerReplayer: not { IsCountingDown: true },
    };

    /// <summary>Shows every useful move in turn, at the player's request.</summary>
    public virtual void PerformHints()
    {
        cancelHintCountdown = 0;
        if (hintsActive || !CanShowHints())
            return;
        ClearHints();
        onHintRequested.Trigger();
        numTimesHintsRequested++;
        hintsActive = true;
        // Copy the list: showing the hints takes seconds, and other searches reuse it meanwhile.
        DoSingleHint([.. GetUsefulMovesList()], 0);
    }

    /// <summary>
    /// Shows the move at the index, or finishes after the last one. An empty list is passed on once, to report that there are no moves.
    /// </summary>
    protected virtual void DoSingleHint(IReadOnlyList<KRTMoveData> moves, int index)
    {
        CleanupHintsObjects();
        if (!hintsActive || (index > 0 && index >= moves.Count))
            HintsFinished();
        else
            PerformSingleHint(moves, index);
    }

    /// <summary>Shows one move, then calls <see cref="DoSingleHint"/> with the next index.</summary>
    protected abstract void PerformSingleHint(IReadOnlyList<KRTMoveData> moves, int index);

    protected virtual void HintsFinished() => CancelHints();

    /// <summary>Removes any hint that is being shown.</summary>
    public abstract void ClearHints();

    /// <summary>Ends the current hint and schedules the next auto hint.</summary>
    public virtual void CancelHints() => ScheduleAutoHintsWithDelay(GetAutoHintDelay());

    public virtual void ScheduleCancelHints() => cancelHintCountdown = FRAMES_TO_CANCEL;

    /// <summary>Restarts the auto hint timer.</summary>
    public void ScheduleAutoHints() => ScheduleAutoHintsWithDelay(GetAutoHintDelay());

    public void ScheduleAutoHintsWithDelay(float seconds)
    {
        if (!AreAutoHintsEnabled() || !CanShowHints())
            return;
        CleanupAutoHintTimer();
        autoHintTimer = KRTTimerManager.instance.StartCountdownTimer(seconds, _ => OnAutoHintTimerFired());
    }

    protected void CleanupAutoHintTimer()
    {
        autoHintTimer?.Stop();
        autoHintTimer = null;
    }

    private void OnAutoHintTimerFired()
    {
        CleanupAutoHintTimer();
        if (!CanShowAutoHints())
            return;
        PerformAutoHint(GetUsefulMovesList());
        onAutoHintTriggered.Trigger();
    }

    protected abstract bool AreAutoHintsEnabled();

    protected abstract float GetAutoHintDelay();

    protected abstract bool CanShowAutoHints();

    protected abstract void PerformAutoHint(IReadOnlyList<KRTMoveData> moves);

    /// <summary>The size of the hint glow, as factors of the card's size.</summary>
    protected abstract Vector2 GetHintGlowScale();

    protected abstract Rect GetCardRect();

    /// <summary>The useful moves. Every call reuses the same list instance.</summary>
    public abstract List<KRTMoveData> GetUsefulMovesList();
}
