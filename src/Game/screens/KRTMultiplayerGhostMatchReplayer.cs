/*
 * Sets the contract for running a race and keeps just one piece of shared state,
 * currentMatchState, which callers can read but only subclasses can move forward.
 */
namespace KRT.Common;

/// <summary>A race against a recorded game: its clock, the opponent's moves and the end.</summary>
public abstract class KRTMultiplayerGhostMatchReplayer
{
    public enum MultiplayerMatchState { WaitingForMatchStart, WaitingForMatchDeal, PlayingMatch, MatchEnded, MatchEndedWaitingForAnimations }

    /// <summary>
    /// Starts as WaitingForMatchStart, because that is the enum's first value.
    /// </summary>
    public MultiplayerMatchState currentMatchState { get; protected set; }

    public abstract void InitializeReplayer(
        KRTGameLogic gameLogic, IReadOnlyList<KRTMultiplayerGhostMatch> matches, Action onMatchEnded, Action onEnded);

    public abstract void DoUpdate(KRTTimeVals timeVals);

    public abstract void HandlePlayerMove(KRTMoveData move);

    public abstract bool CanCardsBeTouchedRightNow();

    public abstract void OnMultiplayerMatchForfeited();

    public abstract void SkipAnimationSequence();

    public abstract float GetTimeLeft();

    public abstract KRTMultiplayerPlayerState GetPlayerState();

    public abstract void StartEndGameAnimations();

    /// <summary>
    /// Compares with one state exactly, so MatchEndedWaitingForAnimations still gives false.
    /// </summary>
    public bool HasMatchEnded() => currentMatchState == MultiplayerMatchState.MatchEnded;
}
