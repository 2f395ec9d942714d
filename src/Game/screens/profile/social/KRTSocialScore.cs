namespace KRT.Social;

/// <summary>A user's entry on a leaderboard of the platform.</summary>
public sealed record KRTSocialScore(string userID, long value);
