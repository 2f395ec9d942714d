/*
 * Stores and restores the player's flags, the Vegas total, the statistics and the game in
 * progress. A saved game comes back in stages: LoadGameInProgress reads the player state and the
 * saved cards, LoadDeal reads the deal and creates its score, and ResumeSavedGame puts the cards
 * on the playfield. The stages share _playerState.gameInProgress, which must be loaded before
 * LoadDeal tests it. A failure in one stage clears that flag through AbandonSavedGame, so that the
 * later ones do nothing with the broken game.
 */
using KRT.Common;

namespace Wendrel;

public sealed partial class GameLogic
{
    /// <summary>
    /// These names are the keys in the player's storage. After a rename, the stored value is no
    /// longer found and the default is used instead.
    /// </summary>
    private const string NEXT_TUTORIAL_DEAL_INDEX = "NextTutorialDealIndex", FTUE_OVERLAY_LEADERBOARD = "FTUE_OVERLAY_LEADERBOARD",
        FTUE_OVERLAY_CALENDAR = "FTUE_OVERLAY_CALENDAR", FTUE_VX_TOOLBAR_KEY = "FTUE_VX_TOOLBAR_KEY",
        RED_X_MESSAGE_EVER_SEEN = "RED_X_MESSAGE_EVER_SEEN", DEAL_ENTRY_POINT = "GameLogic_DealEntryPoint";

    /// <summary>The saved game, from loading until it is restored to the playfield.</summary>
    private GameState? savedGameState;

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        playfield.SaveMyData(writer);
        writer.SetInt(NEXT_TUTORIAL_DEAL_INDEX, nextTutorialDealIndex);
        writer.SetBool(FTUE_OVERLAY_LEADERBOARD, shouldShowFTUELeaderboardOverlay);
        writer.SetBool(FTUE_OVERLAY_CALENDAR, shouldShowFTUECalendarOverlay);
        writer.SetBool(FTUE_VX_TOOLBAR_KEY, shouldShowFTUEToolbarLandscape);
        writer.SetBool(RED_X_MESSAGE_EVER_SEEN, redXMessageEverSeen);
        vegasTotal.SaveMyData(writer);
        writer.SetInt(DEAL_ENTRY_POINT, (int)lastKnownDealEntryPoint);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        playfield.LoadMyData(reader);
        base.LoadMyData(reader);
        // Serves as the default for the three overlay flags below, so it counts when nothing is
        // stored under their keys; a stored value wins.
        bool knowsOlderVersion = presenter.isMigratedNativeUser;
        // A negative stored index becomes 0.
        nextTutorialDealIndex = Math.Max(0, reader.GetInt(NEXT_TUTORIAL_DEAL_INDEX, 0));
        shouldShowFTUELeaderboardOverlay = reader.GetBool(FTUE_OVERLAY_LEADERBOARD, knowsOlderVersion);
        shouldShowFTUECalendarOverlay = reader.GetBool(FTUE_OVERLAY_CALENDAR, knowsOlderVersion);
        shouldShowFTUEToolbarLandscape = reader.GetBool(FTUE_VX_TOOLBAR_KEY, knowsOlderVersion);
        redXMessageEverSeen = reader.GetBool(RED_X_MESSAGE_EVER_SEEN, defaultValue: false);
        vegasTotal.LoadMyData(reader);
        lastKnownDealEntryPoint = reader.GetEnum<DealEntryPoint>(DEAL_ENTRY_POINT, default);
    }

    public override void SaveGameInProgress(KRTIStorageWriter writer)
    {
        base.SaveGameInProgress(writer);
        // Special games are not saved, so they cannot be resumed. The base class has already
        // written its part by this point.
        if (!_playerState.gameInProgress || IsSpecialGameDealt)
            return;
        SaveGameState(writer);
        _playerState.SaveMyData(writer);
        score?.SaveMyData(writer);
    }

    /// <summary>A saved game that has not been restored to the table yet is saved again as it was loaded.</summary>
    public override void SaveGameState(KRTIStorageWriter writer) =>
        (savedGameState ??
            GameState.GenerateFromCurrGame(_playerState.currDeal, _playerState.moveDataStack, _playerState.totalMovesDataStack))
            ?.SaveMyData(writer);

    public override void LoadGameInProgress(KRTIStorageReader reader)
    {
        _playerState.LoadMyData(reader);
        if (!_playerState.gameInProgress)
            return;
        savedGameState = new GameState();
        savedGameState.LoadMyData(reader);
        if (savedGameState.loadingError)
            AbandonSavedGame();
    }

    public override void LoadDeal(KRTIStorageReader reader)
    {
        var deal = new WendrelDeal();
        reader.LoadMyDataWithPrefix(deal, CURR_DEAL_PREFIX_KEY);
        // An invalid deal leaves currDeal as it was and gives up the saved game. A valid one is
        // kept even when no game is in progress, but then gets no score.
        if (deal.type == KRTDealBase.Type.Invalid)
        {
            AbandonSavedGame();
            return;
        }
        _playerState.currDeal = deal;
        if (!_playerState.gameInProgress)
            return;
        // The kind of score has to be chosen from the deal first, because the object itself then
        // reads its saved values.
        score = deal.scoringOption == ScoringOption.Vegas ? new VegasScore() : new StandardScore(_playerState.gameplayTimer);
        score.LoadMyData(reader);
    }

    public override void LoadStatistics(KRTIStorageReader reader)
    {
        stats = WendrelStatistics.CreateStatisticsManager();
        stats.LoadMyData(reader);
    }

    /// <summary>
    /// Returns false without touching the playfield when there is nothing to resume.
    /// </summary>
    public override bool ResumeSavedGame()
    {
        if (!_playerState.gameInProgress || savedGameState is not { } saved)
            return false;
        saved.LoadCardsIntoStacks(this);
        // This error appears while the cards are being placed, so some may already lie on the
        // stacks and have to be cleared away.
        if (saved.loadingError)
        {
            AbandonSavedGame();
            playfield.ClearAllStacks();
            return false;
        }
        // From here the playfield holds the game. If the field stayed set, SaveGameState would go
        // on writing the game as it was loaded and lose the moves made since.
        savedGameState = null;
        playfield.TakeRuleOf(_playerState.currDeal);
        playfield.SetCardVisibility(true);
        foreach (KRTCardStack pile in allStacks)
            pile.SetMaxCardsVisible();
        playfield.PositionAllCards();
        // The moves are added to the current stacks without clearing them, so those must be empty
        // beforehand. The undo button is updated afterwards because it depends on these moves.
        foreach (KRTMoveData move in saved.movesStack)
            _playerState.moveDataStack.Push(move);
        foreach (KRTMoveData move in saved.totalMovesStack)
            _playerState.totalMovesDataStack.Push(move);
        UpdateUndoButtonInteraction();
        presenter.ShowDealBasedUI();
        CheckOutOfMoves();
        UpdateGameTimeLabel(true);
        UpdateGameScoreLabel(true);
        UpdateGameMovesLabel(_playerState.movesMade);
        hintManager.ScheduleAutoHints();
        AdjustGameplayTimerForResumedFocus();
        presenter.ShowDailyChallengeToast();
        UpdateStockSpotIcon(false);
        LogEvent(AnalyticsServices.Flurry, "Game resumed");
        return true;
    }

    /// <summary>
    /// Leaves the playfield alone; a caller that has already placed cards must clear them itself.
    /// </summary>
    private void AbandonSavedGame()
    {
        _playerState.gameInProgress = false;
        savedGameState = null;
    }
}
