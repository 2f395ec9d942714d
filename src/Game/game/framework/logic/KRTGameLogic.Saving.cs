namespace KRT.Common;

// Saving and loading. A move never saves by itself; a deal, a win, pausing, closing and idle time after a move do.
public abstract partial class KRTGameLogic
{
    protected const string CURR_DEAL_PREFIX_KEY = "CurrDeal";

    private const string LAST_GAME_SCORE_INFO_KEY = "LastGameScoreInfo", NUM_PROMPTS_TO_USER = "NUM_HOLD_UNDO_PROMPTS";

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        statisticsBase.SaveMyData(writer);
        writer.SetString(LAST_GAME_SCORE_INFO_KEY, lastGameScoreInfo);
        writer.SetInt(NUM_PROMPTS_TO_USER, numHoldUndoPromptsShown);
        SaveCustomizationData(writer);
        deck?.SaveMyData(writer);
        SaveGameInProgress(writer);
        winningAnimations?.SaveMyData(writer);
    }

    /// <summary>Saves the player's deal, even when no game is in progress.</summary>
    public virtual void SaveGameInProgress(KRTIStorageWriter writer)
    {
        if (playerLogicStateBase.currDealBase is { } deal)
            writer.SaveMyDataWithPrefix(deal, CURR_DEAL_PREFIX_KEY);
    }

    /// <summary>Writes a snapshot of the game state.</summary>
    public abstract void SaveGameState(KRTIStorageWriter writer);

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        deck?.LoadMyData(reader);
        lastGameScoreInfo = reader.GetString(LAST_GAME_SCORE_INFO_KEY, "");
        numHoldUndoPromptsShown = reader.GetInt(NUM_PROMPTS_TO_USER, 0);
        LoadCustomizationData(reader);
        LoadGameInProgress(reader);
        LoadDeal(reader);
        LoadStatistics(reader);
        winningAnimations = CreateWinningAnimations();
        winningAnimations.Initialize(winningAnimationsList);
        winningAnimations.LoadMyData(reader);
    }

    public abstract void LoadGameInProgress(KRTIStorageReader reader);

    public abstract void LoadDeal(KRTIStorageReader reader);

    public abstract void LoadStatistics(KRTIStorageReader reader);

    /// <summary>Restores the saved game to the table. Returns false if there is none that can be resumed.</summary>
    public abstract bool ResumeSavedGame();
}
