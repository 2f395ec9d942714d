using KRT.Ads;
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// The space at the top for a native ad or a cross-promotion button. Both are dormant, but the buttons below adapt to them.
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

    /// <summary>Returns whether a native ad replaces the header.</summary>
    public bool DisplayNativeAd()
    {
        if ((nativeAdsObject is null && !nativeAdRequired) || !KRTNativeAdsDisplay.displaying)
            return false;
        headerLabel.Object.Parent!.Active = false;
        UpdateVxSpacers(true);
        return true;
    }

    public void HandleDismissingNativeAds() => HideNativeAd();

    /// <summary>Returns whether the buttons leave room for a native ad.</summary>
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
