using System.Globalization;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// List view menus, such as the settings.
public abstract partial class KRTUIManager
{
    private const string DARK_MODE_ENTRY = "DarkMode", SETTING_SELECTED_EVENT = "SettingSelected", SELECTION = "SettingSelection";

    private KRTIPresentableUIView? viewInPlaceOfSettings;

    // On phones the header leaves room for the publisher's button. The heights are in canvas units.
    public float velquistAndroidLandscapeSettingsHeaderHeight = 500;
    public float velquistAndroidPortraitSettingsHeaderHeight = 400;

    /// <summary>Creates a menu without showing it.</summary>
    /// <param name="argOnClose">Must dismiss the menu.</param>
    /// <param name="argButtonText">"Done" when empty.</param>
    public virtual KRTListViewController CreateSettingsMenu(
        string argTitle, IReadOnlyList<KRTListViewEntryModelBase> argEntries, Action? argOnClose, string? argButtonText = null,
        bool argDestroyOnDismiss = false)
    {
        KRTListViewController menu = CreateListMenu(argTitle, argEntries, argOnClose, argButtonText, argDestroyOnDismiss);
        DelHandleScreenSizeChanged += UpdateSettingsHeaderHeightForVelquistButton;
        UpdateSettingsHeaderHeightForVelquistButton();
        return menu;

        void UpdateSettingsHeaderHeightForVelquistButton()
        {
            if (menu.Live() is null)
                DelHandleScreenSizeChanged -= UpdateSettingsHeaderHeightForVelquistButton;
            else if (!isTablet)
                menu.SetHeaderHeight(isLandscape
                    ? velquistAndroidLandscapeSettingsHeaderHeight : velquistAndroidPortraitSettingsHeaderHeight);
        }
    }

    /// <summary>Creates a menu that is destroyed on dismissal and whose header height does not follow the orientation.</summary>
    public KRTListViewController CreateGooglePlayGameMenu(
        string argTitle, IReadOnlyList<KRTListViewEntryModelBase> argEntries, Action? argOnClose, string? argButtonText = null) =>
        CreateListMenu(argTitle, argEntries, argOnClose, argButtonText, argDestroyOnDismiss: true);

    private KRTListViewController CreateListMenu(
        string argTitle, IReadOnlyList<KRTListViewEntryModelBase> argEntries, Action? argOnClose, string? argButtonText,
        bool argDestroyOnDismiss)
    {
        KRTListViewController menu = InstantiateMultiLayoutUI<KRTListViewController>(templateDefs.listViewControllerPath)!;
        menu.SetLabelStrings(argTitle, string.IsNullOrEmpty(argButtonText) ? KRTLocalization.Get(LocKey.KRT.DONE) : argButtonText);
        menu.AddEntries(argEntries);
        menu.delOnDoneButtonPressed = argOnClose;
        menu.destroyOnDismiss = argDestroyOnDismiss;
        return menu;
    }

    public KRTListViewController CreateAndShowSettingsMenu(
        string argTitle, IReadOnlyList<KRTListViewEntryModelBase> argEntries, Action? argOnClose)
    {
        KRTListViewController menu = CreateSettingsMenu(argTitle, argEntries, argOnClose);
        ShowView(menu);
        return menu;
    }

    /// <summary>Logs an analytics event for each selection in a menu, after the entry's own callback has run.</summary>
    public void AddInteractionAnalyticsEventsToSettingsMenu(KRTListViewController argMenu, string argMenuName)
    {
        argMenu.ForEachEntryModel(static model =>
        {
            string id = model.ID ?? "";
            switch (model)
            {
                case KRTListViewEntryModelToggleLink:
                    break;
                case KRTListViewEntryModelLink link:
                    link.onSelected += () => Log(SETTING_SELECTED_EVENT, new() { [SELECTION] = id });
                    break;
                case KRTListViewEntryModelToggle toggle:
                    toggle.setCheckBoxValue += isOn => LogValue(id, isOn.ToString());
                    break;
                case KRTListViewEntryModelToggleGroup group:
                    group.setSelection += index => LogValue(id, index.ToString(CultureInfo.InvariantCulture));
                    break;
            }
        });
        argMenu.delOnFirstScrolled = () => Log("SettingScroll", new() { ["MenuName"] = argMenuName });

        static void LogValue(string id, string value) =>
            Log(SETTING_SELECTED_EVENT, new() { [SELECTION] = id, ["SettingSelectionValue"] = value });

        static void Log(string name, Dictionary<string, string> parameters) =>
            KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name, parameters);
    }

    public void DismissASettingsMenu(KRTListViewController? argMenu)
    {
        RemoveDarkModeBadgeFromSettings();
        if (argMenu.Live() is { } menu)
            DismissView(menu);
    }

    /// <param name="argMovingToNewScreen">Whether another view replaces the menu.</param>
    public virtual void DismissSettingsMenu(bool argMovingToNewScreen) => DismissASettingsMenu(settingsMenu);

    /// <param name="argCount">0 shows a dot.</param>
    public void AddBadgeToSettingsEntry(string argID, int argCount = 1) => settingsMenu.Live()?.AddBadgeToEntry(argID, argCount);

    public void RemoveDarkModeBadgeFromSettings() => settingsMenu.Live()?.RemoveBadgeFromEntry(DARK_MODE_ENTRY);

    /// <summary>
    /// Shows a view opened from the settings menu. On a tablet it replaces the menu until it closes; on a phone it is shown on top.
    /// </summary>
    protected void ShowInPlaceOfSettings(KRTIPresentableUIView argView)
    {
        FinishDismissal(argView);
        if (isTablet)
        {
            DismissSettingsMenu(argMovingToNewScreen: true);
            viewInPlaceOfSettings = argView;
        }
        ShowView(argView);
    }

    protected override void HandleClosedView(KRTIPresentableUIView argView)
    {
        base.HandleClosedView(argView);
        if (argView != viewInPlaceOfSettings)
            return;
        viewInPlaceOfSettings = null;
        FinishDismissal(settingsMenu);
        ShowSettingsMenu();
    }
}
