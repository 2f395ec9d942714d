namespace KRT.Common;

/// <summary>Whether the player is losing, tied or winning in a multiplayer match.</summary>
public enum KRTMultiplayerPlayerState { PlayerLosing, PlayerTied, PlayerWinning }
