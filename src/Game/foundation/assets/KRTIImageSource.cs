namespace KRT.Common;

/// <summary>Fetches pictures by their web addresses. The game comes without one.</summary>
public interface KRTIImageSource
{
    /// <summary>Starts fetching. The picture, or null, is handed over in a later frame.</summary>
    KRTIImageDownload Download(string url, int timeoutSecs, Action<byte[]?> onDone);
}

/// <summary>A picture on its way.</summary>
public interface KRTIImageDownload
{
    /// <summary>From 0 to 1.</summary>
    float progress { get; }
}
