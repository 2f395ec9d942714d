using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Plays a series of multiplayer matches (races, to the player) against ghost matches: the clock, the opponent's moves and the end of each
/// match.
/// </summary>
public abstract class KRTMultiplayerGhostMatchReplayer
{
    public enum MultiplayerMatchState
    {
        WaitingForMatchStart, WaitingForMatchDeal, PlayingMatch, MatchEnded, MatchEndedWaitingForAnimations,
    }

    public delegate void OnMPMatchEnded();

    public delegate void OnMPEnded();

    /// <summary>The shortest wait before an opponent's move.</summary>
    public const float MIN_MOVE_DURATION = 0.1f;

    /// <summary>Shown in the results for a side that has no time.</summary>
    public const string EMPTY_RESULT_STRING = "---";

    private const float QUICK_VICTORY_TIME_LIMIT = 5;

    private OnMPMatchEnded? onMatchEnded;
    private OnMPEnded? onMultiplayerEnded;
    private float currentOpponentMoveTimer;

    public MultiplayerMatchState currentMatchState { get; protected set; }

    public KRTMultiplayerGhostMatch? ghostMatch { get; private set; }

    /// <summary>The elapsed time of this match in seconds.</summary>
    public float matchTime { get; private set; }

    /// <summary>The index of the opponent's next move, which is also the number of moves made.</summary>
    public int currentOpponentMoveIndex { get; private set; }

    /// <summary>During the countdown, the game that the match will replace is still on the table, hidden.</summary>
    public bool IsCountingDown => currentMatchState == MultiplayerMatchState.WaitingForMatchStart;

    /// <summary>True from the match's deal to its end, while moves score points.</summary>
    protected bool IsMatchRunning => currentMatchState is MultiplayerMatchState.WaitingForMatchDeal or MultiplayerMatchState.PlayingMatch;

    protected KRTGameLogic gameLogic { get; private set; } = null!;

    protected KRTMultiplayerGhostMatches ghostMatches { get; private set; } = new();

    protected KRTWinningSequenceQueue endGameSequences { get; } = new();

    /// <summary>The victory banner of a won match, until the winning animation after it has ended.</summary>
    protected KRTIWinningSequence? victorySequenceInstance { get; set; }

    /// <param name="argGameLogic">Deals and plays the player's side.</param>
    /// <param name="argMatches">The ghost matches, in playing order.</param>
    /// <param name="argOnMatchEnded">Called at the end of each match.</param>
    /// <param name="argOnEnded">Called when the player leaves multiplayer.</param>
    public virtual void InitializeReplayer(
        KRTGameLogic argGameLogic, KRTMultiplayerGhostMatches argMatches, OnMPMatchEnded argOnMatchEnded, OnMPEnded argOnEnded)
    {
        (gameLogic, ghostMatches, onMatchEnded, onMultiplayerEnded) = (argGameLogic, argMatches, argOnMatchEnded, argOnEnded);
        gameLogic.winningAnimations?.ClearCachedAnimation();
    }

    public virtual void DealNextMatch()
    {
        if (ghostMatches.HasMatchesLeft)
            DoDealNextMatch();
    }

    protected virtual void DoDealNextMatch()
    {
        ghostMatch = ghostMatches.DequeueMatch();
        currentOpponentMoveIndex = 0;
        matchTime = 0;
        currentOpponentMoveTimer = ghostMatch is { opponentMoves.Count: > 0 } match ? GetWaitTimeForMove(match, 0) : 0;
        currentMatchState = MultiplayerMatchState.WaitingForMatchStart;
        KRTUIManager.instance.StopPlayButtonGlow();
    }

    /// <summary>Returns whether a deal is the one that this match is waiting for.</summary>
    public bool IsWaitingForDeal(KRTDealBase deal, bool isReplay) =>
        currentMatchState == MultiplayerMatchState.WaitingForMatchDeal && deal.type == KRTDealBase.Type.Multi && !isReplay;

    /// <summary>Removes everything that the series has created. The game logic calls it on every exit path.</summary>
    public virtual void Stop()
    {
        currentMatchState = MultiplayerMatchState.MatchEnded;
        KRTGameLogic.AbortSequences(endGameSequences);
        victorySequenceInstance?.CancelSequence(performCallback: false, immediate: true);
        victorySequenceInstance = null;
        gameLogic.SettleWin();
    }

    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        if (currentMatchState == MultiplayerMatchState.WaitingForMatchDeal && gameLogic.gameState == KRTGameLogic.State.Normal)
            OnMatchDealt();
        switch (currentMatchState)
        {
            case MultiplayerMatchState.PlayingMatch:
                matchTime = Math.Min(matchTime + timeVals.deltaGameTime, GetMultiplayerMatchDuration());
                if (HasMatchTimedOut())
                    HandleMatchTimedOut();
                else
                    UpdateGhostMoves(timeVals.deltaGameTime);
                break;
            case MultiplayerMatchState.MatchEnded:
                endGameSequences.DoUpdate(timeVals);
                break;
        }
    }

    protected virtual void OnMatchDealt()
    {
        currentMatchState = MultiplayerMatchState.PlayingMatch;
        gameLogic.StartGameplayTimerIfNeeded();
    }

    /// <summary>Makes all of the opponent's moves that are due.</summary>
    protected virtual void UpdateGhostMoves(float seconds)
    {
        if (ghostMatch is not { opponentMoves: { } moves } match)
            return;
        while (currentOpponentMoveIndex < moves.Count && seconds > 0 && currentMatchState == MultiplayerMatchState.PlayingMatch)
        {
            if (seconds < currentOpponentMoveTimer)
            {
                currentOpponentMoveTimer -= seconds;
                return;
            }
            seconds -= currentOpponentMoveTimer;
            HandleOpponentMove(moves[currentOpponentMoveIndex++]);
            if (currentOpponentMoveIndex < moves.Count)
                currentOpponentMoveTimer = GetWaitTimeForMove(match, currentOpponentMoveIndex);
        }
    }

    protected virtual float GetWaitTimeForMove(KRTMultiplayerGhostMatch match, int index)
    {
        float previous = index > 0 ? match.opponentMoves[index - 1].gameplayTimestamp : 0;
        return Math.Max(MIN_MOVE_DURATION, (match.opponentMoves[index].gameplayTimestamp - previous) * match.timeScale);
    }

    public abstract void HandlePlayerMove(KRTMoveData move);

    protected abstract void HandleOpponentMove(KRTMoveData move);

    protected virtual void HandleMatchTimedOut() => HandleMatchEnd();

    public bool HasMatchTimedOut() => matchTime >= GetMultiplayerMatchDuration();

    /// <summary>Does nothing: the match runs on game time, which pauses by itself.</summary>
    public void OnAppPause() { }

    /// <summary>Does nothing: a recorded opponent has no moves to catch up on.</summary>
    public void OnAppResume() { }

    protected virtual void HandleMatchEnd()
    {
        KRTMultiplayerPlayerState result = GetPlayerState();
        // After a win, the last card is still moving.
        currentMatchState = result == KRTMultiplayerPlayerState.PlayerWinning && !HasMatchTimedOut()
            ? MultiplayerMatchState.MatchEndedWaitingForAnimations
            : MultiplayerMatchState.MatchEnded;
        if (ghostMatch is { } match)
            match.matchResult = result;
        OnMultiplayerMatchEnded();
        if (currentMatchState == MultiplayerMatchState.MatchEnded)
            StartEndGameAnimations();
    }

    public virtual void StartEndGameAnimations()
    {
        currentMatchState = MultiplayerMatchState.MatchEnded;
        endGameSequences.CancelAllSequences(false);
        if (GetPlayerState() != KRTMultiplayerPlayerState.PlayerLosing && gameLogic.gameWonResultBase is { } result)
            QueueEndGameSequences(result);
        endGameSequences.BeginSequences(OnEndGameSequencesCompleted, null, step =>
        {
            if (step is KRTWinningAnimationBase)
                victorySequenceInstance = null;
        });
    }

    // An exception while building the winning sequences must not prevent the results screen.
    private void QueueEndGameSequences(KRTGameWonResult result)
    {
        try
        {
            endGameSequences.Enqueue(GetEndGameSequences(result));
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }

    private void OnEndGameSequencesCompleted()
    {
        gameLogic.SettleWin();
        ShowResultsScreen();
    }

    private List<KRTIWinningSequence> GetEndGameSequences(KRTGameWonResult result)
    {
        List<KRTIWinningSequence> steps = [];
        KRTUIManager ui = KRTUIManager.instance;
        bool isQuick = ui.ShouldUseQuickVictoryAnimation();
        if (isQuick)
        {
            KRTGameWonExpResult? experience = result.expResult;
            string header = experience is not null && experience.HasExtraBonus()
                ? KRTVictoryExperienceAnimation.GetBonusXPString(experience)
                : "";
            string subHeader = KRTLocalization.Get(LocKey.KRT.ADD_XP, experience?.GetTotalExpApplied() ?? 0);
            victorySequenceInstance = ui.CreateVictorySequence(header, subHeader, newRecord: false);
            steps.Add(victorySequenceInstance);
        }
        if (CreateWinningAnimation(isQuick) is { } animation)
            steps.Add(animation);
        steps.AddRange(gameLogic.GetProgressionWinningSequences(result.expResult, victorySequenceInstance));
        KRTGameLogic.AddGoalWinningSequences(steps);
        return steps;
    }

    private KRTWinningAnimationBase? CreateWinningAnimation(bool isQuick)
    {
        if (gameLogic.playfieldBase is not { deck: { } cards } playfield)
            return null;
        // The quick victory banner stays for as long as the step after it lasts.
        if (KRTGameManagerBase.instance.baseSettings.skipWinningCardAnimations)
            return isQuick ? new KRTWinningAnimationEmpty(cards, QUICK_VICTORY_TIME_LIMIT) : null;
        if (GetPlayerWonAnimation(playfield) is not { } animation)
            return null;
        animation.Initialize(
            playfield.GetWinningAnimationFoundationCardStacks(), cards, playfield.GetWinningRect(), playfield.GetCameraRect(),
            playfield.GetCurrentCardRect());
        if (isQuick)
        {
            animation.timeLimit = QUICK_VICTORY_TIME_LIMIT;
            animation.centerOnRectParameters = true;
        }
        return animation;
    }

    /// <summary>Returns the winning animation for a won or tied match, not yet initialised, or null.</summary>
    protected abstract KRTWinningAnimationBase? GetPlayerWonAnimation(KRTPlayfield playfield);

    protected abstract void ShowResultsScreen();

    public abstract KRTMultiplayerPlayerState GetPlayerState();

    public abstract float GetMultiplayerMatchDuration();

    public virtual float GetTimeLeft() => GetMultiplayerMatchDuration() - matchTime;

    public virtual bool CanCardsBeTouchedRightNow() => currentMatchState == MultiplayerMatchState.PlayingMatch;

    public virtual bool HasMatchEnded() => currentMatchState == MultiplayerMatchState.MatchEnded;

    protected virtual void OnMultiplayerMatchEnded()
    {
        KRTUIManager.instance.DismissAllViewsImmediately();
        onMatchEnded?.Invoke();
    }

    /// <summary>Skips the winning sequence that is playing.</summary>
    public virtual void SkipAnimationSequence()
    {
        if (!endGameSequences.IsSequencePlaying())
            return;
        victorySequenceInstance?.CancelSequence(performCallback: false, immediate: true);
        victorySequenceInstance = null;
        endGameSequences.SkipSequence();
    }

    /// <summary>Starts this opponent's next match, or requests a new opponent when none is left.</summary>
    protected virtual void OnRematchRequested()
    {
        gameLogic.OnEndGameFlowFinished();
        if (ghostMatches.HasMatchesLeft)
            DealNextMatch();
        else
            gameLogic.RequestMultiplayerMatch();
    }

    /// <summary>Shows that a live opponent has disconnected.</summary>
    protected virtual void DisplayDisconnectedMessage(Action? onClose)
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.MULTIPLAYER_DISCONNECTED_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.MULTIPLAYER_DISCONNECTED_MESSAGE, KRTLocalization.Get(LocKey.KRT.OPPONENT)))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Cry_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), onClose, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }

    protected virtual void OnRematchQuit()
    {
        gameLogic.OnEndGameFlowFinished();
        OnMultiplayerEnd();
    }

    public virtual void OnMultiplayerMatchForfeited() => OnMultiplayerEnd();

    protected virtual void OnMultiplayerEnd() => onMultiplayerEnded?.Invoke();

    /// <summary>Returns the player's own game as a ghost match.</summary>
    public virtual KRTMultiplayerGhostMatch? GetGhostMatchFromPlayer() => gameLogic.GetGhostMatchFromCurrentGame();
}
