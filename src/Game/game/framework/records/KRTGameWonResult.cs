using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>
/// The result of one won game. The feature hooks add what it earned; the victory banner, the results screen and the goals read it.
/// </summary>
public class KRTGameWonResult(
    bool wasReplay, int score, int time, int moves, int undosUsed, int hintsUsed, bool newBestScore, bool newBestTime, bool newBestMoves)
{
    public bool wasReplay { get; set; } = wasReplay;

    public int score { get; set; } = score;

    /// <summary>In whole seconds.</summary>
    public int time { get; set; } = time;

    public int moves { get; set; } = moves;

    public int undosUsed { get; set; } = undosUsed;

    public int hintsUsed { get; set; } = hintsUsed;

    public bool newBestScore { get; set; } = newBestScore;

    public bool newBestTime { get; set; } = newBestTime;

    public bool newBestMoves { get; set; } = newBestMoves;

    public bool newPersonalBest { get; set; } = newBestScore || newBestTime || newBestMoves;

    public KRTWinningDealLeaderboardResults? winningDealLeaderboardResults { get; set; }

    public List<KRTLocalLeaderboardResult>? localLeaderboardResults { get; set; }

    public KRTGameWonExpResult? expResult { get; set; }

    public KRTPuzzleUpdateResult? puzzleResult { get; set; }

    public bool hasViewedLeaderboard { get; private set; }

    public void MarkLeaderboardViewed() => hasViewedLeaderboard = true;
}
