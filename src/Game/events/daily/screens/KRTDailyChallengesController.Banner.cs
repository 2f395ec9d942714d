/*
 * Takes the decision to show a banner, and its position, from the layout on display, but shows,
 * hides and toggles the banners in all layouts, so that they stay in step when the layout changes.
 */
using KRT.Ads;

namespace KRT.UI.DailyChallenges;

// The banner ad, in layouts that have room for it.
public partial class KRTDailyChallengesController : KRTIBannerAdDisplayer
{
    /// <summary>
    /// A tablet in landscape gets no banner, even if its layout supports one.
    /// </summary>
    public virtual bool ShouldShowBannerAd() =>
        !(KRTUIManager.instance.isTablet && KRTUIManager.isLandscape) && currentlyDisplayedElement.areBannerAdsSupported;

    public virtual KRTAdManager.BannerAdPosition GetBannerAdPosition() => currentlyDisplayedElement.bannerAdPosition;

    public virtual void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner) => ForEachLayout(e =>
    {
        if (e.areBannerAdsSupported)
            e.bannerAd?.Show(argBanner);
    });

    public virtual void HideBannerAd() => ForEachLayout(static e => e.bannerAd?.Hide());

    public void ToggleBannerAdSceneObject(bool argActive) => ForEachLayout(e =>
    {
        if (e.bannerAd is { } banner)
            banner.Object.Active = argActive;
    });
}
