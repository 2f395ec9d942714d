namespace KRT.Ads;

/// <summary>A provider's native ad, which is styled as a part of the game's UI.</summary>
public interface KRTINativeAdsDisplay
{
    bool hasAdToShow { get; }

    bool nativeAdWasShown { get; set; }

    bool nativeAdWasClicked { get; }

    Texture? iconImage { get; }

    Texture? privacyImage { get; }

    string titleText { get; }

    string bodyText { get; }

    string callToActionText { get; }

    bool displaying { get; }

    void RetrieveNativeAd();

    void DismissNativeAd();

    void IncrementGamesPlayed();

    void DecrementGamesPlayed();

    void SetupNativeAd();

    void PrivacyButtonClicked();

    void AdClicked();

    void ResetGameCounter();
}
