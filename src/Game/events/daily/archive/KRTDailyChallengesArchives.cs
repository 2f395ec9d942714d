namespace KRT.Common;

/// <summary>The results of every day.</summary>
public abstract class KRTDailyChallengesArchives
{
    /// <summary>The crowns of all days.</summary>
    public virtual int totalChallengesCompleted => 0;

    public virtual int GetTotalNumberOfTrophiesEarned() => 0;

    public virtual bool hasPlayedAnyChallenges => true;

    public abstract KRTDailyChallengeStatus GetStatusForDay(DateTime day);

    public abstract bool HasChallengeBeenCompleted(DateTime day);

    public abstract void MarkChallengeViewed(DateTime day);

    public abstract void MarkChallengeAttempted(DateTime day);

    public abstract int GetNumTimesDealAttempted(DateTime day);

    public abstract KRTDailyChallengeTrophyType GetNextTrophyForMonth(DateTime day);

    public abstract DateTime GetNextAvailableDailyChallengeDate(DateTime from, DateTime today);
}
