using System.Text.Json;

namespace KRT.Common;

/// <summary>The dynamic content manifest: the backgrounds that the service offers, and the promos that announce them.</summary>
public sealed class KRTDynamicContentJsonManifest
{
    public KRTDynamicContentJsonPromo[] promotions = [];
    public KRTDynamicContentJsonBg[] backgrounds = [];

    /// <summary>Throws a <see cref="JsonException"/> when the text is not a manifest. Null entries in its lists are dropped.</summary>
    public static KRTDynamicContentJsonManifest Parse(string text)
    {
        KRTDynamicContentJsonManifest manifest = JsonSerializer.Deserialize<KRTDynamicContentJsonManifest>(text, KRTPlainRecords.Options)
            ?? throw new JsonException("The manifest is empty.");
        manifest.promotions = [.. (manifest.promotions ?? []).OfType<KRTDynamicContentJsonPromo>()];
        manifest.backgrounds = [.. (manifest.backgrounds ?? []).OfType<KRTDynamicContentJsonBg>()];
        return manifest;
    }

    /// <summary>Caches the promo images, the thumbnails and the main asset of the current background.</summary>
    public void CacheRequiredImages(KRTWebImageCache argCache, int argCurrentBackground)
    {
        foreach (KRTDynamicContentJsonPromo promo in promotions)
            promo.CacheRequiredImages(argCache);
        foreach (KRTDynamicContentJsonBg background in backgrounds)
        {
            background.CacheRequiredImages(argCache);
            if (background.uniqueId == argCurrentBackground && background.mainAsset?.asset1x is { } picture)
                argCache.CacheImage(picture, KRTDynamicContentBackgroundDefinition.DL_TIMEOUT_MAX_DUR_SECS, null);
        }
    }
}
