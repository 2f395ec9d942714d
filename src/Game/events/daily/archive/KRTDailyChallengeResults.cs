namespace KRT.Common;

/// <summary>The crown and trophy that a win earned in the daily challenges. The status Viewed means no crown.</summary>
public sealed record KRTDailyChallengeResults(KRTDailyChallengeStatus crownEarned, KRTDailyChallengeTrophyType trophyEarned)
{
    public static readonly KRTDailyChallengeResults None = new(KRTDailyChallengeStatus.Viewed, KRTDailyChallengeTrophyType.None);

    public bool DidEarnCrown() => crownEarned.IsCompleted();

    public bool DidEarnTrophy() => trophyEarned != KRTDailyChallengeTrophyType.None;
}
