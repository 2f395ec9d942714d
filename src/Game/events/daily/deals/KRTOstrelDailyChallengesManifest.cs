namespace KRT.Ostrel;

/// <summary>The manifest of daily challenge deals, one per day from the start date on. It wraps around after the last deal.</summary>
public sealed class KRTOstrelDailyChallengesManifest(KRTOstrelWinningDealsManifest deals)
{
    public int dailyChallengeStartYear { get; init; } = 2020;

    public int dailyChallengeStartMonth { get; init; } = 1;

    public int dailyChallengeStartDay { get; init; } = 1;

    public KRTOstrelWinningDealsManifest dailyChallenges { get; } = deals;

    public DateTime GetDailyChallengeStartDate() => new(dailyChallengeStartYear, dailyChallengeStartMonth, dailyChallengeStartDay);
}
