namespace KRT.WinningDeals;

/// <summary>Which deal is wanted from the server.</summary>
/// <param name="gameId">0 when any will do.</param>
/// <param name="gameTypeIndex">By draw rule.</param>
public abstract record KRTWinningDealRequestInfoBase(int gameId, int gameTypeIndex);
