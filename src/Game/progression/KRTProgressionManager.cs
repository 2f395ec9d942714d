using KRT.Core;

namespace KRT.Common;

/// <summary>Experience and levels.</summary>
public abstract class KRTProgressionManager : KRTSingletonManagerBehaviour<KRTProgressionManager>
{
    public static bool IsProgressionEnabled => false;

    public abstract KRTGameWonExpResult AddExpForGameWon(KRTDealBase deal, KRTDailyChallengeResults dailyResults);

    public abstract bool GetDeltaWillLevel();

    public abstract int GetDeltaNextLevel();

    public abstract void DequeueProgressionDeltaQueue();
}
