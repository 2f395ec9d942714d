namespace KRT.Common;

/// <summary>The platforms that settings tell apart. The desktop takes the values of <see cref="Android"/>.</summary>
public enum KRTRuntimePlatform
{
    Android = 0,
    IPhone = 1,
}
