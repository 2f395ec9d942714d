namespace KRT.Common;

/// <summary>A placing that a won game reached on one of the device's own boards.</summary>
public sealed record KRTLocalLeaderboardResult(int rank, int leaderboardType, KRTLocalLeaderboard.TimeScope timeScope);
