namespace KRT.Social;

public enum KRTSocialTimeScope { Today, Week, AllTime }

/// <summary>A leaderboard of the social platform, with the filters for loading its scores.</summary>
public abstract class KRTSocialLeaderboard
{
    public string id { get; set; } = "";

    public KRTSocialTimeScope timeScope { get; set; }

    /// <summary>The users to load; empty for all.</summary>
    public string[] userFilter { get; set; } = [];

    /// <summary>The player's own score, once the scores are loaded.</summary>
    public abstract long localUserScore { get; }
}
