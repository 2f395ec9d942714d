namespace KRT.Common;

/// <summary>An image download in progress.</summary>
public interface KRTIImageDownload
{
    /// <summary>From 0 to 1.</summary>
    float progress { get; }
}
