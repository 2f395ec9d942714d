namespace KRT.WinningDeals;

/// <summary>The ranks that one won game reached on its winning deal's leaderboards; -1 where it did not rank.</summary>
public sealed class KRTWinningDealLeaderboardResults
{
    public KRTWinningDealLeaderboardResults(int bestScoreRank, int bestTimeRank, int bestMovesRank, int firstPlayRank)
    {
        const int none = KRTWinDealLeaderboard.INVALID_RANK;
        this.bestScoreRank = bestScoreRank;
        this.bestTimeRank = bestScoreRank == none ? none : bestTimeRank;
        this.bestMovesRank = bestMovesRank;
        this.firstPlayRank = firstPlayRank;
        newBestScore = bestScoreRank != none;
        newBestMoves = bestMovesRank != none;
        newBestFirstPlay = firstPlayRank != none;
        numRankedLeaderboards = (newBestScore ? 1 : 0) + (newBestMoves ? 1 : 0) + (newBestFirstPlay ? 1 : 0);
        newBestOnLeaderboards = numRankedLeaderboards > 0;
    }

    public static KRTWinningDealLeaderboardResults None =>
        new(KRTWinDealLeaderboard.INVALID_RANK, KRTWinDealLeaderboard.INVALID_RANK,
            KRTWinDealLeaderboard.INVALID_RANK, KRTWinDealLeaderboard.INVALID_RANK);

    public int bestScoreRank { get; set; }
    public bool newBestScore { get; set; }
    public int bestMovesRank { get; set; }
    public bool newBestMoves { get; set; }
    public int firstPlayRank { get; set; }
    public bool newBestFirstPlay { get; set; }
    public int bestTimeRank { get; set; }
    public bool newBestOnLeaderboards { get; set; }
    public int numRankedLeaderboards { get; set; }
}
