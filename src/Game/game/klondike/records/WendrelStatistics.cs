using KRT.Common;

namespace Wendrel;

/// <summary>What the player has achieved at Klondike.</summary>
public class WendrelStatistics : KRTStatistics
{
    public static WendrelStatistics CreateStatisticsManager() => new();

    /// <summary>The rows of the statistics menu.</summary>
    public List<KRT.UI.KRTListViewEntryModelBase> GetEntriesForStatisticsMenu() => [];

    public KRTGameWonResult UpdateGameWonStatistics(WendrelDeal deal, GameLogicState state)
    {
        numGamesEverWon++;
        return new KRTGameWonResult(
            state.isCurrGameReplay, GameLogic.gameInstance?.CalculateGameScore() ?? 0, (int)state.gameplayTimer.time, state.movesMade,
            state.undosUsed, state.hintsUsed, false, false, false);
    }

    public void UpdateBestVegasCumulativeScore(int score, WendrelDeal deal) { }

    public void RestoreVegasCumulativeScore(int score) { }

    public int GetBestVegasCumulativeScore(bool isDrawThree) => -1;

    public int GetNumMultiplayerGamesInEngine() => 0;

    public int GetBestScore(WendrelDeal deal) => -1;

    public int GetBestTime(WendrelDeal deal) => -1;

    public int GetBestMoves(WendrelDeal deal) => -1;
}
