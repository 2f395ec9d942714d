namespace KRT.UI;

/// <summary>One row of a leaderboard: rank, name or date, value.</summary>
public class KRTLeaderboardEntryElements : Component
{
    public Image highlightedBackground = null!;
    public Label leftLabel = null!;
    public Label middleLabel = null!;
    public Label rightLabel = null!;
    public KRTWinningDealLeaderboardAliasRenderer? aliasRenderer;
    public KRTStateColors textColors = new();
}
