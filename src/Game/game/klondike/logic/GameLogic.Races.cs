/*
 * Takes a race from its start to its clean-up. DoStartMultiplayerMatch gives the replayer two
 * callbacks: OnMultiplayerMatchEnded books the outcome, and OnMultiplayerEnded takes the race down
 * and returns to the play menu. The multiplayerReplayer field is created at the start, read for
 * the outcome and set to null in the clean-up, so the outcome has to be booked first. The
 * lead-change sounds are loaded when the match request completes and unloaded in that same
 * clean-up.
 */
using KRT.Common;

namespace Wendrel;

// Races against a recorded game of somebody else.
public sealed partial class GameLogic
{
    public override void DoStartMultiplayerMatch(KRTMultiplayerGhostMatches matches)
    {
        multiplayerReplayer ??= new WendrelMultiplayerMatchReplayer();
        multiplayerReplayer.InitializeReplayer(this, matches, OnMultiplayerMatchEnded, OnMultiplayerEnded);
        UpdatePlayfieldBrandingPositioning();
    }

    public override void OnMultiplayerMatchRequestCompleted(KRTMultiplayerGhostMatches? matches)
    {
        base.OnMultiplayerMatchRequestCompleted(matches);
        audioHooks?.multiplayerPlayerGainsLead?.LoadClip();
        audioHooks?.multiplayerOpponentGainsLead?.LoadClip();
    }

    public override void OnMultiplayerMatchEnded()
    {
        base.OnMultiplayerMatchEnded();
        hintManager.ClearHints(true, true);
        SetupUIForGameCompleted();
        // Without a replayer or a deal there is no outcome to book, but the hints and the screen
        // have been dealt with by now.
        if (multiplayerReplayer is not { } race || currDeal is not { } deal)
            return;
        KRTMultiplayerPlayerState state = race.GetPlayerState();
        if (state == KRTMultiplayerPlayerState.PlayerLosing)
        {
            OnGameLost();
            return;
        }
        // A tie comes through here as well as a win, so both get a result and experience; the last
        // step tells them apart.
        KRTGameWonResult result = gameWonResult = GetGameWonResults(deal);
        Contain(() => BookExperience(deal, result, KRTDailyChallengeResults.None), BookGoals);
        if (state == KRTMultiplayerPlayerState.PlayerTied)
            OnGameTied();
        else
            ReportGameWonAnalytics(deal, result, dailyChallengeResults);
    }

    public override void OnMultiplayerMatchForfeited()
    {
        base.OnMultiplayerMatchForfeited();
        logicState.gameInProgress = false;
    }

    public override void OnMultiplayerEnded()
    {
        // Goes before the labels are refreshed, because it resets the player state and drops the
        // replayer.
        CleanUpAfterMultiplayerSession();
        SetUIForAfterMultiPlayerSession();
        gameUI?.ShowPlayMenu();
        UpdatePlayfieldBrandingPositioning();
    }

    public void CleanUpAfterMultiplayerSession()
    {
        StopAutoComplete();
        multiplayerReplayer = null;
        KRTMultiplayerManager.instance?.ClearCachedMatches();
        gameUI?.RemoveMultiplayerBar();
        if (uiManager?.inGameHeader is { } header && Settings is { } settings)
        {
            header.SetScoreVisibility(settings.showScoreText);
            header.SetTimeVisibility(settings.showTimeMovesText);
            header.SetMovesVisibility(settings.showTimeMovesText);
        }
        _playerState.ResetToBeginning();
        audioHooks?.multiplayerPlayerGainsLead?.UnloadClip();
        audioHooks?.multiplayerOpponentGainsLead?.UnloadClip();
    }

    public void SetUIForAfterMultiPlayerSession()
    {
        UpdateGameScoreLabel(true, 0);
        UpdateGameTimeLabel(true);
        UpdateGameMovesLabel(0);
        UpdateHeaderButtonsVisibility();
        playfield?.SetCardVisibility(false);
        hintManager.ClearHints(true, true);
        SetUIForNoGameInProgress();
    }
}
