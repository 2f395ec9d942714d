namespace KRT.Common;

/// <summary>How far the player came with the challenge of a day. The numbers are stored.</summary>
public enum KRTDailyChallengeStatus
{
    NeverAttempted, Attempted, CompletedLate, CompletedOnTime, Viewed, CompletedLatePerfect, CompletedOnTimePerfect,
}
