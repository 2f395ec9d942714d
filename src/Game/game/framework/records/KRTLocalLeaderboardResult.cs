namespace KRT.Common;

/// <summary>The rank that a won game reached on one local leaderboard.</summary>
public sealed record KRTLocalLeaderboardResult(int rank, int leaderboardType, KRTLocalLeaderboard.TimeScope timeScope);
