namespace KRT.Common;

/// <summary>A design whose full picture may still have to be fetched.</summary>
public interface KRTIDownloadableDefinition
{
    bool needsMainAssetDownload { get; }

    bool isDownloading { get; }

    /// <summary>The picture has just come, and nobody has looked at it yet.</summary>
    bool shouldShowTapToView { get; }

    /// <summary>From 0 to 1. At 1 it is over; when the picture is needed still, it has failed.</summary>
    KRTEvent<float> onDownloadProgress { get; }

    void DoUpdate(KRTTimeVals argTimeVals);

    void MarkAsViewed();
}
