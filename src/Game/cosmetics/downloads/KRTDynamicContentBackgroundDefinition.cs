/*
 * Describes a background whose pictures live in a web image cache and are addressed by URL.
 * CreateFromJson checks a manifest record and requests the thumbnail. DownloadMainAsset then
 * starts the large download, and DoUpdate must be called repeatedly to turn its progress into
 * events and to finish it. The cache callback only records success or handles failure, so
 * completion is announced from DoUpdate. Loading the main picture clears the hint that a new
 * download is ready to view.
 */
using KRT.Assets;
using KRT.Localization;
using KRT.Networking;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// A downloadable background (dynamic content). It is offered once its thumbnail is cached; the main asset is downloaded on demand.
/// </summary>
public sealed class KRTDynamicContentBackgroundDefinition : KRTBackgroundDefinition, KRTIDownloadableDefinition
{
    public const int DL_TIMEOUT_MAX_DUR_SECS = 300;

    // Progress is reported in steps, and a fast download is stretched so that its progress bar can be seen.
    private const float DL_PROGRESS_GRANULARITY = 0.1f, DL_MIN_DURATION = 2, DONE = 0.99f, NEARLY_DONE = 0.98f;

    private KRTWebImageCache? imageCache;
    private float lastUpdateDownloadProgress;
    private double timeDownloadStarted;
    private KRTIImageDownload? downloader;
    /// <summary>
    /// The cache callback sets mainAssetCached and DoUpdate waits for it. isOffered is the plain
    /// flag, without the thumbnail condition that IsActive adds.
    /// </summary>
    private bool mainAssetCached, isOffered;

    private KRTDynamicContentBackgroundDefinition() { }

    public bool thumbnailDownloaded
    {
        get
        {
            if (imageCache is not { } cache)
                return false;
            if (cache.IsImageCached(miniAsset))
                return true;
            // Reading the property has a side effect: a missing thumbnail is requested, and a
            // later read can return true.
            cache.CacheImage(miniAsset, KRTNetworkingManager.DEFAULT_TIME_OUT_SECONDS, null);
            return false;
        }
    }

    public override bool IsActive { get => isOffered && thumbnailDownloaded; set => isOffered = value; }

    public bool needsMainAssetDownload => imageCache is not { } cache || !cache.IsImageCached(resourceName);

    public bool isDownloading => downloader is not null && lastUpdateDownloadProgress < DONE;

    public bool shouldShowTapToView { get; private set; }

    /// <summary>
    /// Listeners are removed when a download completes, so they must be added again for the next
    /// one.
    /// </summary>
    public KRTEvent<float> onDownloadProgress { get; } = new();

    /// <summary>Returns null when the record is invalid.</summary>
    public static KRTDynamicContentBackgroundDefinition? CreateFromJson(KRTDynamicContentJsonBg argJson, KRTWebImageCache argCache)
    {
        var background = new KRTDynamicContentBackgroundDefinition();
        if (!background.ParseJson(argJson))
            return null;
        background.imageCache = argCache;
        argJson.CacheRequiredImages(argCache);
        return background;
    }

    public void DownloadMainAsset()
    {
        // The old state is reset before the request, so the reset cannot wipe out a result that
        // the callback reports.
        mainAssetCached = false;
        lastUpdateDownloadProgress = 0;
        timeDownloadStarted = Time.Seconds;
        downloader = imageCache?.CacheImage(resourceName, DL_TIMEOUT_MAX_DUR_SECS, HandleMainAssetHasBeenCached);
    }

    public void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (downloader is null)
            return;
        // The slower of real progress and elapsed time wins. A download that completes in 0.5
        // seconds shows 0.5 / 2 = 0.25 then, and reaches 1 only after 2 seconds.
        float shown = Math.Min(downloader.progress, (float)Math.Clamp((Time.Seconds - timeDownloadStarted) / DL_MIN_DURATION, 0, 1));
        // The download may be complete before its file is written.
        if (!mainAssetCached)
            shown = Math.Min(shown, NEARLY_DONE);
        // NEARLY_DONE lies below DONE, so this branch cannot run until the callback has confirmed
        // the file.
        if (shown > DONE)
        {
            // The state is final before the event fires, so listeners already see isDownloading as
            // false and shouldShowTapToView as true.
            lastUpdateDownloadProgress = 1;
            downloader = null;
            shouldShowTapToView = true;
            onDownloadProgress.Trigger(1);
            onDownloadProgress.ClearAll();
        }
        else if (shown > lastUpdateDownloadProgress + DL_PROGRESS_GRANULARITY)
        {
            // After a report at 0.3, the next one waits until progress passes 0.4.
            lastUpdateDownloadProgress = shown;
            onDownloadProgress.Trigger(shown);
        }
    }

    public void MarkAsViewed() => shouldShowTapToView = false;

    public override KRTAsset<T>? LoadDefaultAsset<T>()
    {
        MarkAsViewed();
        return base.LoadDefaultAsset<T>();
    }

    public override KRTAsset<T>? LoadAsset<T>(string? assetName) =>
        assetName is not null && imageCache is { } cache && cache.IsImageCached(assetName)
            ? PhotoFile.Load<T>(cache.GetFilepathForUrl(assetName))
            : null;

    public override byte[]? ReadPicture(string assetName)
    {
        if (imageCache is not { } cache || !cache.IsImageCached(assetName))
            return null;
        // Reading the thumbnail does not count as viewing the background.
        if (assetName == resourceName)
            MarkAsViewed();
        return PhotoFile.Read(cache.GetFilepathForUrl(assetName));
    }

    private bool ParseJson(KRTDynamicContentJsonBg json)
    {
        // Everything is checked before the first assignment. A mode must match an enum name
        // exactly, and the crop data, pictures and name must not be null, though empty strings
        // pass.
        if (!Read(json.scaleMode, out BgScaleMode scale) || !Read(json.rotationMode, out BgRotationMode rotation) ||
            !Read(json.portraitCropMode, out BgPortraitCropMode portrait) ||
            !Read(json.landscapeCropMode, out BgLandscapeCropMode landscape) ||
            json is not { cropPortrait: { } tall, cropLandscape: { } wide } ||
            json is not { mainAsset.asset1x: { } picture, thumbnailImage: { } thumbnail, name: { } title })
            return false;
        (isOffered, name, UniqueId, DisplayOrder) = (json.isActive, title, json.uniqueId, json.displayOrder);
        (scaleMode, rotationMode, horizontalJustification, verticalJustification) = (scale, rotation, portrait, landscape);
        (xCropPercentOffsetPortrait, yCropPercentOffsetPortrait, xScalePortrait, yScalePortrait) =
            (tall.xOffset, tall.yOffset, tall.xScale, tall.yScale);
        (xCropPercentOffsetLandscape, yCropPercentOffsetLandscape, xScaleLandscape, yScaleLandscape) =
            (wide.xOffset, wide.yOffset, wide.xScale, wide.yScale);
        (resourceName, miniAsset) = (picture, thumbnail);
        return true;
    }

    // Enum.TryParse also accepts numbers; only names are valid here.
    private static bool Read<T>(string? name, out T value) where T : struct, Enum =>
        Enum.TryParse(name, out value) && Enum.GetName(value) == name;

    private void HandleMainAssetHasBeenCached(string url, bool success)
    {
        if (success)
        {
            mainAssetCached = true;
            return;
        }
        // Clearing the downloader stops DoUpdate, so no completion follows. The message appears
        // only while the picker is displayed, and its button sends 1 to the progress listeners
        // without setting shouldShowTapToView.
        downloader = null;
        KRTUIManager ui = KRTUIManager.instance;
        if (!ui.IsViewTypeDisplayed(typeof(KRTCustomizePickerController)))
            return;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.CUSTOMIZATION_DOWNLOAD_FAILED_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.CUSTOMIZATION_DOWNLOAD_FAILED_BODY))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_").SetButton2Active(false)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), () => onDownloadProgress.Trigger(1), KRTMessageBoxController.ButtonColor.Blue));
    }
}
