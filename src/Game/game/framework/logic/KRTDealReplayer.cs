using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Deals a deal again and plays its solution, move by move, at a pace the player chooses. The game logic starts and steps
/// it; while it is active, the game on the table is not the player's own.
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

    /// <summary>Added to the start event.</summary>
    public Dictionary<string, string> analyticsEventArgs { get; } = [];

    public KRTDealBase? dealBeingReplayed { get; private set; }

    public ReplayState currentState { get; private set; }

    public ReplaySpeed currentSpeed { get; private set; } = ReplaySpeed.Double;

    public bool IsActive => currentState != ReplayState.Stopped;

    public bool IsReplayingMoves => currentState is ReplayState.WaitingForTimer or ReplayState.WaitingForMove;

    public bool IsDoneReplayingMoves => currentState == ReplayState.WaitingToEnd;

    public virtual void DoFirstUpdate() { }

    /// <summary>The callback hears whether the player stopped the replay.</summary>
    public void ReplaySolution(KRTDealBase deal, Action<bool> onComplete, ReplaySpeed startingSpeed)
    {
        ResetReplayer();
        isPaused = false;
        onReplayCompleteCB = onComplete;
        dealBeingReplayed = deal;
        currentSpeed = startingSpeed;
        ShowControls();
        analyticsEventArgs["dealType"] = deal.type == KRTDealBase.Type.Daily ? "daily" : "winning";
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "SMHTW", analyticsEventArgs);
        currentState = ReplayState.WaitingForDeal;
        gameLogic.DealGame(deal, isReplay: true);
        gameLogic.ShowSpecialEventPlayfieldUI(false);
        KRTUIManager.instance?.ShowHUD(false);
        KRTUIManager.instance?.FadeTableauBackgrounds(true);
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
    /// A move's cards have landed. It is heard once a card, and also when cards are put in place because the replay ends:
    /// only the first word counts.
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

    /// <summary>Pauses; pressed again it plays a single move.</summary>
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

    /// <summary>The cards were put in place without their flight.</summary>
    public void SkipToNextMove() => OnMovePerformed();

    /// <summary>Ends at once, and tells nobody.</summary>
    public void AbortReplay()
    {
        ResetReplayer();
        KRTUIManager.instance?.HideReplayControls();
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
        KRTUIManager.instance?.HideReplayControls();
        onReplayCompleteCB?.Invoke(wasStopped);
    }

    private void ShowControls()
    {
        if (KRTUIManager.instance?.ShowReplayControls() is not { } controls)
            return;
        controls.SetButtonAction(KRTReplayElements.ButtonType.Stop, StopReplay);
        controls.SetButtonAction(KRTReplayElements.ButtonType.Pause, PauseReplay);
        controls.SetButtonAction(KRTReplayElements.ButtonType.Play, ResumeAtNormalSpeed);
        controls.SetButtonAction(KRTReplayElements.ButtonType.DoubleSpeed, ResumeAtDoubleSpeed);
        controls.SetButtonAction(KRTReplayElements.ButtonType.TripleSpeed, ResumeAtTripleSpeed);
        controls.SelectButton(KRTReplayElements.ReplaySpeedToButtonType(currentSpeed));
    }
}
