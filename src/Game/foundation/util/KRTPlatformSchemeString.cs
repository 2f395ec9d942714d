/*
 * Pairs one string with bit masks for the stores and environments it serves. A request matches
 * when the environment mask and the store mask of the platform in question both contain the
 * requested flags.
 */
namespace KRT.Common;

/// <summary>A string that applies to certain stores and environments; by default to all.</summary>
public sealed class KRTPlatformSchemeString
{
    /// <summary>
    /// Sets all 31 low bits, so HasFlag accepts each declared flag until a mask is narrowed.
    /// </summary>
    private const int Every = 0x7FFFFFFF;

    [Flags]
    public enum PlatformTypeiOS { Free = 1, Paid = 2 }

    [Flags]
    public enum PlatformTypeAndroid { Google = 1, Amazon = 2 }

    [Flags]
    public enum EnvironmentType { Local = 1, Dev = 2, Test = 4, Stage = 8, Prod = 16 }

    public string value = "";
    public PlatformTypeiOS platformTypeiOS = (PlatformTypeiOS)Every;
    public PlatformTypeAndroid platformTypeAndroid = (PlatformTypeAndroid)Every;
    public EnvironmentType environmentType = (EnvironmentType)Every;

    public bool IsMatch(PlatformTypeiOS ios, PlatformTypeAndroid android, EnvironmentType environment) =>
        IsMatch(KRTUtil.GetCompiledPlatform(), ios, android, environment);

    /// <summary>
    /// The store argument of the other platform is ignored. HasFlag needs all requested bits: Free
    /// | Paid fails against a mask of Free alone.
    /// </summary>
    public bool IsMatch(KRTRuntimePlatform platform, PlatformTypeiOS ios, PlatformTypeAndroid android, EnvironmentType environment) =>
        (platform == KRTRuntimePlatform.IPhone ? platformTypeiOS.HasFlag(ios) : platformTypeAndroid.HasFlag(android))
        && environmentType.HasFlag(environment);
}
