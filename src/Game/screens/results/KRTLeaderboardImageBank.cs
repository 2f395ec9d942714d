namespace KRT.UI;

/// <summary>The image bank with the icon for each leaderboard type.</summary>
public class KRTLeaderboardImageBank : KRTTypedHotSwapImageBank<LeaderboardImages>;
