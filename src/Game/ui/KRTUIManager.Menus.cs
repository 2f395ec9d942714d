namespace KRT.UI;

// The menus that the settings are made of and lead to.
public partial class KRTUIManager
{
    /// <summary>Made when it is first shown, and kept.</summary>
    public KRTListViewController? settingsMenu { get; set; }

    /// <param name="doneText">None for the usual word.</param>
    public virtual KRTListViewController? CreateSettingsMenu(
        string title, IReadOnlyList<KRTListViewEntryModelBase> entries, Action onDone, string? doneText, bool destroyOnDismiss) => null;

    /// <summary>Counts what the player changes in a menu.</summary>
    public virtual void AddInteractionAnalyticsEventsToSettingsMenu(KRTListViewController menu, string screenName) { }

    public virtual void CreateAndShowPremiumThemeSelector() { }

    public virtual void ShowThemesPickerMenu(
        KRTCustomizePickerController.CustomizationPage page, KRTCustomizePickerController.CustomizationType type) { }

    public virtual void ShowWinningDealsSettingMenu(Func<float> getAmount, Action<float> setAmount) { }

    public virtual void ShowAnimationCollectionMenu() { }

    /// <summary>Lets the player try the dark look on before it is his.</summary>
    public virtual void AttemptToEnableDarkMode(Action onSet, Action onCancel) => onSet();

    public virtual void AttemptToDisableDarkMode(Action onSet, Action onCancel) => onSet();

    public void AddBadgeToSettingsEntry(string id) => settingsMenu?.AddBadgeToEntry(id);

    public void RemoveDarkModeBadgeFromSettings() => settingsMenu?.RemoveBadgeFromEntry("DarkMode");
}
