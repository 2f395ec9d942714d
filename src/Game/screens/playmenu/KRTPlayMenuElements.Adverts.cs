using KRT.Ads;
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// Room at the top for an advert or a promoted game. Neither ever comes, but the buttons below know what to do.
public partial class KRTPlayMenuElements
{
    private const float ROOMY_ASPECT_RATIO = 1.586f;
    private const int MANY_BUTTONS = 5;

    public KRTNativeAdsDisplay? nativeAdsObject;
    public bool nativeAdRequired;

    private bool IsTopTaken => KRTNativeAdsDisplay.displaying ||
        (KRTCrossPromoPlayMenuManager.FeatureIsSupported && KRTCrossPromoPlayMenuManager.instance.IsCrossPromoButtonActive(layoutType));

    public void AttachCrossPromoButtonIfNeeded()
    {
        if (KRTCrossPromoPlayMenuManager.FeatureIsSupported)
            KRTCrossPromoPlayMenuManager.instance.AttachCrossPromoButtonIfNeeded(layoutType, buttonParent.Object);
    }

    public void HideNativeAd()
    {
        if (nativeAdsObject is not { } advert)
            return;
        advert.Hide();
        headerLabel.Object.Parent!.Active = true;
        UpdateVxSpacers(false);
    }

    /// <summary>Says whether an advert takes the header's place.</summary>
    public bool DisplayNativeAd()
    {
        if ((nativeAdsObject is null && !nativeAdRequired) || !KRTNativeAdsDisplay.displaying)
            return false;
        headerLabel.Object.Parent!.Active = false;
        UpdateVxSpacers(true);
        return true;
    }

    public void HandleDismissingNativeAds() => HideNativeAd();

    /// <summary>Whether the buttons leave room for an advert.</summary>
    public bool CanFitNativeAd() => _playMenuType != PlayMenuType.V5 || KRTUtil.IsDeviceTablet() ||
        KRTUtil.GetScreenAspectRatio() > ROOMY_ASPECT_RATIO || GetNumButtonsVisible() < MANY_BUTTONS;

    private void UpdateVxSpacers(bool isAdvertShown)
    {
        if (_playMenuType != PlayMenuType.Vx)
            return;
        vxTopSpacerForStandardHeader!.Active = vxBottomSpacerForStandardHeader!.Active = !isAdvertShown;
        vxTopSpacerForNativeAdHeader!.Active = vxBottomSpacerForNativeAdHeader!.Active = isAdvertShown;
    }
}
