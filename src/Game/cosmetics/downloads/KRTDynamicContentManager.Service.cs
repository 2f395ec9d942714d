/*
 * Fetches the dynamic content manifest, stores it in a file and keeps the service's state across
 * sessions. LoadMyData restores the last endpoint and refresh id, and HandleAdParamsReady compares
 * them with the current ad parameters to decide whether to send a signed request. HandleManifest
 * then saves the response, records its checksum and refresh id, and starts caching the images it
 * needs. DisableSystem deletes the content and stores a flag in place of the endpoint URL. The id
 * lists are shared with the promo and badge code of this class.
 */
using System.Text.Json;
using KRT.Ads;
using KRT.Extensions;
using KRT.Networking;

namespace KRT.Common;

// Requests to the dynamic content service, and the saved state.
public partial class KRTDynamicContentManager
{
    /// <summary>
    /// These keys name values in existing saves. After a rename, the old value is no longer found
    /// and the default is loaded.
    /// </summary>
    private const string ENDPOINT_URL = "dlc_last_endpoint_url", ENDPOINT_SECRET = "dlc_last_endpoint_secret",
        CONFIG_MD5 = "dlc_last_config_md5",
        REFRESH_TIME = "dlc_last_manifest_refresh_time", DOWNLOAD_COUNT = "dlc_download_count", MANIFEST_ID = "dlc_manifest_id",
        DISPLAYED_PROMOS = "dlc_displayed_promos", DOWNLOADED_BACKGROUNDS = "dlc_downloaded_bgs", NEW_BACKGROUNDS = "dlc_new_bgs",
        IMAGE_CACHE_PREFIX = "dlc_image_cache";

    /// <summary>
    /// Each id is followed by its separator, so a promo id must not contain that character.
    /// </summary>
    private const char PROMO_SEPARATOR = '\u0002', ID_SEPARATOR = ' ';

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        endpointUrl = argReader.GetString(ENDPOINT_URL, "");
        endpointSecret = argReader.GetString(ENDPOINT_SECRET, "");
        lastManifestMd5 = argReader.GetString(CONFIG_MD5, "");
        lastManifestRefreshTime = argReader.GetDateTime(REFRESH_TIME, default);
        numberOfInitiatedDownloads = argReader.GetUInt(DOWNLOAD_COUNT, 0);
        manifestAdParamId = argReader.GetString(MANIFEST_ID, "");
        Replace(seenPromos, argReader.GetString(DISPLAYED_PROMOS, "").Split(PROMO_SEPARATOR, StringSplitOptions.RemoveEmptyEntries));
        Replace(downloadedBgIds, ReadIds(argReader.GetString(DOWNLOADED_BACKGROUNDS, "")));
        Replace(newBgIds, ReadIds(argReader.GetString(NEW_BACKGROUNDS, "")));
        argReader.LoadMyDataWithPrefix(dlcImageCache, IMAGE_CACHE_PREFIX);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(ENDPOINT_URL, endpointUrl);
        argWriter.SetString(ENDPOINT_SECRET, endpointSecret);
        argWriter.SetString(CONFIG_MD5, lastManifestMd5);
        argWriter.SetDateTime(REFRESH_TIME, lastManifestRefreshTime);
        argWriter.SetUInt(DOWNLOAD_COUNT, numberOfInitiatedDownloads);
        argWriter.SetString(MANIFEST_ID, manifestAdParamId);
        argWriter.SetString(DISPLAYED_PROMOS, string.Concat(seenPromos.Select(static id => id + PROMO_SEPARATOR)));
        argWriter.SetString(DOWNLOADED_BACKGROUNDS, WriteIds(downloadedBgIds));
        argWriter.SetString(NEW_BACKGROUNDS, WriteIds(newBgIds));
        argWriter.SaveMyDataWithPrefix(dlcImageCache, IMAGE_CACHE_PREFIX);
    }

    /// <summary>Requests the manifest whenever the ad parameters change its URL, secret or refresh id.</summary>
    public virtual void HandleAdParamsReady()
    {
        KRTAdManager values = KRTAdManager.instance;
        string url = values.GetAdParamString(AD_PARAM_DLC_MANIFEST_URL), secret = values.GetAdParamString(AD_PARAM_DLC_MANIFEST_SECRET),
            id = values.GetAdParamString(AD_PARAM_DLC_MANIFEST_REFRESH_ID);
        // The refresh id is not stored here but in HandleManifest after success. A failed request
        // therefore leaves the ids different, and the next call tries again.
        if ((url, secret, id) == (endpointUrl, endpointSecret, manifestAdParamId))
            return;
        (endpointUrl, endpointSecret) = (url, secret);
        // An empty URL or the disabling flag is remembered but sends no request.
        if (url.Length > 0 && url != AD_PARAM_DISABLE_DYNAMIC_CONTENT_FLAG)
            DownloadManifestForNextSession();
    }

    public virtual void DownloadManifestForNextSession()
    {
        var parameters = new Dictionary<string, object?> { ["v"] = 1, ["h"] = 0, ["i"] = GetDeviceId(), ["m"] = GetDeviceModel() };
        // The signature covers the parameters present at this point, so a new parameter that must
        // be signed belongs above this line.
        parameters["signature"] = KRTUtil.CalcServerSignatureFromDictionary(parameters, includeKeys: false, endpointSecret);
        // The version is filled into a copy. The stored URL keeps its placeholder and so still
        // compares equal to the ad parameter.
        SendRequest(endpointUrl.Replace(VERSION_PLACEHOLDER, KRTUtil.versionFull, StringComparison.Ordinal), parameters, HandleManifest);
    }

    /// <summary>
    /// The advertising id is used only when analytics exists and tracking is not limited. Otherwise
    /// NO_DEVICE_ID is sent.
    /// </summary>
    public static string GetDeviceId() => KRTNetworkingManager.UrlEncode(
        KRTAnalyticsManager.instance is { advertisingTrackingLimited: false } analytics ? analytics.advertisingID : NO_DEVICE_ID);

    public static string GetDeviceModel() => KRTNetworkingManager.UrlEncode(KRTUtil.GetAndroidDeviceModel());

    /// <summary>Deletes all downloaded content. The system stays disabled until the ad parameters name another endpoint.</summary>
    public virtual void DisableSystem()
    {
        dlcImageCache.DeleteAll();
        newBgIds.Clear();
        seenPromos.Clear();
        // SaveMyData writes this flag like any endpoint, so the disabled state lasts into the next
        // session.
        endpointUrl = AD_PARAM_DISABLE_DYNAMIC_CONTENT_FLAG;
        endpointSecret = lastManifestMd5 = "";
        try
        {
            Files.Delete(MANIFEST_FILE);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Without its checksum the file is ignored.
        }
    }

    protected virtual void SendRequest(
        string address, Dictionary<string, object?> parameters, KRTNetworkingManager.RESTResponseHandler onResponse) =>
        KRTNetworkingManager.ExecuteAsyncRESTRequest(KRTRESTMethod.GET, address, "", onResponse, parameters);

    // On any error in the response the old manifest is kept.
    private void HandleManifest(KRTRESTResponse response)
    {
        if (response.responseStatus != KRTResponseStatus.Completed)
            return;
        KRTDynamicContentJsonManifest manifest;
        try
        {
            // Parsing comes before writing, so a completed response that is not a manifest never
            // overwrites the old file.
            manifest = KRTDynamicContentJsonManifest.Parse(response.content);
            Files.WriteText(MANIFEST_FILE, response.content);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            return;
        }
        // The checksum is taken from the file just written, so it describes what is on disk rather
        // than the text in memory.
        lastManifestMd5 = KRTUtil.CalcMD5FromFile(MANIFEST_FILE);
        lastManifestRefreshTime = KRTDateTime.Now;
        manifestAdParamId = KRTAdManager.instance.GetAdParamString(AD_PARAM_DLC_MANIFEST_REFRESH_ID);
        // Id 0 stands for no current background when choosing whose main asset to cache.
        manifest.CacheRequiredImages(dlcImageCache, KRTGameLogic.instance.CurrentBackground?.UniqueId ?? 0);
    }

    private static void Replace<T>(List<T> list, IEnumerable<T> items)
    {
        // The list is emptied before the items are read, so a lazy sequence must not draw on the
        // same list.
        list.Clear();
        list.AddRange(items);
    }

    /// <summary>
    /// Ids 4 and 17 become "4 17 " with a trailing separator, and ReadIds drops the empty piece
    /// after it. The invariant format keeps the text independent of the device's culture.
    /// </summary>
    private static string WriteIds(List<int> ids) =>
        string.Concat(ids.Select(static id => FormattableString.Invariant($"{id}{ID_SEPARATOR}")));

    private static IEnumerable<int> ReadIds(string text) =>
        text.Split(ID_SEPARATOR, StringSplitOptions.RemoveEmptyEntries).Select(static id => id.ToInt32(0));
}
