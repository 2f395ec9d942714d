namespace KRT.Common;

/// <summary>
/// How far the player came with the challenge of a day. The numbers are stored, and a higher one replaces a lower one; only
/// <see cref="Viewed"/> gives way to all others.
/// </summary>
public enum KRTDailyChallengeStatus
{
    NeverAttempted, Attempted, CompletedLate, CompletedOnTime, Viewed, CompletedLatePerfect, CompletedOnTimePerfect,
}
