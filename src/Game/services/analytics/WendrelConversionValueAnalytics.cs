using KRT.Common;

namespace Wendrel;

/// <summary>Adds higher interstitial impression counts to the framework's conversion values.</summary>
public sealed class WendrelConversionValueAnalytics : KRTConversionValueAnalytics
{
    public WendrelConversionValueAnalytics() =>
        AddValuesToEvent(KRTConversionEventType.InterstitialImpression, [23, 31, 37, 43, 49, 55, 60]);
}
