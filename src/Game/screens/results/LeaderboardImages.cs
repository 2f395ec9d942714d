namespace KRT.UI;

/// <summary>The icons of the results screen's leaderboard button.</summary>
public enum LeaderboardImages { Winning, Daily, Local }
