/*
 * Answers the replayer contract for Klondike with fixed values for time, score and standing; card
 * input alone depends on the inherited match state.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>A race at Klondike.</summary>
public class WendrelMultiplayerMatchReplayer : KRTMultiplayerGhostMatchReplayer
{
    public override void InitializeReplayer(
        KRTGameLogic gameLogic, IReadOnlyList<KRTMultiplayerGhostMatch> matches, Action onMatchEnded, Action onEnded)
    { }

    public override void DoUpdate(KRTTimeVals timeVals) { }

    public override void HandlePlayerMove(KRTMoveData move) { }

    /// <summary>
    /// Just one of the five states allows touches, so cards are locked before and during the deal
    /// and again once the match has ended.
    /// </summary>
    public override bool CanCardsBeTouchedRightNow() => currentMatchState == MultiplayerMatchState.PlayingMatch;

    public override void OnMultiplayerMatchForfeited() { }

    public override void SkipAnimationSequence() { }

    public override float GetTimeLeft() => 0;

    public override KRTMultiplayerPlayerState GetPlayerState() => KRTMultiplayerPlayerState.PlayerTied;

    public override void StartEndGameAnimations() { }

    public int GetPlayersScore() => 0;
}
