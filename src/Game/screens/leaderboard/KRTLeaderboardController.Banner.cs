/*
 * Takes the decision to show a banner ad, and its position, from the displayed layout, but shows
 * or hides the ad across the layouts.
 */
using KRT.Ads;

namespace KRT.UI;

// The banner ad, for layouts that support one.
public partial class KRTLeaderboardController : KRTIBannerAdDisplayer
{
    public virtual bool ShouldShowBannerAd() => currentlyDisplayedElement.areBannerAdsSupported;

    public virtual KRTAdManager.BannerAdPosition GetBannerAdPosition() => currentlyDisplayedElement.bannerAdPosition;

    public virtual void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner) => ForEachLayout(e =>
    {
        if (e.areBannerAdsSupported)
            e.bannerAd?.Show(argBanner);
    });

    /// <summary>
    /// Needs no check for support, since hiding only requires that a banner exists.
    /// </summary>
    public virtual void HideBannerAd() => ForEachLayout(static e => e.bannerAd?.Hide());
}
