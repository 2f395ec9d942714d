/*
 * Turns a tap on the cell into a selection or a download, and keeps the overlay in step with the
 * design's state. The shared state is dlcModel, which loading sets and resetting clears. After a
 * tap starts a download, progress events move the slider until the end is reported.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// Downloadable designs: while the main asset is missing, a tap starts its download.
public partial class KRTCustomizeItem
{
    /// <summary>
    /// Progress from here on counts as the end: 0.5 moves the slider, 1 switches the text.
    /// </summary>
    private const float DONE = 0.99f;

    private KRTIDownloadableDefinition? dlcModel;

    public virtual void OnPointerClick()
    {
        // Null also matches, so ordinary designs, the photo cell and finished downloads go
        // straight to the owner.
        if (dlcModel is not { needsMainAssetDownload: true } missing)
        {
            itemClicked?.Invoke(this);
            return;
        }
        if (missing.isDownloading)
            return;
        sliderDownloadProgress.Value = 0;
        KRTDynamicContentManager.instance?.StartDownload(missing);
        // Reads the state again, because StartDownload returns without starting anything when
        // offline; the cell then still offers the download.
        UpdateUiForDownloadState(missing);
    }

    public virtual void UpdateUiForDownloadState(KRTIDownloadableDefinition? argDesign)
    {
        bool isWaiting = argDesign is { needsMainAssetDownload: true } or { shouldShowTapToView: true };
        SetActive(parentDownloadingOverlay, isWaiting);
        SetActive(downloadIcon, active: false);
        if (!isWaiting)
            return;
        if (argDesign!.shouldShowTapToView)
            ShowDownloadState(LocKey.KRT.CUSTOMIZATION_TAP_TO_USE, showIcon: false, showProgress: false);
        else if (argDesign.isDownloading)
            ShowDownloadState(LocKey.KRT.CUSTOMIZATION_DOWNLOADING, showIcon: false, showProgress: true);
        else
            ShowDownloadState(LocKey.KRT.CUSTOMIZATION_TAP_TO_DOWNLOAD, showIcon: true, showProgress: false);
    }

    private void HandleDownloadProgressUpdate(float argProgress)
    {
        if (argProgress < DONE)
        {
            // The end does not prove success: if the asset is still missing, the next branch
            // offers the download again.
            sliderDownloadProgress.Value = argProgress;
        }
        else if (dlcModel is { needsMainAssetDownload: true })
            UpdateUiForDownloadState(dlcModel);
        else
            ShowDownloadState(LocKey.KRT.CUSTOMIZATION_TAP_TO_USE, showIcon: false, showProgress: false);
    }

    private void ShowDownloadState(LocKey.KRT text, bool showIcon, bool showProgress)
    {
        SetActive(downloadIcon, showIcon);
        SetActive(sliderDownloadProgress.Object, showProgress);
        if (lblDownloadStatus is { } status)
            status.Text = KRTLocalization.Get(text);
    }
}
