/*
 * Wraps the JSON fields of a promo, replacing missing texts with empty strings, and owns the
 * texture loaded for it. The constructor asks the image cache to download the picture and
 * remembers its file path. LoadImageTexture reads that file later, and UnloadResources gives the
 * texture back. Subclasses pass in the Android package name and use AreFilled to decide whether
 * the promo is complete.
 */
using System.Text.Json;
using KRT.Assets;
using KRT.Common;
using KRT.Extensions;

namespace KRT.CrossPromotion;

/// <summary>The data of one cross-promotion: the promoted game's texts, image and store links.</summary>
public abstract class KRTCrossPromoData
{
    private KRTAsset<Texture>? _imageAsset;

    /// <param name="images">Starts downloading the image. Null if the instance is only used for comparison.</param>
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
        // One missing or empty value blanks the whole text, so a partly filled set is never passed
        // on.
        skAdNetworkParamsJson = network.Values.Any(string.IsNullOrEmpty) ? "" : JsonSerializer.Serialize(network);
        // Without a cache or an address, cachedImageFilepath stays empty and nothing is
        // downloaded.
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

    /// <summary>The attribution parameters for another store, as JSON; empty unless all of them are present.</summary>
    public string skAdNetworkParamsJson { get; }

    /// <summary>
    /// Null until LoadImageTexture succeeds, and again after UnloadResources.
    /// </summary>
    public Texture? image => _imageAsset?.asset;

    /// <summary>
    /// A promo without a package name counts as not installed, and the system is not asked.
    /// </summary>
    public bool isInstalled => androidBundleId.Length > 0 && KRTUtil.ApplicationInstalled(androidBundleId);

    protected KRTCrossPromoConfig.PromoJsonObject Source { get; }

    /// <summary>Returns null if the image has not been downloaded or is invalid.</summary>
    public Texture? LoadImageTexture()
    {
        // The field holds a single asset, so the earlier one must be unloaded before its reference
        // is overwritten.
        UnloadResources();
        _imageAsset = KRTFileAssetLoader.LoadTexture(cachedImageFilepath);
        return image;
    }

    public void UnloadResources()
    {
        _imageAsset?.Unload();
        // Clearing the reference makes a second call harmless and image null.
        _imageAsset = null;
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
