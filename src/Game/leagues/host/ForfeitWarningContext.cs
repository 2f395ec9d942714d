namespace VMC;

/// <summary>The action that is about to end the current game; it decides whether a forfeit warning is shown.</summary>
public enum ForfeitWarningContext { Invalid = 0, ForceWarning = 1, ForceNoWarning = 2, PlayMenuLeagues = 3, PlayMenuNewGame = 4 }
