using System.Globalization;
using System.Text.Json;
using KRT.Ads;
using KRT.Core;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Manages dynamic content: designs downloaded after installation. A service lists them in a manifest, which takes effect at the next
/// start. Dormant: the game has no such service, so nothing is requested and the manager only serves what is cached.
/// </summary>
public partial class KRTDynamicContentManager : KRTSingletonManagerBehaviour<KRTDynamicContentManager>
{
    private const string MANIFEST_FILE = "dlc/dlc_manifest.json", IMAGE_FOLDER = "dlc/images",
        AD_PARAM_DLC_MANIFEST_URL = "DlcEndpointUrl", AD_PARAM_DLC_MANIFEST_SECRET = "DlcEndpointUrlSecret",
        AD_PARAM_DLC_MANIFEST_REFRESH_ID = "DlcRefreshId",
        // The misspelling is the value that the service sends.
        AD_PARAM_DISABLE_DYNAMIC_CONTENT_FLAG = "DYANMIC_CONTENT_DISABLED", VERSION_PLACEHOLDER = "[clientVersion]",
        NO_DEVICE_ID = "0000-0000-0000-0000";

    private readonly List<KRTDynamicContentBackgroundDefinition> dynamicBackgrounds = [];
    private readonly List<int> downloadedBgIds = [], newBgIds = [];
    private readonly List<KRTIDownloadableDefinition> downloadingItems = [];
    private readonly List<KRTDynamicContentPromo> promos = [];
    private readonly List<string> seenPromos = [];
    private string endpointUrl = "", endpointSecret = "", lastManifestMd5 = "", manifestAdParamId = "";
    private DateTime lastManifestRefreshTime;
    private uint numberOfInitiatedDownloads;
    private KRTWebImageCache dlcImageCache = null!;
    private KRTDynamicContentJsonManifest? localManifest;

    public KRTEvent onNewItemsChanged { get; } = new();

    public bool hasNewBackgrounds => newBgIds.Count > 0;

    protected virtual bool IsOnline => KRTUtil.IsInternetAvailable();

    protected virtual KRTWebImageCache CreateImageCache(string folder) => new(folder);

    public override void DoFirstUpdate()
    {
        if (localManifest is null)
            LoadLocalManifest();
        KRTAdManager.instance.RegisterOnAdParamsReadyCB(HandleAdParamsReady);
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        for (int i = downloadingItems.Count - 1; i >= 0; i--)
        {
            if (downloadingItems[i].isDownloading)
                downloadingItems[i].DoUpdate(argTimeVals);
            else if (!downloadingItems[i].needsMainAssetDownload)
                downloadingItems.RemoveAt(i);
        }
    }

    /// <summary>Returns the background with this id if its main asset is cached, else null. Used to restore a saved selection.</summary>
    public virtual KRTBackgroundDefinition? GetBackgroundForId(int argId)
    {
        try
        {
            if (localManifest is null || dynamicBackgrounds.Count == 0)
                LoadLocalManifest();
            return dynamicBackgrounds.Find(background => background.UniqueId == argId && !background.needsMainAssetDownload);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogErrorFormat(
                "KRTDynamicContentManager - Unable to load immediate background for id: {0} Reason: {1}", argId, e.Message);
            return null;
        }
    }

    /// <summary>Starts downloading a design's main asset.</summary>
    public virtual void StartDownload(KRTIDownloadableDefinition argDesign)
    {
        if (!IsOnline)
        {
            KRTUIManager.instance.ShowNetworkNotAvailableMessageBox(null);
            return;
        }
        if (argDesign is not KRTDynamicContentBackgroundDefinition background)
            return;
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "BackgroundDownloaded", new Dictionary<string, string>
        {
            ["backgrounddownloaded"] = background.UniqueId.ToString(CultureInfo.InvariantCulture),
            ["downloadnumber"] = numberOfInitiatedDownloads.ToString(CultureInfo.InvariantCulture),
        });
        background.DownloadMainAsset();
        // A background whose download failed is still in the list.
        if (!downloadingItems.Contains(background))
            downloadingItems.Add(background);
        numberOfInitiatedDownloads++;
        if (!downloadedBgIds.Contains(background.UniqueId))
            downloadedBgIds.Add(background.UniqueId);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SetupFileSystem();
    }

    // Folders are created with their first file, so this fails only for an existing folder that cannot be read.
    private void SetupFileSystem()
    {
        try
        {
            dlcImageCache = CreateImageCache(IMAGE_FOLDER);
            Files.List(IMAGE_FOLDER);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogErrorFormat("KRTDynamicContentManager - Unable to setup filesystem on device! Reason: {0}", e.Message);
            ClearInstance();
        }
    }

    /// <summary>Reads the last downloaded manifest, unless the file no longer matches its checksum.</summary>
    private void LoadLocalManifest()
    {
        if (endpointUrl == AD_PARAM_DISABLE_DYNAMIC_CONTENT_FLAG)
        {
            DisableSystem();
            return;
        }
        try
        {
            if (!Files.Exists(MANIFEST_FILE) || KRTUtil.CalcMD5FromFile(MANIFEST_FILE) != lastManifestMd5)
                return;
            localManifest = KRTDynamicContentJsonManifest.Parse(Files.ReadText(MANIFEST_FILE));
            dynamicBackgrounds.Clear();
            promos.Clear();
            foreach (KRTDynamicContentJsonBg record in localManifest.backgrounds)
                AddBackground(record);
            promos.AddRange(localManifest.promotions
                .Select(p => KRTDynamicContentPromo.CreateFromJson(p, dlcImageCache)).OfType<KRTDynamicContentPromo>());
            dlcImageCache.DeleteUnusedImages();
            dlcImageCache.WaitForAllDownloadsToComplete(HandleDownloadsCompleted);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            KRTLogger.LogErrorFormat("KRTDynamicContentManager - Unable to load local config. Reason: {0}", e.Message);
        }
    }

    private void AddBackground(KRTDynamicContentJsonBg record)
    {
        if (KRTDynamicContentBackgroundDefinition.CreateFromJson(record, dlcImageCache) is not { } background)
            return;
        dynamicBackgrounds.Add(background);
        if (!downloadedBgIds.Contains(background.UniqueId))
            return;
        // Requesting the image again marks it as used, so DeleteUnusedImages keeps it.
        if (background.needsMainAssetDownload)
            downloadedBgIds.Remove(background.UniqueId);
        else
            background.DownloadMainAsset();
    }

    private void HandleDownloadsCompleted() =>
        KRTGameLogic.instance.playCustomizationOptions?.AddDynamicBackgrounds(
            dynamicBackgrounds.Where(static background => background.IsActive));
}
