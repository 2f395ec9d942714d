namespace KRT.Common;

/// <summary>A picture on its way.</summary>
public interface KRTIImageDownload
{
    /// <summary>From 0 to 1.</summary>
    float progress { get; }
}
