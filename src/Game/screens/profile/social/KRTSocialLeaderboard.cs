namespace KRT.Social;

public enum KRTSocialTimeScope { Today, Week, AllTime }

/// <summary>A leaderboard of the platform, and which part of it is asked for.</summary>
public abstract class KRTSocialLeaderboard
{
    public string id { get; set; } = "";

    public KRTSocialTimeScope timeScope { get; set; }

    /// <summary>Only these users; none for all.</summary>
    public string[] userFilter { get; set; } = [];

    /// <summary>The player's own score, once the scores are loaded.</summary>
    public abstract long localUserScore { get; }
}
