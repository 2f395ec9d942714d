using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Small services: web pages, support, player aliases and card images.
public abstract partial class KRTGameManagerBase
{
    /// <summary>The program's identifier for stores and operating systems.</summary>
    public const string APP_IDENTIFIER = "com.velquist.wendrel";

    /// <summary>The URL of the game's store page; empty if there is none.</summary>
    public virtual string GetAppStoreID() => "";

    public void LaunchAppStorePage()
    {
        if (GetAppStoreID() is { Length: > 0 } address)
            KRTUtil.OpenURL(address);
    }

    public void ShowBrackenloftWebpage() => KRTUtil.OpenURL(KRTServiceSettings.current.addresses.webSite);

    public void ShowPrivacyPolicy() => ShowLegalPage(LocKey.KRT.PRIVACY_POLICY, KRTServiceSettings.current.addresses.privacyPage);

    public void ShowBrackenloftTermsOfService() =>
        ShowLegalPage(LocKey.KRT.TERMS_OF_SERVICE, KRTServiceSettings.current.addresses.termsPage);

    public virtual void ShowMoreGamesStorePage() { }

    /// <summary>Overridden by games with an in-game help desk.</summary>
    public virtual void ShowHelpshiftFromSettings() { }

    /// <summary>Always reports false, because support replies by email.</summary>
    public virtual void IsCustomerServiceResponseWaiting(Action<bool> callback) => callback(false);

    public KRTNickname? nicknameManager { get; set; }

    public virtual string GetPlayerAlias() => nicknameManager?.nickname ?? "";

    /// <summary>The names under which the player appears on leaderboards.</summary>
    public virtual string[] GetPlayerAliases()
    {
        string alias = GetAnonymousAlias(), name = nicknameManager?.nickname ?? alias;
        return name == alias ? [name] : [name, alias];
    }

    public virtual string GetAnonymousAlias() => ".";

    public virtual bool PlayerHasValidAlias() => nicknameManager?.HasValidNickname ?? false;

    public static string GetVersionDescriptionLabel() => "Version " + KRTUtil.versionFull;

    /// <summary>Gets the atlas texture and the rectangle of a card's front, for the current card face.</summary>
    public void GetCardFrontAtlasImageData(KRTCard.Suit argCardSuit, KRTCard.Rank argCardRank, out Texture? argAtlas, out Rect argPlace)
    {
        (argAtlas, argPlace) = (null, default);
        if (gameLogicBase?.CurrentCardFace is { } face)
            cardLoader?.GetRawFrontImage(argCardSuit, argCardRank, face, out argAtlas, out argPlace);
    }

    public void GetCardBackAtlasImageData(out Texture? argAtlas, out Rect argPlace)
    {
        (argAtlas, argPlace) = (null, default);
        if (gameLogicBase?.CurrentCardBack is { } back)
            cardLoader?.GetRawBackImage(back, out argAtlas, out argPlace);
    }

    public virtual void OnInternalBannerAdClicked(KRTInternalBannerAdDefinition argBannerAdClicked) =>
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.Flurry, KRTAnalyticsKeys.AD_CLICK);

    /// <summary>Whether the fourth goal shows a gem icon instead of its number.</summary>
    public virtual bool ShouldShowGemIcons() => false;

    /// <summary>Refreshes the settings menu from the current values.</summary>
    public virtual void UpdateSettingsMenu() => KRTUIManager.instance.settingsMenu?.Refresh();

    /// <summary>
    /// Loads a texture from a local file. The callback runs in a later frame, with the texture or with null and an error message.
    /// </summary>
    public void DownloadImage(string argImagePath, Action<Texture?, string> argOnImageDownloaded) =>
        Run(LoadImage(argImagePath, argOnImageDownloaded));

    private static void ShowLegalPage(LocKey.KRT title, string address)
    {
        if (address.Length > 0)
        {
            KRTUtil.OpenURL(address);
            return;
        }
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(title))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.NO_WEB_PAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }

    private static IEnumerator<Wait> LoadImage(string path, Action<Texture?, string> done)
    {
        Task<Bitmap?> load = Task.Run(() => Bitmap.Decode(File.ReadAllBytes(path)));
        yield return Wait.Until(() => load.IsCompleted);
        if (load.IsFaulted)
        {
            done(null, load.Exception.InnerException!.Message);
            yield break;
        }
        using Bitmap? picture = load.Result;
        done(picture is null ? null : new Texture(picture), picture is null ? $"{Path.GetFileName(path)} is no picture." : "");
    }
}
