namespace KRT.Common;

/// <summary>One string per platform, used for the URLs and paths of web services.</summary>
public sealed class KRTPlatformStrings
{
    /// <summary>Must not be empty.</summary>
    public KRTEnvironmentStrings[] values = [new()];

    /// <summary>The string for this platform, or else the last one.</summary>
    public string platformValue =>
        (Array.Find(values, static entry => entry.supportedPlatform == KRTUtil.GetCompiledPlatform()) ?? values[^1]).environmentValue;
}
