namespace KRT.UI;

/// <summary>Renders a player's alias on a winning deal's leaderboard.</summary>
public class KRTWinningDealLeaderboardAliasRenderer : KRTNameImage;
