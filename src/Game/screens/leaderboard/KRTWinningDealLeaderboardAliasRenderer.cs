namespace KRT.UI;

/// <summary>Shows a player's name as a picture.</summary>
public class KRTWinningDealLeaderboardAliasRenderer : Component
{
    public Image image = null!;
}
