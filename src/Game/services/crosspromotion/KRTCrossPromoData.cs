using System.Text.Json;
using KRT.Assets;
using KRT.Common;
using KRT.Extensions;

namespace KRT.CrossPromotion;

/// <summary>A promoted game: its words, its picture, and where it can be had.</summary>
public abstract class KRTCrossPromoData
{
    private KRTAsset<Texture>? _picture;

    /// <param name="images">Starts to fetch the picture; without it the record is only there to be compared.</param>
    protected KRTCrossPromoData(KRTCrossPromoConfig.PromoJsonObject source, string? androidBundleId, KRTWebImageCache? images)
    {
        Source = source;
        this.androidBundleId = androidBundleId ?? "";
        iOSStoreId = source.iOsStoreId.ToInt32(0);
        Dictionary<string, string?> network = new()
        {
            ["skVersion"] = source.skVersion,
            ["skAdNetworkIdentifier"] = source.skAdNetworkIdentifier,
            ["skAdNetworkCampaignId"] = source.skAdNetworkCampaignId,
            ["skiTunesItemIdentifier"] = source.skiTunesItemIdentifier,
            ["skAdNetworkNonce"] = source.skAdNetworkNonce,
            ["skAdNetworkSourceAppIdentifier"] = source.skAdNetworkSourceAppIdentifier,
            ["skAdNetworkTimestamp"] = source.skAdNetworkTimestamp,
            ["skAdNetworkAttributionSignature"] = source.skAdNetworkAttributionSignature,
        };
        skAdNetworkParamsJson = network.Values.Any(string.IsNullOrEmpty) ? "" : JsonSerializer.Serialize(network);
        if (images is null || imageUrl.Length == 0)
            return;
        images.CacheImage(imageUrl, 60, null);
        cachedImageFilepath = images.GetFilepathForUrl(imageUrl);
    }

    public string title => Source.titleText ?? "";

    public string imageUrl => Source.imageUrl ?? "";

    public string analyticsAppName => Source.analyticsAppName ?? "";

    public string impressionTracker => Source.blxImpressionTracker ?? "";

    public string clickTracker => Source.blxClickTracker ?? "";

    public string attributionLink => Source.kochavaAttribution ?? "";

    public string androidStoreUrl => Source.androidStoreUrl ?? "";

    public string androidBundleId { get; }

    public int iOSStoreId { get; }

    public string cachedImageFilepath { get; } = "";

    /// <summary>For another store's attribution; empty unless all of it is known.</summary>
    public string skAdNetworkParamsJson { get; }

    public Texture? image => _picture?.asset;

    public bool isInstalled => androidBundleId.Length > 0 && KRTUtil.ApplicationInstalled(androidBundleId);

    protected KRTCrossPromoConfig.PromoJsonObject Source { get; }

    /// <summary>Null when the picture has not come or is none.</summary>
    public Texture? LoadImageTexture()
    {
        UnloadResources();
        _picture = KRTFileAssetLoader.LoadTexture(cachedImageFilepath);
        return image;
    }

    public void UnloadResources()
    {
        _picture?.Unload();
        _picture = null;
    }

    protected static bool AreFilled(params ReadOnlySpan<string?> texts)
    {
        foreach (string? text in texts)
        {
            if (string.IsNullOrEmpty(text))
                return false;
        }
        return true;
    }
}
