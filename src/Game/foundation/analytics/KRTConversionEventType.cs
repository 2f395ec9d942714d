namespace KRT.Common;

/// <summary>The kinds of conversion event for which milestones are reported.</summary>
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
