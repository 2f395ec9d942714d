/*
 * Decides when the player counts as stuck and which prompt follows. IsOutOfMoves is the common
 * test; the message and the play button's glow add their own conditions on settings, deal type and
 * game state.
 */
using KRT.Common;

namespace Wendrel;

// Out-of-moves detection and its prompts.
public sealed partial class GameLogic
{
    /// <summary>
    /// The state tests come first, so the move search is skipped while dealing or finishing a win,
    /// when an empty list would not mean that the player is stuck.
    /// </summary>
    public override bool IsOutOfMoves() =>
        IsGameInProgress && gameState != State.Dealing && !gameWonPendingAnim && hintManager.GetUsefulMovesList(true).Count == 0;

    public override void OnOutOfMoves()
    {
        base.OnOutOfMoves();
        if (ShouldGlowPlayButton())
        {
            presenter.ShowToolbar();
            presenter.StartPlayButtonGlow();
        }
        if (hintManager.ShouldShowTutorialAutoHints())
            hintManager.ShowTutorialNoMoreMovesHint();
    }

    public override bool ShouldShowOutOfMovesMessage()
    {
        if (!settings.outOfMovesDetectionEnabled || currDeal is not { } deal || presenter.willAnyViewBeShowing)
            return false;
        // A player who is stuck on a winning deal is offered its solution instead.
        if (deal.type == KRTDealBase.Type.Winning &&
            WendrelPlayableWinningDealsManager.gameInstance.ShouldShowStuckPrompt(WendrelWinningDealsStuckPrompt.Trigger.Hint))
            return false;
        return deal.type is not (KRTDealBase.Type.Daily or KRTDealBase.Type.Multi) && IsOutOfMoves();
    }

    public override bool CanUserDisableOutOfMovesDetection() => true;

    public override bool ShouldGlowPlayButton()
    {
        if (multiplayerReplayer is not null || gameState == State.Dealing || IsDoingWinningSequence())
            return false;
        // Without a game in progress the button glows even if detection is turned off.
        return !IsGameInProgress || (settings.outOfMovesDetectionEnabled && IsOutOfMoves());
    }
}
