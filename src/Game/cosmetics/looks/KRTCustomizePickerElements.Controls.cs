/*
 * Fills the picker's tab bar and passes tab, photo and dark mode input to the callbacks its owner
 * has set. A tab change goes through OnTabChanged, which calls the owner and then asks the next
 * layout pass to scroll to the selected design. Dark mode input ends in
 * AttemptToChangeDarkModeValue, which has the UI manager confirm the change and reports the
 * outcome through onDarkModeSettingChanged. The setting itself is only read here, so the listener
 * has to store it.
 */
using KRT.Common;
using Options = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace KRT.UI;

// The title, the tabs and the dark mode switch.
public partial class KRTCustomizePickerElements
{
    public delegate void CustomizationTabChangedDelegate(int argIndex);

    private CustomizationTabChangedDelegate? tabChanged;
    private Action? onCustomImageButtonPressedCB;

    /// <summary>The arguments are the new value and whether to dismiss the picker.</summary>
    public KRTEvent<bool, bool> onDarkModeSettingChanged { get; } = new();

    public void SetTitleForPage(string argTitle) => titleMain.Text = argTitle;

    public virtual void LoadTabsForPage(List<Options> argTypes, Options argSelected)
    {
        // The handler is detached while the tabs are filled, so preselecting a tab cannot reach
        // the owner as if the player had changed it.
        tabView.onSelectionChanged = null;
        bool hasTabs = argTypes.Count != 1;
        tabView.Object.Active = hasTabs;
        if (noTabView is not null)
            noTabView.Active = !hasTabs;
        if (hasTabs)
        {
            string[] names = [.. argTypes.Select(type => GetLayoutParamsForType(type)?.tabNameLocKey?.Get() ?? "")];
            // IndexOf gives -1 for a type that is not in the list; Max turns that into 0, the
            // first tab.
            tabView.Populate(names, Math.Max(0, argTypes.IndexOf(argSelected)));
        }
        tabView.onSelectionChanged = OnTabChanged;
    }

    public void SetCancelButtonCB(Action argCallback) => cancelButton.Clicked.Add(argCallback);

    public void SetTabChangedCB(CustomizationTabChangedDelegate? argCallback) => tabChanged = argCallback;

    public void SetCustomImageButtonCB(Action? argCallback) => onCustomImageButtonPressedCB = argCallback;

    public void SetTabIndex(int argIndex) => tabView.SetToggleActive(argIndex);

    public void SetTabBadgeEnabled(int argIndex, bool argShow)
    {
        if (tabView.GetToggleAtIndex(argIndex) is not { } tab)
            return;
        // A badge is attached only if the tab has none below it, so repeated calls with true do
        // not stack badges.
        if (!argShow)
            KRTBadge.Remove(tab);
        else if (tab.Object.Below<KRTBadge>() is null)
            KRTBadge.Attach(tab);
    }

    public void UpdateDarkModeCheckboxValue(bool argIsOn) => darkModeCheckBox.On = argIsOn;

    public void SetupDarkModeCheckboxPressed() => darkModeCheckBox.Changed.Set(AttemptToChangeDarkModeValue);

    public void SetupDarkModeButtonPressed() => darkModeButton.Clicked.Set(DarkModeButtonPressed);

    /// <summary>Points the arrow at the tab with this index; -1 hides it.</summary>
    public void UpdateDarkModeTopArrowPosition(int argIndex)
    {
        if (!KRTGameLogic.instance.darkModeAvailable || darkModeTopArrow is not { } arrow)
            return;
        if (noTabView is { Active: true })
        {
            arrow.Object.Active = false;
            return;
        }
        if (!tabView.Object.Active)
            return;
        arrow.Object.Active = argIndex >= 0;
        // Only X follows the tab; the arrow keeps its own height.
        if (argIndex >= 0 && tabView.GetToggleAtIndex(argIndex) is { } tab)
            arrow.LocalPosition = arrow.LocalPosition with { X = tab.Transform.LocalPosition.X };
    }

    private void OnTabChanged(int argIndex)
    {
        tabChanged?.Invoke(argIndex);
        // LayOut reads this flag after waiting a frame, so a load started by the callback above
        // still sees it set.
        needsToScrollToActiveItem = true;
    }

    private void OnCustomImageButtonSelected() => onCustomImageButtonPressedCB?.Invoke();

    /// <summary>
    /// Goes through the checkbox, so that the button and the checkbox share one path to the
    /// confirmation.
    /// </summary>
    private void DarkModeButtonPressed() => darkModeCheckBox.On = !IsDarkModeEnabled;

    private void AttemptToChangeDarkModeValue(bool argIsOn)
    {
        // Setting the checkbox to the value already in force, as after a cancelled change, must
        // not ask for confirmation again.
        if (argIsOn == IsDarkModeEnabled)
            return;
        KRTUIManager ui = KRTUIManager.instance;
        Action confirmed = () => onDarkModeSettingChanged.Trigger(argIsOn, true);
        // Cancelling reports the old value and keeps the picker open: a refused switch to on
        // triggers (false, false), a confirmed one (true, true).
        Action cancelled = () => onDarkModeSettingChanged.Trigger(!argIsOn, false);
        if (argIsOn)
            ui.AttemptToEnableDarkMode(confirmed, cancelled);
        else
            ui.AttemptToDisableDarkMode(confirmed, cancelled);
    }

    private static bool IsDarkModeEnabled => KRTGameManagerBase.instance.baseSettings.isDarkModeEnabled;
}
