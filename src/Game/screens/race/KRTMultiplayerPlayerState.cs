namespace KRT.Common;

/// <summary>How the player stands in a race.</summary>
public enum KRTMultiplayerPlayerState { PlayerLosing, PlayerTied, PlayerWinning }
