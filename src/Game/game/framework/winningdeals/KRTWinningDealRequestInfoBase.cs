namespace KRT.WinningDeals;

/// <summary>Identifies the winning deal to request from the server.</summary>
/// <param name="gameId">0 when any will do.</param>
/// <param name="gameTypeIndex">Identifies the draw rule.</param>
public abstract record KRTWinningDealRequestInfoBase(int gameId, int gameTypeIndex);
