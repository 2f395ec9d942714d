/*
 * Carries one background record from the manifest to KRTDynamicContentBackgroundDefinition, which
 * validates it and copies its values. Only the thumbnail is requested here; the main asset is
 * requested elsewhere, on demand or for the current background.
 */
using KRT.Networking;

namespace KRT.Common;

/// <summary>A background in the manifest. Modes are written as the names in <see cref="KRTBackgroundDefinition"/>.</summary>
public sealed class KRTDynamicContentJsonBg
{
    public string name = "";
    public int uniqueId;
    public string thumbnailImage = "";
    public bool isActive;
    public bool isPuzzleUnlock;
    public int displayOrder;
    public KRTDynamicContentJsonBgMainAsset mainAsset = new();
    public string scaleMode = "";
    public string rotationMode = "";
    public string portraitCropMode = "";
    public KRTDynamicContentJsonBgCropData cropPortrait = new();
    public string landscapeCropMode = "";
    public KRTDynamicContentJsonBgCropData cropLandscape = new();

    public void CacheRequiredImages(KRTWebImageCache argCache)
    {
        // JSON can replace the default with null, so null and empty are both skipped.
        if (!string.IsNullOrEmpty(thumbnailImage))
            argCache.CacheImage(thumbnailImage, KRTNetworkingManager.DEFAULT_TIME_OUT_SECONDS, null);
    }
}

public sealed class KRTDynamicContentJsonBgMainAsset
{
    public string asset1x = "";
}

public sealed class KRTDynamicContentJsonBgCropData
{
    public float xOffset;
    public float yOffset;
    public float xScale;
    public float yScale;
}
