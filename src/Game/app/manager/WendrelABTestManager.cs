using KRT.Common;

namespace Wendrel;

/// <summary>This game's A/B test manager.</summary>
public sealed class WendrelABTestManager : KRTABTestManager
{
    public static WendrelABTestManager gameInstance => (WendrelABTestManager)instance;
}
