using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The deal replayer deals a deal again and plays its solution move by move, at a speed the player chooses. The game logic starts and
/// updates it; while it is active, the game on the table is not the player's own.
/// </summary>
public class KRTDealReplayer(KRTGameLogic gameLogic)
{
    public enum ReplayState { Stopped, WaitingForDeal, WaitingForTimer, WaitingForMove, WaitingToEnd }

    public enum ReplaySpeed { Normal = 1, Double, Triple }

    /// <summary>Seconds between two moves, by speed.</summary>
    private static readonly float[] REPLAY_WAIT_TIME = [1, 0.5f, 0.25f];

    private List<KRTMoveData> replayMoves = [];
    private Action<bool>? onReplayCompleteCB;
    private bool isPaused;
    private int moveIndex;
    private float waitTime;

    /// <summary>Parameters of the analytics event that is logged when a replay starts.</summary>
    public Dictionary<string, string> analyticsEventArgs { get; } = [];

    public KRTDealBase? dealBeingReplayed { get; private set; }

    public ReplayState currentState { get; private set; }

    public ReplaySpeed currentSpeed { get; private set; } = ReplaySpeed.Double;

    public bool IsActive => currentState != ReplayState.Stopped;

    public bool IsReplayingMoves => currentState is ReplayState.WaitingForTimer or ReplayState.WaitingForMove;

    public bool IsDoneReplayingMoves => currentState == ReplayState.WaitingToEnd;

    public virtual void DoFirstUpdate() { }

    /// <summary>Starts the replay. The callback's argument is true if the player stopped it.</summary>
    public void ReplaySolution(KRTDealBase deal, Action<bool> onComplete, ReplaySpeed startingSpeed)
    {
        ResetReplayer();
        isPaused = false;
        onReplayCompleteCB = onComplete;
        dealBeingReplayed = deal;
        currentSpeed = startingSpeed;
        gameLogic.presenter.ShowReplayControls(ConfigureControls);
        analyticsEventArgs["dealType"] = deal.type == KRTDealBase.Type.Daily ? "daily" : "winning";
        gameLogic.presenter.LogEvent(AnalyticsServices.FlurryAndTD, "SMHTW", analyticsEventArgs);
        currentState = ReplayState.WaitingForDeal;
        gameLogic.DealGame(deal, isReplay: true);
        gameLogic.ShowSpecialEventPlayfieldUI(false);
        gameLogic.presenter.ShowReplayTable();
        replayMoves = deal.GetSolutionMoves();
    }

    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        if (isPaused)
            return;
        if (currentState == ReplayState.WaitingForDeal)
        {
            if (gameLogic.gameState == KRTGameLogic.State.Normal)
                ResetForNextMove();
        }
        else if (currentState == ReplayState.WaitingForTimer)
        {
            waitTime += timeVals.deltaGameTime;
            if (waitTime >= REPLAY_WAIT_TIME[(int)currentSpeed - 1])
                PerformNextMove();
        }
    }

    public virtual void PerformNextMove()
    {
        if (moveIndex >= replayMoves.Count)
            return;
        currentState = ReplayState.WaitingForMove;
        gameLogic.HandleMoveMade(replayMoves[moveIndex++], OnMovePerformed);
    }

    /// <summary>
    /// Called when a move's cards have landed: once per card, and also when the cards are snapped into place at the end of the replay. Only
    /// the first call counts.
    /// </summary>
    public virtual void OnMovePerformed()
    {
        if (currentState != ReplayState.WaitingForMove)
            return;
        if (moveIndex >= replayMoves.Count)
            OnReplayComplete(false);
        else
            ResetForNextMove();
    }

    public void ResetForNextMove()
    {
        waitTime = 0;
        currentState = ReplayState.WaitingForTimer;
    }

    /// <summary>Pauses the replay; if it is already paused, plays a single move.</summary>
    public virtual void PauseReplay()
    {
        if (!isPaused)
            isPaused = true;
        else if (currentState == ReplayState.WaitingForTimer)
            PerformNextMove();
    }

    public void StopReplay()
    {
        if (!IsActive || IsDoneReplayingMoves)
            return;
        isPaused = true;
        OnReplayComplete(true);
    }

    public void ResumeReplay() => isPaused = false;

    public void ResumeAtSpeed(ReplaySpeed speed)
    {
        isPaused = false;
        currentSpeed = speed;
    }

    public void ResumeAtNormalSpeed() => ResumeAtSpeed(ReplaySpeed.Normal);

    public void ResumeAtDoubleSpeed() => ResumeAtSpeed(ReplaySpeed.Double);

    public void ResumeAtTripleSpeed() => ResumeAtSpeed(ReplaySpeed.Triple);

    /// <summary>Continues after the current move's cards were snapped into place without animation.</summary>
    public void SkipToNextMove() => OnMovePerformed();

    /// <summary>Ends the replay at once, without calling the completion callback.</summary>
    public void AbortReplay()
    {
        ResetReplayer();
        gameLogic.presenter.HideReplayControls();
    }

    public void EndReplay() => ResetReplayer();

    public void ResetReplayer()
    {
        dealBeingReplayed = null;
        replayMoves = [];
        onReplayCompleteCB = null;
        moveIndex = 0;
        waitTime = 0;
        currentState = ReplayState.Stopped;
        currentSpeed = ReplaySpeed.Double;
    }

    private void OnReplayComplete(bool wasStopped)
    {
        currentState = ReplayState.WaitingToEnd;
        gameLogic.presenter.HideReplayControls();
        onReplayCompleteCB?.Invoke(wasStopped);
    }

    private void ConfigureControls(KRTReplayController controls)
    {
        controls.SetButtonAction(KRTReplayElements.ButtonType.Stop, StopReplay);
        controls.SetButtonAction(KRTReplayElements.ButtonType.Pause, PauseReplay);
        controls.SetButtonAction(KRTReplayElements.ButtonType.Play, ResumeAtNormalSpeed);
        controls.SetButtonAction(KRTReplayElements.ButtonType.DoubleSpeed, ResumeAtDoubleSpeed);
        controls.SetButtonAction(KRTReplayElements.ButtonType.TripleSpeed, ResumeAtTripleSpeed);
        controls.SelectButton(KRTReplayElements.ReplaySpeedToButtonType(currentSpeed));
    }
}
