using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>The data of a promo for a spot in a tray.</summary>
public sealed class KRTCrossPromoSpotData : KRTCrossPromoData
{
    private readonly string androidAppUrl;

    public KRTCrossPromoSpotData(KRTCrossPromoConfig.SpotPromoJsonObject source, KRTWebImageCache images)
        : base(source, source.androidBundleId, IsComplete(source) ? images : null)
    {
        isValid = IsComplete(source);
        androidAppUrl = source.androidAppUrl ?? "";
        sortToBackWhenInstalled = source.clientSortWhenInstalled;
        appIsAlreadyInstalledOnClient = isValid && isInstalled;
    }

    public bool isValid { get; }

    public bool sortToBackWhenInstalled { get; }

    public bool appIsAlreadyInstalledOnClient { get; }

    /// <summary>Whether it is sorted after the other promos.</summary>
    public bool isLowPriority => sortToBackWhenInstalled && appIsAlreadyInstalledOnClient;

    /// <summary>Returns false if nothing was opened, as when the game is not installed and there is no network.</summary>
    public bool OpenAppOrNavigateToStorePage()
    {
        if (isInstalled)
            return androidAppUrl.Length > 0 ? KRTUtil.OpenURL(androidAppUrl) : KRTUtil.LaunchAndroidAppFromBundleId(androidBundleId);
        return KRTUtil.IsInternetAvailable() && KRTUtil.OpenURL(androidStoreUrl);
    }

    private static bool IsComplete(KRTCrossPromoConfig.SpotPromoJsonObject source) =>
        AreFilled(source.titleText, source.imageUrl, source.androidStoreUrl, source.iOsStoreId, source.kochavaAttribution);
}
