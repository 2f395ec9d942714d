namespace KRT.Common;

/// <summary>What a won game earned in the daily challenges; the status "viewed" stands for no crown.</summary>
public sealed record KRTDailyChallengeResults(KRTDailyChallengeStatus crownEarned, KRTDailyChallengeTrophyType trophyEarned)
{
    public static readonly KRTDailyChallengeResults None = new(KRTDailyChallengeStatus.Viewed, KRTDailyChallengeTrophyType.None);

    public bool DidEarnCrown() => crownEarned.IsCompleted();

    public bool DidEarnTrophy() => trophyEarned != KRTDailyChallengeTrophyType.None;
}
