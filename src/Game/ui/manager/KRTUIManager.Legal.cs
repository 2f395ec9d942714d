using KRT.Localization;

namespace KRT.UI;

// The legal menu and the text block menu.
public abstract partial class KRTUIManager
{
    public KRTListViewController? legalSettings { get; private set; }

    /// <summary>The entries are in English in every language, like the pages that they open.</summary>
    public void ShowLegalSettings()
    {
        List<KRTListViewEntryModelBase> entries =
        [
            LinkTo("PrivacyPolicy", LocKey.KRT.PRIVACY_POLICY, static () => gameManager.ShowPrivacyPolicy()),
            LinkTo("TermsOfService", LocKey.KRT.TERMS_OF_SERVICE, static () => gameManager.ShowBrackenloftTermsOfService()),
        ];
        if (HasUserDataRights)
            entries.Add(LinkTo("UserData", LocKey.KRT.GDPR_SETTINGS_DATA, ShowUserDataRightsSettings));
        legalSettings.Live()?.Object.Destroy();
        legalSettings = CreateSettingsMenu(KRTLocalization.GetEnglishString(LocKey.KRT.GDPR_SETTINGS_LEGAL), entries, DismissLegalSettings);
        AddInteractionAnalyticsEventsToSettingsMenu(legalSettings, "LegalSettings");
        ShowInPlaceOfSettings(legalSettings);
    }

    public void DismissLegalSettings()
    {
        if (legalSettings.Live() is { } menu)
            DismissView(menu);
    }

    /// <summary>Shows a menu with a title and a block of text.</summary>
    public KRTTextBlockMenuController ShowTextBlockMenu(string argTitle, string argDescription, Template argTemplate)
    {
        KRTTextBlockMenuController menu = InstantiateMultiLayoutUI<KRTTextBlockMenuController>(argTemplate);
        menu.PopulateText(argTitle, argDescription);
        ShowView(menu);
        return menu;
    }
}
