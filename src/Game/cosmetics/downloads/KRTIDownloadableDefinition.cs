namespace KRT.Common;

/// <summary>A design whose main asset may still have to be downloaded.</summary>
public interface KRTIDownloadableDefinition
{
    bool needsMainAssetDownload { get; }

    bool isDownloading { get; }

    /// <summary>True when the download has finished and the design has not been viewed yet.</summary>
    bool shouldShowTapToView { get; }

    /// <summary>Reports progress from 0 to 1. At 1 the download has ended; it has failed if the main asset is still needed.</summary>
    KRTEvent<float> onDownloadProgress { get; }

    void DoUpdate(KRTTimeVals argTimeVals);

    void MarkAsViewed();
}
