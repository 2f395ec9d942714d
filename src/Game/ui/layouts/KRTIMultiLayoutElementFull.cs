using KRT.Ads;

namespace KRT.UI;

/// <summary>A layout variant that also specifies how it is presented.</summary>
public interface KRTIMultiLayoutElementFull : KRTIMultiLayoutElement
{
    bool isCovering { get; }

    bool constrainToSafeArea { get; }

    bool areBannerAdsSupported => false;

    KRTAdManager.BannerAdPosition bannerAdPosition => KRTAdManager.BannerAdPosition.TopCenter;

    KRTBannerAd? bannerAd => null;

    Transform? GetPresentationTarget();

    KRTPresentationParams? GetPresentationParams();
}
