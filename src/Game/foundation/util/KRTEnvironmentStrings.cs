/*
 * Holds a platform, Android unless set, and a text, each also exposed read-only.
 */
namespace KRT.Common;

public sealed class KRTEnvironmentStrings
{
    public KRTRuntimePlatform platform = KRTRuntimePlatform.Android;
    public string productionValue = "";

    public KRTRuntimePlatform supportedPlatform => platform;

    public string environmentValue => productionValue;
}
