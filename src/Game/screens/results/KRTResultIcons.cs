namespace KRT.UI;

/// <summary>The picture above the results.</summary>
public enum KRTResultIcons { Stars, Crown, JeweledCrown, MultiplayerGameLost, PuzzlePiece, CrownPerfectLate, CrownPerfectOnTime }
