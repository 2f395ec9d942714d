/*
 * Holds the cross-promotion state that outlives a session: the seen ids, the last used badge and
 * results ids, the config's MD5, the cached endpoint and the image cache. LoadMyData and
 * SaveMyData are mirror images over the same keys, so a field added to one must be added to the
 * other. The first update requests the local config and then registers for the ad parameters and
 * the advertising id. The pause handler is attached while the component is enabled.
 */
using KRT.Ads;
using KRT.Common;
using KRT.Core;

namespace KRT.CrossPromotion;

/// <summary>
/// The manager of cross-promotion, which advertises the publisher's other games from a downloaded config. It is dormant: the scene has no
/// such manager, and every caller checks for null.
/// </summary>
public partial class KRTCrossPromoManager : KRTSingletonManagerBehaviour<KRTCrossPromoManager>
{
    public const int MAX_SEEN_X_HISTORY = 30, NUM_MINS_BETWEEN_ATTEMPTS = 10, NUM_HOURS_BETWEEN_SUCCESS = 12;

    /// <summary>
    /// Ends each id in the saved string, so an id that contains this character would come back as
    /// two.
    /// </summary>
    private const char SEEN_GET_X_SEPARATOR = '\u0002';
    /// <summary>
    /// Except for FOLDER, which starts file paths, these are storage keys. Changing one orphans the
    /// value that players have saved under it.
    /// </summary>
    private const string FOLDER = "xpromo", LAST_BADGE = "LastUsedBadgeID", CONFIG_MD5 = "BLCrossPromoConfigMD5",
        SEEN_GET_X = "SeenGetXPromos",
        LAST_RESULTS = "LastUsedResultsID", RESULT_INDEX = "ResultPromoIndex",
        ENDPOINT = "CrossPromoCachedEndpoint", USE_CPX_TRAY = "UseCPXTray",
        IMAGE_CACHE = "CROSS_PROMO_IMAGE_CACHE";

    private readonly List<string> seenGetXOrdered = [];
    private string cachedEndpointUrl = "", blCrossPromoConfigMD5 = "", lastUsedTrayBadgeId = "", lastResultsId = "";
    private bool cachedUseCPXForTray;
    private int currentResultPromoIndex;

    /// <summary>The tags of the spots, in the order in which they are filled.</summary>
    public string[] crossPromoAdTags = [];

    public bool resultsScreenTrayEnabled, useAlternateResultScreenUIForCrossPromoTray;

    /// <summary>Phones with a lower aspect ratio have no room for the results screen's tray.</summary>
    public float resultsScreenTrayMinAspectRatioPhone = 1.75f;

    public KRTWebImageCache crossPromoImageCache { get; private set; } = new(FOLDER + "/images");

    internal static string cpxConfigFilepath => FOLDER + "/xpromoconfig.json";

    public virtual bool ShouldUseBLXTray() => cachedUseCPXForTray;

    public static bool IsInternetConnected() => KRTUtil.IsInternetAvailable();

    protected override void OnEnable()
    {
        base.OnEnable();
        Window.Paused.Add(OnApplicationPause);
    }

    protected override void OnDisable()
    {
        Window.Paused.Remove(OnApplicationPause);
        base.OnDisable();
    }

    /// <summary>
    /// Requests the local config before registering, so neither registration can bring in its
    /// handler ahead of that request. Without an ad or analytics manager, that registration is
    /// skipped.
    /// </summary>
    public override void DoFirstUpdate()
    {
        LoadLocalCpxConfig(LoadConfigTypes.Burst);
        KRTAdManager.instance?.RegisterOnAdParamsReadyCB(HandleAdParamsReady);
        KRTAnalyticsManager.instance?.AddCallbackForAdvertisingIdFetched(HandleAdvertisingIDReady);
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(LAST_BADGE, lastUsedTrayBadgeId);
        argWriter.SetString(CONFIG_MD5, blCrossPromoConfigMD5);
        // Ids "a" and "b" become "a", separator, "b", separator. An empty list becomes an empty
        // string.
        argWriter.SetString(SEEN_GET_X, string.Concat(seenGetXOrdered.Select(static id => id + SEEN_GET_X_SEPARATOR)));
        argWriter.SetString(LAST_RESULTS, lastResultsId);
        argWriter.SetInt(RESULT_INDEX, currentResultPromoIndex);
        argWriter.SetString(ENDPOINT, cachedEndpointUrl);
        argWriter.SetBool(USE_CPX_TRAY, cachedUseCPXForTray);
        argWriter.SaveMyDataWithPrefix(crossPromoImageCache, IMAGE_CACHE);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        lastUsedTrayBadgeId = argReader.GetString(LAST_BADGE, "");
        blCrossPromoConfigMD5 = argReader.GetString(CONFIG_MD5, "");
        // Without this, a second load would append the saved ids to those already in the list.
        seenGetXOrdered.Clear();
        // Dropping empty entries removes the piece after the last separator, and makes an empty
        // string load as no ids.
        seenGetXOrdered.AddRange(argReader.GetString(SEEN_GET_X, "").Split(SEEN_GET_X_SEPARATOR, StringSplitOptions.RemoveEmptyEntries));
        lastResultsId = argReader.GetString(LAST_RESULTS, "");
        currentResultPromoIndex = argReader.GetInt(RESULT_INDEX, 0);
        cachedEndpointUrl = argReader.GetString(ENDPOINT, "");
        cachedUseCPXForTray = argReader.GetBool(USE_CPX_TRAY, defaultValue: false);
        // The prefix keeps the image cache's keys apart from the manager's own, and must equal the
        // one used for saving.
        argReader.LoadMyDataWithPrefix(crossPromoImageCache, IMAGE_CACHE);
    }
}
