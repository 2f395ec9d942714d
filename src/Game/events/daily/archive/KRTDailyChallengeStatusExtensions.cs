namespace KRT.Common;

public static class KRTDailyChallengeStatusExtensions
{
    /// <summary>The day shows a crown.</summary>
    public static bool IsCompleted(this KRTDailyChallengeStatus status) =>
        status.IsOnTime() || status is KRTDailyChallengeStatus.CompletedLate or KRTDailyChallengeStatus.CompletedLatePerfect;

    /// <summary>The crown has a jewel.</summary>
    public static bool IsOnTime(this KRTDailyChallengeStatus status) =>
        status is KRTDailyChallengeStatus.CompletedOnTime or KRTDailyChallengeStatus.CompletedOnTimePerfect;

    public static bool IsPerfect(this KRTDailyChallengeStatus status) =>
        status is KRTDailyChallengeStatus.CompletedLatePerfect or KRTDailyChallengeStatus.CompletedOnTimePerfect;

    /// <summary>At least one move was made.</summary>
    public static bool IsAttempted(this KRTDailyChallengeStatus status) =>
        status is not (KRTDailyChallengeStatus.NeverAttempted or KRTDailyChallengeStatus.Viewed);
}
