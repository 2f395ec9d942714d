namespace KRT.Common;

/// <summary>
/// The player's progress on one day's challenge. The values are saved, and a higher one replaces a lower one, except that
/// <see cref="Viewed"/> ranks just above <see cref="NeverAttempted"/>.
/// </summary>
public enum KRTDailyChallengeStatus
{
    NeverAttempted, Attempted, CompletedLate, CompletedOnTime, Viewed, CompletedLatePerfect, CompletedOnTimePerfect,
}
