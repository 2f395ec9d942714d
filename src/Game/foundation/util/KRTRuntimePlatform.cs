namespace KRT.Common;

/// <summary>The platforms that settings distinguish. The desktop uses the values of <see cref="Android"/>.</summary>
public enum KRTRuntimePlatform
{
    Android = 0,
    IPhone = 1,
}
