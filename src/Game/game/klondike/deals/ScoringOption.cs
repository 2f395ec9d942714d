namespace Wendrel;

/// <summary>How a game is scored. The numeric values are saved.</summary>
public enum ScoringOption { Standard, Vegas }
