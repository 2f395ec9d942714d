namespace KRT.UI;

/// <summary>The icon for each kind of leaderboard.</summary>
public class KRTLeaderboardImageBank : KRTTypedHotSwapImageBank<LeaderboardImages>;
