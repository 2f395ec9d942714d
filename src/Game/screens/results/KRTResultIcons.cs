namespace KRT.UI;

/// <summary>The icon above the results.</summary>
public enum KRTResultIcons { Stars, Crown, JeweledCrown, MultiplayerGameLost, PuzzlePiece, CrownPerfectLate, CrownPerfectOnTime }
