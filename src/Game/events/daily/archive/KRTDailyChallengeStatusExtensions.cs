/*
 * Sorts statuses into groups by naming their values, because the numbers do not follow progress:
 * Viewed is 4, between CompletedOnTime (3) and CompletedLatePerfect (5), so testing for
 * CompletedLate or higher would give a merely viewed day a crown.
 */
namespace KRT.Common;

public static class KRTDailyChallengeStatusExtensions
{
    /// <summary>Whether the day has a crown.</summary>
    public static bool IsCompleted(this KRTDailyChallengeStatus status) =>
        status.IsOnTime() || status is KRTDailyChallengeStatus.CompletedLate or KRTDailyChallengeStatus.CompletedLatePerfect;

    /// <summary>Whether the crown is jeweled.</summary>
    public static bool IsOnTime(this KRTDailyChallengeStatus status) =>
        status is KRTDailyChallengeStatus.CompletedOnTime or KRTDailyChallengeStatus.CompletedOnTimePerfect;

    /// <summary>
    /// Both perfect values also pass IsCompleted, but only CompletedOnTimePerfect passes IsOnTime.
    /// </summary>
    public static bool IsPerfect(this KRTDailyChallengeStatus status) =>
        status is KRTDailyChallengeStatus.CompletedLatePerfect or KRTDailyChallengeStatus.CompletedOnTimePerfect;

    /// <summary>Whether at least one move was made.</summary>
    public static bool IsAttempted(this KRTDailyChallengeStatus status) =>
        status is not (KRTDailyChallengeStatus.NeverAttempted or KRTDailyChallengeStatus.Viewed);
}
