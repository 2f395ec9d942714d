namespace KRT.Ads;

/// <summary>An advert that looks like a part of the game, as its provider hands it over.</summary>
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
