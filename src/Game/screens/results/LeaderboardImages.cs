namespace KRT.UI;

/// <summary>The picture of the results screen's leaderboard button.</summary>
public enum LeaderboardImages { Winning, Daily, Local }
