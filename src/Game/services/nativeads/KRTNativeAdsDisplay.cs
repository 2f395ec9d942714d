/*
 * Wires an ad's three buttons to static handlers and forwards the menu's calls to the provider
 * through null-conditional calls. Since the provider property returns null, those calls have no
 * effect and the properties that test it are false. NativeAdClicked does more than forward: its
 * network check, analytics event and interstitial setting come before the provider is reached, so
 * they do not depend on one.
 */
using KRT.Common;
using KRT.UI;

namespace KRT.Ads;

/// <summary>
/// The container for a native ad in a menu. It is dormant: no provider is ever installed, so it is only ever hidden. A template binds its
/// fields.
/// </summary>
public class KRTNativeAdsDisplay : Component
{
    private static readonly Static<bool> s_displaying = new();

    public Label? adTitleText, adText, callToActionButtonText;
    public Button callToActionButton = null!, iconButton = null!, privacyButton = null!;
    public Image? callToActionButtonImage, iconImage, privacyIcon;

    [Unbound("The button is never recolored.")]
    public Sprite? defaultCallToActionButtonSprite, colorizableCallToActionButtonSprite;

    /// <summary>
    /// Only Hide writes this, and it writes false. It is separate from the provider's own
    /// displaying flag, which shouldDisplay reads.
    /// </summary>
    public static bool displaying { get => s_displaying.Value; private set => s_displaying.Value = value; }

    public static KRTINativeAdsDisplay? nativeAdsDisplay => null;

    /// <summary>
    /// The property pattern does not match null, so without a provider this is false even while ads
    /// are enabled.
    /// </summary>
    public static bool shouldDisplay => KRTAdManager.instance.AreAdsEnabled() && nativeAdsDisplay is { displaying: true };

    public static bool nativeAdWasClicked => nativeAdsDisplay is { nativeAdWasClicked: true };

    protected override void OnCreate()
    {
        iconButton.Clicked.Add(NativeAdClicked);
        callToActionButton.Clicked.Add(NativeAdClicked);
        privacyButton.Clicked.Add(NativeAdPrivacyClicked);
    }

    public void Hide()
    {
        Object.Active = false;
        displaying = false;
    }

    public static void NativeAdClicked()
    {
        // Offline, a tap only brings up the message box: no click is logged and the interstitial
        // setting stays as it was.
        if (!KRTUtil.IsInternetAvailable())
        {
            KRTUIManager.instance.ShowNetworkNotAvailableMessageBox(null);
            return;
        }
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "NativeAd_Click");
        KRTGameLogic.instance.SetDontShowNextInterstitial();
        nativeAdsDisplay?.AdClicked();
    }

    public static void NativeAdPrivacyClicked() => nativeAdsDisplay?.PrivacyButtonClicked();

    public static void IncrementGamesCount() => nativeAdsDisplay?.IncrementGamesPlayed();

    public static void ResetGameCounter() => nativeAdsDisplay?.ResetGameCounter();

    public static void SetupNativeAd() => nativeAdsDisplay?.SetupNativeAd();

    // Deliberately empty: a provider would be installed and shown here.

    public static void SetNativeAdsDisplayObject(KRTINativeAdsDisplay? display) { }

    public static void DecrementGamesCount() { }

    public static void DismissNativeAd() { }

    public void Display() { }

    public void SetCustomCallToActionButton(Color color) { }
}
