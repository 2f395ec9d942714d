/*
 * Carries one promo record from the manifest and requests its popup image ahead of time, because a
 * promo is due only once that image is cached.
 */
using KRT.Networking;

namespace KRT.Common;

/// <summary>A promo in the manifest: a message box that announces backgrounds.</summary>
public sealed class KRTDynamicContentJsonPromo
{
    public string promoId = "";
    public string popupMinDate = "";
    public string popupMaxDate = "";
    public string popupTitle = "";
    public string popupBody = "";
    public string popupImage = "";
    public bool badgeSettings;
    public int[] targetBackgrounds = [];

    public void CacheRequiredImages(KRTWebImageCache argCache)
    {
        if (!string.IsNullOrEmpty(popupImage))
            argCache.CacheImage(popupImage, KRTNetworkingManager.DEFAULT_TIME_OUT_SECONDS, null);
    }
}
