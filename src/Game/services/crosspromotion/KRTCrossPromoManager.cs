using KRT.Core;

namespace KRT.CrossPromotion;

/// <summary>Tells of the maker's other games.</summary>
public abstract class KRTCrossPromoManager : KRTSingletonManagerBehaviour<KRTCrossPromoManager>
{
    /// <summary>Whether there is something new behind "more games".</summary>
    public abstract bool ShouldBadgeCrossPromoTray();
}
