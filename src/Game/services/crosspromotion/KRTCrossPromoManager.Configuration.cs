/*
 * Downloads the promo config, stores it with its hash and fills the promo lists from it.
 * HandleAdParamsReady and HandleAdvertisingIDReady may come in either order, and the later one
 * starts the download. HandleConfig saves the response, and LoadLocalCpxConfig reads the saved
 * file back into the lists, so the lists are filled only through the file. Once the tray images
 * are downloaded, HandleAllImagesCacheCompleted assigns promos to the spots. OnApplicationPause
 * repeats the download when the last one is old enough.
 */
using System.Text;
using System.Text.Json;
using KRT.Ads;
using KRT.Common;
using KRT.Networking;
using KRT.UI;

namespace KRT.CrossPromotion;

// The downloaded config is cached in a file. GetX promos are read from it at the next launch, tray promos at once.
public partial class KRTCrossPromoManager
{
    /// <summary>
    /// The flags can be combined: Burst reads the GetX offers, TrayResults reads the tray and
    /// results screen promos.
    /// </summary>
    [Flags]
    public enum LoadConfigTypes { Burst = 1, TrayResults = 2 }

    private readonly List<KRTCrossPromoGetXData> activeGetX = [];
    /// <summary>
    /// Low-priority result promos are held in unusedResultPromos while there are better ones to
    /// show.
    /// </summary>
    private readonly List<KRTCrossPromoSpotData> trayPromos = [], resultPromos = [], unusedResultPromos = [];
    private KRTCrossPromoConfig? loadedConfigData;
    private bool receivedAdvertisingId, receivedAdParams;
    /// <summary>
    /// The default value means that no attempt, or no success, has happened yet.
    /// </summary>
    private DateTime lastAttemptedSync, lastSuccessfulSync;
    private int numHighPriorityPromos;
    private string currentTrayBadgeId = "", blxCrossPromoTrayOpenTracker = "";

    /// <summary>Whether the list of GetX promos has been read, even if it is empty.</summary>
    public bool cpxBurstConfigured { get; private set; }

    public bool IsCpxBurstEnabled() => cpxBurstConfigured;

    public int GetNumberOfHighPriorityPromos() => numHighPriorityPromos;

    public void HandleAdParamsReady()
    {
        // The endpoint must be stored before the download is tried, because an empty one stops it.
        cachedEndpointUrl = KRTAdManager.instance.GetAdParamString("CpxEndpointUrl");
        cachedUseCPXForTray = KRTAdManager.instance.GetAdParamBool("CpxTrayResults");
        receivedAdParams = true;
        DownloadCacheNextCpxConfig();
    }

    public void HandleAdvertisingIDReady()
    {
        receivedAdvertisingId = true;
        DownloadCacheNextCpxConfig();
    }

    /// <summary>Loads the cached config file, unless its hash shows that it was modified.</summary>
    public void LoadLocalCpxConfig(LoadConfigTypes types)
    {
        try
        {
            // An empty endpoint turns the feature off, so the stored config and images are removed
            // too.
            if (cachedEndpointUrl.Length == 0)
            {
                ForgetConfig();
                return;
            }
            // A missing or altered file leaves the lists in memory as they are.
            if (!Files.Exists(cpxConfigFilepath) || KRTUtil.CalcMD5FromFile(cpxConfigFilepath) != blCrossPromoConfigMD5)
                return;
            string text = Files.ReadText(cpxConfigFilepath);
            if (text.Length == 0 || JsonSerializer.Deserialize<KRTCrossPromoConfig>(text) is not { } config)
                return;
            // Kept because the next request sends its validationId to the server.
            loadedConfigData = config;
            if ((types & LoadConfigTypes.Burst) != 0)
                ReadOffers(config);
            if ((types & LoadConfigTypes.TrayResults) != 0 && ShouldUseBLXTray())
                TryReadTrays(config);
        }
        catch (Exception e)
        {
            KRTLogger.LogErrorFormat(
                "KRTCrossPromoManager.ValidateBLCrossPromoConfig - Validation of dynamic config failed. Reason: {0}", e.Message);
        }
    }

    public void DownloadCacheNextCpxConfig()
    {
        // Both ready handlers call this, and the first call ends here because the other flag is
        // still false.
        if (!receivedAdParams || !receivedAdvertisingId || cachedEndpointUrl.Length == 0)
            return;
        // Set before the request, so a failed download also counts as an attempt when
        // OnApplicationPause measures the waiting time.
        lastAttemptedSync = KRTDateTime.Now;
        KRTNetworkingManager.ExecuteAsyncBrackenloftRESTRequest(KRTRESTMethod.GET, GetConfigAddress(), "", response =>
        {
            // The order matters: the new file has to be written before the trays are read from it,
            // and unused images are deleted last, after the new ones have been requested. If the
            // response failed, the trays are read from the earlier file.
            HandleConfig(response);
            if (ShouldUseBLXTray())
                LoadLocalCpxConfig(LoadConfigTypes.TrayResults);
            crossPromoImageCache.DeleteUnusedImages();
        }, null);
    }

    /// <summary>Sorts low-priority promos (installed games that are marked for it) last.</summary>
    public List<KRTCrossPromoSpotData> GetSortedPromoList(IEnumerable<KRTCrossPromoSpotData> promos) =>
        [.. promos.OrderBy(static promo => promo.isLowPriority)];

    /// <summary>Removes active GetX promos that the new config changes or lacks. New ones become active at the next launch.</summary>
    public void FilterActiveGetXWithNextConfig(KRTCrossPromoConfig next)
    {
        if (!cpxBurstConfigured || activeGetX.Count == 0)
            return;
        // The offers are built without an image cache because they only serve for comparison, so
        // nothing is downloaded.
        List<KRTCrossPromoGetXData> offers = [.. next.GetOffers().Select(static offer => new KRTCrossPromoGetXData(offer, null))];
        // Find returns null for an offer that is gone, which counts as a difference. Incomplete
        // offers have an empty id and so match no active one.
        activeGetX.RemoveAll(active => active.HasSignificantDifference(offers.Find(offer => offer.id == active.id)));
    }

    internal void HandleConfig(KRTRESTResponse response)
    {
        if (response.responseStatus != KRTResponseStatus.Completed)
            return;
        try
        {
            // A NoContent answer keeps the stored config but still counts as a successful sync.
            if (response.statusCode != KRTHttpStatusCode.NoContent)
            {
                // Parsing comes before writing, so a malformed response throws here and the
                // earlier file survives.
                if (JsonSerializer.Deserialize<KRTCrossPromoConfig>(response.content) is not { } config)
                    return;
                Files.WriteText(cpxConfigFilepath, response.content);
                // LoadLocalCpxConfig compares the file with this hash, so whatever writes the file
                // must update the hash as well.
                blCrossPromoConfigMD5 = KRTUtil.CalcMD5FromFile(cpxConfigFilepath);
                // The offers become active only later, but their images are fetched now so that
                // they are at hand by then.
                foreach (KRTCrossPromoConfig.GetXPromoJsonObject offer in config.GetOffers())
                    crossPromoImageCache.CacheImage(offer.imageUrl ?? "", KRTNetworkingManager.DEFAULT_TIME_OUT_SECONDS, null);
                FilterActiveGetXWithNextConfig(config);
            }
            // Not reached when parsing or writing fails, so the shorter retry rule can still
            // apply.
            lastSuccessfulSync = KRTDateTime.Now;
        }
        catch (Exception e)
        {
            // A bad server response must not crash the game.
            Log.Warning("KRTCrossPromoManager - The downloaded configuration was not used: " + e.Message);
        }
    }

    private void ForgetConfig()
    {
        cpxBurstConfigured = false;
        activeGetX.Clear();
        // Forgetting the history means an offer seen before could be shown again.
        seenGetXOrdered.Clear();
        if (Files.Exists(cpxConfigFilepath))
            Files.Delete(cpxConfigFilepath);
        crossPromoImageCache.DeleteAll();
    }

    private void ReadOffers(KRTCrossPromoConfig config)
    {
        activeGetX.Clear();
        activeGetX.AddRange(config.GetOffers()
            .Select(offer => new KRTCrossPromoGetXData(offer, crossPromoImageCache))
            .Where(static offer => offer.isValid));
        cpxBurstConfigured = true;
    }

    /// <summary>
    /// Handles its own errors, so a failure in the trays leaves the offers read before it in place.
    /// </summary>
    private void TryReadTrays(KRTCrossPromoConfig config)
    {
        try
        {
            ReadTrays(config);
        }
        catch (Exception e)
        {
            Log.Warning("KRTCrossPromoManager - The trays were not filled: " + e.Message);
        }
    }

    private void ReadTrays(KRTCrossPromoConfig config)
    {
        // Cleared even if the config has no tray section, so old promos do not linger.
        trayPromos.Clear();
        if (config.tray is { promotions: { } promotions } tray)
        {
            currentTrayBadgeId = tray.badgeId ?? "";
            blxCrossPromoTrayOpenTracker = tray.blxTrayOpenTracker ?? "";
            trayPromos.AddRange(GetSortedPromoList(ReadSpots(promotions)));
            numHighPriorityPromos = trayPromos.Count(static promo => !promo.isLowPriority);
        }
        resultPromos.Clear();
        unusedResultPromos.Clear();
        if (config.resultscreen is { promotions: { } resultPromotions } results)
            ReadResults(results.resetIndexId ?? "", ReadSpots(resultPromotions));
        // Assignment needs cached images, so it waits for the downloads that ReadSpots has just
        // started.
        crossPromoImageCache.WaitForAllDownloadsToComplete(HandleAllImagesCacheCompleted);
    }

    private void ReadResults(string resetId, List<KRTCrossPromoSpotData> promos)
    {
        // A new reset id restarts the rotation at the first promo; the same id continues where it
        // stopped.
        if (resetId != lastResultsId)
            (currentResultPromoIndex, lastResultsId) = (0, resetId);
        // With two normal and three low-priority promos, resultPromos gets the two and the three
        // are held back, unless the results tray is enabled, which appends them for five in all.
        // With no normal promos, the low-priority ones go straight into resultPromos.
        resultPromos.AddRange(promos.Where(static promo => !promo.isLowPriority));
        (resultPromos.Count == 0 ? resultPromos : unusedResultPromos).AddRange(promos.Where(static promo => promo.isLowPriority));
        if (resultsScreenTrayEnabled)
            resultPromos.AddRange(unusedResultPromos);
    }

    /// <summary>
    /// Null entries are skipped and incomplete promos are dropped, so the lists contain only valid
    /// ones.
    /// </summary>
    private List<KRTCrossPromoSpotData> ReadSpots(KRTCrossPromoConfig.SpotPromoJsonObject?[] promotions) =>
    [
        .. promotions.OfType<KRTCrossPromoConfig.SpotPromoJsonObject>()
            .Select(promo => new KRTCrossPromoSpotData(promo, crossPromoImageCache))
            .Where(static promo => promo.isValid),
    ];

    private string GetConfigAddress()
    {
        var address = new StringBuilder(cachedEndpointUrl);
        KRTUtil.ReplaceStringBuilderDataParameters(address);
        KRTUIManager? ui = KRTUIManager.instance;
        Insert("[configValidationId]", loadedConfigData?.validationId ?? "");
        Insert("[latEnabled]", KRTUtil.IsLimitAdTrackingEnabled().ToString());
        // Without a UI manager, the image sizes are sent as 0x0.
        Insert("[burstImageSize]", Size(ui?.GetCrossPromoGetXImagePixelSize() ?? default));
        Insert("[trayImageSize]", Size(ui?.GetCrossPromoTrayImagePixelSize() ?? default));
        Insert("[resultsImageSize]", Size(ui?.GetCrossPromoResultsImagePixelSize() ?? default));
        return address.ToString();

        void Insert(string placeholder, string value) => address.Replace(placeholder, KRTNetworkingManager.UrlEncode(value));

        // Sizes are rounded to whole pixels: 279.6 by 280.2 becomes 280x280.
        static string Size(Vector2 pixels) => $"{(int)MathF.Round(pixels.X)}x{(int)MathF.Round(pixels.Y)}";
    }

    private void OnApplicationPause(bool isPaused)
    {
        // Runs on both pausing and resuming, so a tap after coming back is not blocked by an
        // unfinished cooldown.
        clickActionLock = false;
        if (isPaused || cachedEndpointUrl.Length == 0 || !IsInternetConnected())
            return;
        DateTime now = KRTDateTime.Now;
        // After a success, only its age counts. Before that, the age of the last attempt decides.
        // With neither, nothing starts here, because the ready handlers begin the first download.
        if (lastSuccessfulSync != default
            ? now - lastSuccessfulSync > TimeSpan.FromHours(NUM_HOURS_BETWEEN_SUCCESS)
            : lastAttemptedSync != default && now - lastAttemptedSync > TimeSpan.FromMinutes(NUM_MINS_BETWEEN_ATTEMPTS))
            DownloadCacheNextCpxConfig();
    }
}
