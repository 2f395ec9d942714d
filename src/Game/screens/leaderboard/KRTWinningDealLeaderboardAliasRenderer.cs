namespace KRT.UI;

/// <summary>A player's name on the board of a deal.</summary>
public class KRTWinningDealLeaderboardAliasRenderer : KRTNameImage;
