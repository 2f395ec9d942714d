using KRT.Common;

namespace Wendrel;

/// <summary>Counts adverts further than other games do.</summary>
public sealed class WendrelConversionValueAnalytics : KRTConversionValueAnalytics
{
    public WendrelConversionValueAnalytics() =>
        AddValuesToEvent(KRTConversionEventType.InterstitialImpression, [23, 31, 37, 43, 49, 55, 60]);
}
