namespace KRT.WinningDeals;

/// <summary>The challenge of a day.</summary>
public sealed record KRTDailyChallengeRequestInfo(int gameId, int gameTypeIndex, DateTime date)
    : KRTWinningDealRequestInfoBase(gameId, gameTypeIndex)
{
    public KRTDailyChallengeRequestInfo(int gameId, DateTime date) : this(gameId, 0, date) { }
}
