using KRT.Ads;

namespace KRT.UI;

/// <summary>The base of a screen's layout variants, the "elements" classes: templates fill their fields.</summary>
public abstract class KRTMultiLayoutElementBase : Component, KRTIMultiLayoutElementFull
{
    /// <summary>What the show and dismiss tweens move.</summary>
    public Transform? presentationTarget;

    public KRTPresentationParams? presentationParams;

    /// <summary>Whether there is room for a banner.</summary>
    public bool _areBannerAdsSupported;

    public KRTAdManager.BannerAdPosition _bannerAdPosition = KRTAdManager.BannerAdPosition.TopCenter;
    public KRTBannerAd? _bannerAd;

    /// <summary>While shown, it hides everything below it.</summary>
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
