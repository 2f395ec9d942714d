using KRT.Localization;

namespace KRT.UI;

// Lists of legal pages, and plain texts.
public abstract partial class KRTUIManager
{
    public KRTListViewController? legalSettings { get; private set; }

    /// <summary>The names are English in every language, as are the pages behind them.</summary>
    public void ShowLegalSettings()
    {
        List<KRTListViewEntryModelBase> entries =
        [
            LinkTo("PrivacyPolicy", LocKey.KRT.PRIVACY_POLICY, static () => gameManager?.ShowPrivacyPolicy()),
            LinkTo("TermsOfService", LocKey.KRT.TERMS_OF_SERVICE, static () => gameManager?.ShowBrackenloftTermsOfService()),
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

    /// <summary>A title and a block of text.</summary>
    public KRTTextBlockMenuController ShowTextBlockMenu(string argTitle, string argDescription, Template argTemplate)
    {
        KRTTextBlockMenuController menu = InstantiateMultiLayoutUI<KRTTextBlockMenuController>(argTemplate);
        menu.PopulateText(argTitle, argDescription);
        ShowView(menu);
        return menu;
    }
}
