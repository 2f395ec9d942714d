namespace KRT.WinningDeals;

/// <summary>A deal for normal play.</summary>
public sealed record KRTPlayableWinningDealRequestInfo(int gameId, int gameTypeIndex) : KRTWinningDealRequestInfoBase(gameId, gameTypeIndex);
