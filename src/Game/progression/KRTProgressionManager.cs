/*
 * Defines what the game asks about experience and levels. The virtual members answer neutrally,
 * with zero or no effect, until a subclass overrides them, while the reward for a win and the
 * handling of queued deltas are abstract and must be supplied.
 */
using KRT.Core;

namespace KRT.Common;

/// <summary>Experience and levels.</summary>
public abstract class KRTProgressionManager : KRTSingletonManagerBehaviour<KRTProgressionManager>
{
    /// <summary>
    /// Static, so a subclass cannot override it: callers that read it through this class get false.
    /// </summary>
    public static bool IsProgressionEnabled => false;

    public virtual uint GetPlayerLevel() => 0;

    public virtual uint GetTotalExperiencePointsNeededForLevel(uint level) => 0;

    public virtual int GetNewestTitleIDForLevel(uint level) => 0;

    public virtual void AddExpToPlayer(uint exp, bool queueDelta) { }

    public virtual uint GetTotalPlayerExp() => 0;

    public virtual uint GetRemainingExpThresholdForNextPlayerLevel() => 0;

    public abstract KRTGameWonExpResult AddExpForGameWon(KRTDealBase deal, KRTDailyChallengeResults dailyResults);

    public virtual void SetTitleGenderSelected(KRTGender gender) { }

    public abstract bool GetDeltaWillLevel();

    public abstract int GetDeltaNextLevel();

    public abstract void DequeueProgressionDeltaQueue();
}
