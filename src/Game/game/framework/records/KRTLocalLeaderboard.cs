namespace KRT.Common;

/// <summary>The player's own best games, over some time.</summary>
public class KRTLocalLeaderboard
{
    public enum TimeScope { Week, Month, AllTime }
}
