/*
 * Builds the user data rights menu from the requests that the rights manager offers, and creates
 * the popups for those requests. The menu opens from the legal menu, which lists it only if
 * HasUserDataRights is true. On tablets the two menus take turns: opening this one dismisses the
 * legal menu, and closing it brings the legal menu back. The popups are created but not shown,
 * which is left to the caller.
 */
using KRT.Localization;
using KRT.UserDataRights;

namespace KRT.UI;

// The user data rights menu and popups.
public abstract partial class KRTUIManager
{
    public KRTListViewController? userDataRightsSettings { get; private set; }

    /// <summary>
    /// Needs both a rights manager and a designation other than NONE; otherwise the legal menu
    /// leaves out its user data entry.
    /// </summary>
    private static bool HasUserDataRights => KRTUserDataRightsManager.instance is not null &&
        KRTUserDataRightsFlags.currentUserDataRightsDesignation != KRTUserDataRightsFlags.UserDataRightsDesignation.NONE;

    /// <summary>Does nothing without a user data rights manager, in which case all data stays on this computer.</summary>
    public virtual void ShowUserDataRightsSettings()
    {
        if (KRTUserDataRightsManager.instance is not { } rights)
            return;
        List<KRTListViewEntryModelBase> entries =
        [
            LinkTo("userDataPortability", LocKey.KRT.GDPR_SETTINGS_PORTABILITY, rights.StartPortabilityRequestFlow),
            LinkTo("userDataDeleteMyData", LocKey.KRT.GDPR_SETTINGS_RTBF, rights.StartDeleteMyDataFlow),
        ];
        // Under GDPR the menu gets three entries, the third being consent revocation; under CCPA
        // the third is the California rights popup. Any other designation leaves the two shared
        // entries.
        switch (KRTUserDataRightsFlags.currentUserDataRightsDesignation)
        {
            case KRTUserDataRightsFlags.UserDataRightsDesignation.GDPR:
                entries.Add(LinkTo("userDataRevocation", LocKey.KRT.GDPR_SETTINGS_REVOKE_CONSENT_TITLE, rights.StartRevocationFlow));
                break;
            case KRTUserDataRightsFlags.UserDataRightsDesignation.CCPA:
                entries.Add(LinkTo("californiaRights", LocKey.KRT.CCPA_CALIFORNIA_RIGHTS_TITLE, rights.ShowCaliforniaRightsPopup));
                break;
        }
        // Each opening builds a new menu for the current designation, so a menu that is still
        // alive is destroyed before the property is overwritten.
        userDataRightsSettings.Live()?.Object.Destroy();
        userDataRightsSettings = CreateSettingsMenu(
            KRTLocalization.GetEnglishString(LocKey.KRT.GDPR_SETTINGS_DATA), entries, DismissUserDataRightsSettings);
        AddInteractionAnalyticsEventsToSettingsMenu(userDataRightsSettings, "UserDataRights");
        if (isTablet)
        {
            // The settings menu must return only after the legal menu has finally closed.
            viewInPlaceOfSettings = null;
            DismissASettingsMenu(legalSettings);
        }
        ShowView(userDataRightsSettings);
    }

    public void DismissUserDataRightsSettings()
    {
        if (userDataRightsSettings.Live() is { } menu)
            DismissView(menu);
        // Only tablets dismiss the legal menu when this one opens, so only they bring it back,
        // provided it still exists.
        if (isTablet && legalSettings.Live() is { } legal)
            ShowInPlaceOfSettings(legal);
    }

    public KRTUserDataRightsConfirmationController CreateUserDataRightsConfirmationPopup() =>
        CreateDataRightsScreen<KRTUserDataRightsConfirmationController>("data-confirmation");

    public KRTUserDataRightsRequestStatusController CreateUserDataRightsRequestStatusPopup() =>
        CreateDataRightsScreen<KRTUserDataRightsRequestStatusController>("data-request");

    public KRTUserDataRightsRevokedController CreateUserDataRightsRevokedPopup() =>
        CreateDataRightsScreen<KRTUserDataRightsRevokedController>("data-revoked");

    public KRTUserDataRightsOptOutController CreateUserDataRightsCaliforniaRightsPopup() =>
        CreateDataRightsScreen<KRTUserDataRightsOptOutController>("data-opt-out");

    /// <summary>
    /// The name completes the template path: "data-revoked" loads "screens/data-revoked".
    /// </summary>
    private T CreateDataRightsScreen<T>(string name) where T : Component, KRTIMultiLayoutUI =>
        InstantiateMultiLayoutUI<T>(Content.Load<Template>("screens/" + name)!);

    private static KRTListViewEntryModelLink LinkTo(string id, LocKey.KRT name, Action open) =>
        new() { ID = id, name = KRTLocalization.GetEnglishString(name), onSelected = open };
}
