using KRT.Timer;

namespace KRT.Common;

/// <summary>
/// Shows moves that the player may have missed: on request one after the other, and the first one by itself when nothing has happened
/// for a while. A game says which moves are useful and how they are shown.
/// </summary>
public abstract partial class KRTHintManager(KRTGameLogic gameLogic)
{
    /// <summary>Every press cancels hints, but not before the button under it had its say.</summary>
    private const int FRAMES_TO_CANCEL = 2;

    private KRTCountdownTimer? autoHintTimer;

    /// <summary>The frames left until a hint is cancelled; 0 for none.</summary>
    protected int cancelHintCountdown { get; set; }

    /// <summary>A hint was asked for and runs.</summary>
    protected bool hintsActive { get; set; }

    /// <summary>A hint came by itself and is shown.</summary>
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

    /// <summary>The player asks for a hint: every useful move is shown in turn.</summary>
    public virtual void PerformHints()
    {
        cancelHintCountdown = 0;
        if (hintsActive || !CanShowHints())
            return;
        ClearHints();
        onHintRequested.Trigger();
        numTimesHintsRequested++;
        hintsActive = true;
        // The show takes seconds, in which others search again.
        DoSingleHint([.. GetUsefulMovesList()], 0);
    }

    /// <summary>Shows a move, or ends the show behind the last one. An empty list is shown once, to say so.</summary>
    protected virtual void DoSingleHint(IReadOnlyList<KRTMoveData> moves, int index)
    {
        CleanupHintsObjects();
        if (!hintsActive || (index > 0 && index >= moves.Count))
            HintsFinished();
        else
            PerformSingleHint(moves, index);
    }

    /// <summary>Shows one move and goes on with <see cref="DoSingleHint"/> for the next index.</summary>
    protected abstract void PerformSingleHint(IReadOnlyList<KRTMoveData> moves, int index);

    protected virtual void HintsFinished() => CancelHints();

    /// <summary>Removes whatever is shown.</summary>
    public abstract void ClearHints();

    /// <summary>Ends a hint; the next one comes by itself after a while.</summary>
    public virtual void CancelHints() => ScheduleAutoHintsWithDelay(GetAutoHintDelay());

    public virtual void ScheduleCancelHints() => cancelHintCountdown = FRAMES_TO_CANCEL;

    /// <summary>Starts waiting for the player's next move anew.</summary>
    public void ScheduleAutoHints() => ScheduleAutoHintsWithDelay(GetAutoHintDelay());

    public void ScheduleAutoHintsWithDelay(float seconds)
    {
        if (!AreAutoHintsEnabled() || !CanShowHints())
            return;
        CleanupAutoHintTimer();
        autoHintTimer = KRTTimerManager.instance?.StartCountdownTimer(seconds, _ => OnAutoHintTimerFired());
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

    protected virtual bool AreAutoHintsEnabled() => KRTGameManagerBase.instance?.baseSettings?.isAutoHintsEnabled ?? false;

    protected abstract float GetAutoHintDelay();

    protected abstract bool CanShowAutoHints();

    protected abstract void PerformAutoHint(IReadOnlyList<KRTMoveData> moves);

    /// <summary>How far the light reaches beyond a card, as factors of its size.</summary>
    protected abstract Vector2 GetHintGlowScale();

    protected abstract Rect GetCardRect();

    /// <summary>The useful moves; the list is the same every time.</summary>
    public abstract List<KRTMoveData> GetUsefulMovesList();
}
