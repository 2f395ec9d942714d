namespace KRT.Common;

/// <summary>One text per platform: the addresses and paths of web services.</summary>
public sealed class KRTPlatformStrings
{
    /// <summary>At least one.</summary>
    public KRTEnvironmentStrings[] values = [new()];

    /// <summary>The text for this platform, else the last one.</summary>
    public string platformValue =>
        (Array.Find(values, static entry => entry.supportedPlatform == KRTUtil.GetCompiledPlatform()) ?? values[^1]).environmentValue;
}
