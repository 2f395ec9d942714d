namespace Wendrel;

/// <summary>How a game is scored. The numbers are stored.</summary>
public enum ScoringOption { Standard, Vegas }
