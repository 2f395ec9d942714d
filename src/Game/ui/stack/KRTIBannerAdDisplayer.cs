using KRT.Ads;

namespace KRT.UI;

/// <summary>A view with room for a banner ad.</summary>
public interface KRTIBannerAdDisplayer
{
    bool ShouldShowBannerAd();

    KRTAdManager.BannerAdPosition GetBannerAdPosition();

    void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner);

    void HideBannerAd();
}
