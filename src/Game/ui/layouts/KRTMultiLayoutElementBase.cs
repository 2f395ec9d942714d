using KRT.Ads;

namespace KRT.UI;

/// <summary>The base of a view's layout variants (the "Elements" classes). Templates fill their fields.</summary>
public abstract class KRTMultiLayoutElementBase : Component, KRTIMultiLayoutElementFull
{
    /// <summary>The transform that the show and dismiss tweens move.</summary>
    public Transform? presentationTarget;

    public KRTPresentationParams? presentationParams;

    /// <summary>Whether the variant has room for a banner ad.</summary>
    public bool _areBannerAdsSupported;

    public KRTAdManager.BannerAdPosition _bannerAdPosition = KRTAdManager.BannerAdPosition.TopCenter;
    public KRTBannerAd? _bannerAd;

    /// <summary>Whether the variant hides everything below it.</summary>
    public bool _isCovering;

    public bool _constrainToSafeArea;

    public virtual Transform? GetPresentationTarget() => presentationTarget;

    public virtual KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual KRTAdManager.BannerAdPosition bannerAdPosition => _bannerAdPosition;

    public virtual KRTBannerAd? bannerAd => _bannerAd;

    public virtual bool isCovering => _isCovering;

    public virtual bool constrainToSafeArea => _constrainToSafeArea;

    public virtual KRTLayout layoutType { get; set; } = new();

    public virtual bool areBannerAdsSupported => _areBannerAdsSupported;
}
