namespace KRT.WinningDeals;

/// <summary>A request for a winning deal for normal play.</summary>
public sealed record KRTPlayableWinningDealRequestInfo(int gameId, int gameTypeIndex)
    : KRTWinningDealRequestInfoBase(gameId, gameTypeIndex);
