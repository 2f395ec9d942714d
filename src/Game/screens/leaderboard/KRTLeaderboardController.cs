namespace KRT.UI;

/// <summary>The best games, in three tabs.</summary>
public class KRTLeaderboardController : KRTMultiLayoutUI<KRTLeaderboardElements>
{
    public enum LeaderboardType { Local, WinningDeal }

    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;
}
