namespace VMC;

/// <summary>What is about to end a game.</summary>
public enum ForfeitWarningContext { Invalid = 0, ForceWarning = 1, ForceNoWarning = 2, PlayMenuLeagues = 3, PlayMenuNewGame = 4 }
