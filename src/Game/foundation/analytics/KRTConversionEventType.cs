namespace KRT.Common;

/// <summary>What milestones are counted of.</summary>
public enum KRTConversionEventType
{
    InterstitialImpression = 0,
    BonusCompleted = 1,
    GoalCompleted = 2,
    DailyChallengeCompleted = 3,
    GamesDealt = 4,
    LevelUp = 5,
    LeaguesTierReached = 6,
}
