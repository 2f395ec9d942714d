namespace KRT.WinningDeals;

/// <summary>A request for the daily challenge of one date.</summary>
public sealed record KRTDailyChallengeRequestInfo(int gameId, int gameTypeIndex, DateTime date)
    : KRTWinningDealRequestInfoBase(gameId, gameTypeIndex)
{
    public KRTDailyChallengeRequestInfo(int gameId, DateTime date) : this(gameId, 0, date) { }
}
