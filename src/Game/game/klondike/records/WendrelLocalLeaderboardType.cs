namespace Wendrel;

/// <summary>The types of local leaderboards. The numeric values are part of the save's keys.</summary>
public enum WendrelLocalLeaderboardType { Draw1, Draw3 }
