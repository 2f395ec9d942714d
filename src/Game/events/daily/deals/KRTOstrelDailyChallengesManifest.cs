namespace KRT.Ostrel;

/// <summary>The deals of the calendar, one a day from the start date on. After the last one the list begins again.</summary>
public sealed class KRTOstrelDailyChallengesManifest(KRTOstrelWinningDealsManifest deals)
{
    public int dailyChallengeStartYear { get; init; } = 2020;

    public int dailyChallengeStartMonth { get; init; } = 1;

    public int dailyChallengeStartDay { get; init; } = 1;

    public KRTOstrelWinningDealsManifest dailyChallenges { get; } = deals;

    public DateTime GetDailyChallengeStartDate() => new(dailyChallengeStartYear, dailyChallengeStartMonth, dailyChallengeStartDay);
}
