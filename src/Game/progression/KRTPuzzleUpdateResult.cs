namespace KRT.Common;

/// <summary>What a win did to the puzzle.</summary>
public sealed record KRTPuzzleUpdateResult(bool wasPieceAdded);
