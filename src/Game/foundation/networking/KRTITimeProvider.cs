namespace KRT.Common;

/// <summary>The time on which a screen bases its dates.</summary>
public interface KRTITimeProvider
{
    DateTime currentTime { get; }
}
