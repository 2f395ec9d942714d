namespace KRT.Common;

/// <summary>Provides the current time for a view's dates.</summary>
public interface KRTITimeProvider
{
    DateTime currentTime { get; }
}
