using KRT.Common;

namespace Wendrel;

/// <summary>The tests of this game.</summary>
public sealed class WendrelABTestManager : KRTABTestManager
{
    public static WendrelABTestManager gameInstance => (WendrelABTestManager)instance;
}
