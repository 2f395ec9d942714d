using KRT.Ads;

namespace KRT.UI;

// Room for a banner, where the layout has it.
public partial class KRTLeaderboardController : KRTIBannerAdDisplayer
{
    public virtual bool ShouldShowBannerAd() => currentlyDisplayedElement.areBannerAdsSupported;

    public virtual KRTAdManager.BannerAdPosition GetBannerAdPosition() => currentlyDisplayedElement.bannerAdPosition;

    public virtual void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner) => ForEachLayout(e =>
    {
        if (e.areBannerAdsSupported)
            e.bannerAd?.Show(argBanner);
    });

    public virtual void HideBannerAd() => ForEachLayout(static e => e.bannerAd?.Hide());
}
