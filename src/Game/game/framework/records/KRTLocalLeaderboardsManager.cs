using KRT.Core;

namespace KRT.Common;

/// <summary>The player's own best games.</summary>
public abstract class KRTLocalLeaderboardsManager : KRTSingletonManagerBehaviour<KRTLocalLeaderboardsManager>
{
    public abstract List<KRTLocalLeaderboardResult> UpdateLeaderboardsForGameWonResult(int type, KRTGameWonResult result);
}
