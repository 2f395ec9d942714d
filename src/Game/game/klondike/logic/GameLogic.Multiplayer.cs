/*
 * Connects this class to the replayer that plays the opponent's side of a match.
 * DoStartMultiplayerMatch gives the replayer two callbacks: OnMultiplayerMatchEnded settles the
 * result, and OnMultiplayerEnded cleans up and opens the play menu. The lead-change sounds are
 * loaded when a request has led to a match and unloaded in the cleanup, so the two steps belong
 * together.
 */
using KRT.Common;

namespace Wendrel;

// Multiplayer matches (races, to the player) against a recorded game.
public sealed partial class GameLogic
{
    public override void DoStartMultiplayerMatch(KRTMultiplayerGhostMatches matches)
    {
        // Store it now rather than with the match's deal: from the countdown on, a save omits the game on the table and its score.
        StoreCumulativeScoreBeforeLeaving();
        hintManager.ClearHints(forceClearAutomatic: true, forceClearTutorial: true);
        multiplayerReplayer ??= new WendrelMultiplayerMatchReplayer();
        multiplayerReplayer.InitializeReplayer(this, matches, OnMultiplayerMatchEnded, OnMultiplayerEnded);
        UpdatePlayfieldBrandingPositioning();
    }

    public override void OnMultiplayerMatchRequestCompleted(KRTMultiplayerGhostMatches? matches)
    {
        base.OnMultiplayerMatchRequestCompleted(matches);
        // A request can complete without a match. Then the event toolbar is refreshed and no
        // sounds are loaded.
        if (!IsPlayingMultiplayerMatch)
        {
            UpdateSpecialEventToolbar();
            return;
        }
        audioHooks.multiplayerPlayerGainsLead.LoadClip();
        audioHooks.multiplayerOpponentGainsLead.LoadClip();
    }

    public override void OnMultiplayerMatchEnded()
    {
        base.OnMultiplayerMatchEnded();
        hintManager.ClearHints(forceClearAutomatic: true, forceClearTutorial: true);
        SetupUIForGameCompleted();
        if (multiplayerReplayer is not { } matchReplayer || currDeal is not { } deal)
            return;
        KRTMultiplayerPlayerState state = matchReplayer.GetPlayerState();
        // A loss returns before the win results are taken.
        if (state == KRTMultiplayerPlayerState.PlayerLosing)
        {
            OnGameLost();
            return;
        }
        // Ties and wins both get here and share the win results and the hook; they differ only in
        // what is reported last.
        KRTGameWonResult result = gameWonResult = GetGameWonResults(deal);
        hooks.MultiplayerMatchWon(deal, result);
        if (state == KRTMultiplayerPlayerState.PlayerTied)
            OnGameTied();
        else
            ReportGameWonAnalytics(deal, result, dailyChallengeResults);
    }

    public override void OnMultiplayerEnded()
    {
        CleanUpAfterMultiplayerSession();
        SetUIForAfterMultiPlayerSession();
        gameUI.ShowPlayMenu();
    }

    public override void CleanUpAfterMultiplayerSession()
    {
        base.CleanUpAfterMultiplayerSession();
        UpdatePlayfieldBrandingPositioning();
        audioHooks.multiplayerPlayerGainsLead.UnloadClip();
        audioHooks.multiplayerOpponentGainsLead.UnloadClip();
    }

    public void SetUIForAfterMultiPlayerSession()
    {
        // The zero is passed explicitly, because the overload without a value would fetch or
        // calculate a score. The time is forced so that it is redrawn even if the second has not
        // changed.
        UpdateGameScoreLabel(show: true, 0);
        UpdateGameTimeLabel(true);
        UpdateGameMovesLabel(0);
        UpdateHeaderButtonsVisibility();
        playfield.SetCardVisibility(false);
        hintManager.ClearHints(forceClearAutomatic: true, forceClearTutorial: true);
        SetUIForNoGameInProgress();
    }
}
