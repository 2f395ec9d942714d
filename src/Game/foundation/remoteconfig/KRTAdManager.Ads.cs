using KRT.Common;

namespace KRT.Ads;

// The game shows no ads: every request calls its onNoAdShown callback at once.
public partial class KRTAdManager
{
    public const int BANNER_AD_HEIGHT_PHONE = 50;
    public const int BANNER_AD_HEIGHT_TABLET = 90;
    public const string REWARDED_MAIN = "REWARDED";
    public const string REWARDED_BACKUP = "BACKUP - REWARDED";

    private KRTIAdEventHandler? adEventHandler;

    /// <summary>The position of a view's banner ad.</summary>
    public enum BannerAdPosition
    {
        TopLeft = 0,
        TopCenter = 1,
        TopRight = 2,
        Centered = 3,
        BottomLeft = 4,
        BottomCenter = 5,
        BottomRight = 6,
    }

    /// <summary>The keys and values that describe a shown ad. Nothing fills it, since no ad is shown.</summary>
    public sealed record AdDataEvent(KeyValuePair<string, string>[] eventdata);

    public bool demoAdsEnabled { get; private set; }

    public bool isShowingAd => false;

    /// <summary>Calls <paramref name="onNoAdShown"/> and returns false.</summary>
    public bool DisplayAd(Action? onShowStarted, Action? onFinished, Action? onNoAdShown, float timeBetweenAds = 0) =>
        DisplayAd(null, onShowStarted, onFinished, onNoAdShown);

    public virtual bool DisplayAd(Func<bool>? displayMethod, Action? onShowStarted, Action? onFinished, Action? onNoAdShown)
    {
        onNoAdShown?.Invoke();
        return false;
    }

    public bool DisplayedIncentivizedAd(Action? onShowStarted, Action? onFinished, Action? onNoAdShown) =>
        DisplayAd(onShowStarted, onFinished, onNoAdShown);

    public bool DisplayedIncentivizedAdWithTierName(string tier, Action? onShowStarted, Action? onFinished, Action? onNoAdShown) =>
        DisplayAd(onShowStarted, onFinished, onNoAdShown);

    public bool DisplayRewardedVideo(
        Action? onShowStarted, Action? onRewarded, Action? onSkipped, Action? onNoAdShown, Dictionary<string, string>? parameters = null)
    {
        adEventHandler?.OnAdRequested(parameters);
        if (TryTier(REWARDED_MAIN) || TryTier(REWARDED_BACKUP))
            return true;
        onNoAdShown?.Invoke();
        adEventHandler?.OnAdFailed($"Tier: {REWARDED_BACKUP} failed.", parameters);
        return false;

        bool TryTier(string tier) => DisplayedIncentivizedAdWithTierName(tier, Started, Finished, null);

        void Started()
        {
            adEventHandler?.OnAdStarted(parameters);
            onShowStarted?.Invoke();
        }

        void Finished()
        {
            adEventHandler?.OnAdCompleted(parameters);
            onRewarded?.Invoke();
        }
    }

    public virtual bool AreAdsEnabled(bool checkForMissingController = true) => false;

    public bool ShouldIgnoreInputBelowAd() => false;

    public KRTEvent<KRTInternalBannerAdDefinition> onInternalBannerAdClicked { get; } = new();

    public float GetBannerAdHeight() => 0;

    public string? GetLastAdNets() => null;

    public string GetAdControlVersion() => "";

    public string GetCachedAdInfo() => "";

    public string GetDemographicGender() => "";

    public string GetDemographicAgeRange() => "";

    public void EnableDemographicAds(bool enabled) => demoAdsEnabled = enabled;

    public void SetAdEventHandler(KRTIAdEventHandler? handler) => adEventHandler = handler;

    public void ActivateRewardedAds() { }

    public void ActivateRewardedAdTier(string tier) { }

    public void SetAdAudioEnabled(bool enabled) { }

    public void OnTouchCheckCancelAdShowing() { }

    public void ShowBannerAd(BannerAdPosition position) { }

    public void DismissBannerAd() { }

    public void SetCCPAOptOutStatus(bool optedOut) { }

    public void IncrementNumberOfGamesSinceLastAd() { }

    public void CreateAdLoadingScreen() { }
}
