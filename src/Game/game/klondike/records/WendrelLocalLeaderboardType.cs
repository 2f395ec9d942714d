namespace Wendrel;

/// <summary>The numbers are part of the save's keys.</summary>
public enum WendrelLocalLeaderboardType { Draw1, Draw3 }
