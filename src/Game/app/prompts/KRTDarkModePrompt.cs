/*
 * Offers dark mode in a message box whose second button leads to the settings.
 * AttemptToShowDarkModeMessageBox checks the conditions, and ShowDarkModeMessageBox sets the saved
 * flag and opens the box through the static Show. KRTDisableDarkModePrompt uses the same Show and
 * IsDay for its opposite message.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>Tells an existing user about dark mode, once, in the evening or at night.</summary>
public sealed class KRTDarkModePrompt : KRTISaveable
{
    private const string SHOWN = "DarkModeShown", POPUP_NAME = "DarkModeEnable";

    public bool hasShownDarkModePrompt { get; set; }

    /// <summary>Whether it is between 6:00 and 20:00.</summary>
    internal static bool IsDay => KRTDateTime.Now.Hour is >= 6 and < 20;

    public void LoadMyData(KRTIStorageReader reader) => hasShownDarkModePrompt = reader.GetBool(SHOWN, defaultValue: false);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetBool(SHOWN, hasShownDarkModePrompt);

    /// <summary>
    /// Returns true only if a box was opened. The hours 20 to 5 pass the time check: 20:00 and 5:59
    /// do, 6:00 does not.
    /// </summary>
    public bool AttemptToShowDarkModeMessageBox(bool isDarkModeAvailable, bool isExistingUser)
    {
        if (!isDarkModeAvailable || !isExistingUser || hasShownDarkModePrompt || IsDay)
            return false;
        ShowDarkModeMessageBox();
        return true;
    }

    /// <summary>
    /// Checks no conditions, so a direct call opens the box even if it has been shown before.
    /// </summary>
    public void ShowDarkModeMessageBox(Action? onDismissedCallback = null)
    {
        hasShownDarkModePrompt = true;
        Show(
            POPUP_NAME, LocKey.KRT.DARK_MODE_POPUP_HEADER, LocKey.KRT.DARK_MODE_POPUP_BODY, "Message Box Images/img_messagebox_dark_mode",
            onDismissedCallback);
    }

    /// <summary>Shows a message box that can open the settings menu, with a badge on the dark mode entry.</summary>
    internal static void Show(string popupName, LocKey.KRT title, LocKey.KRT text, string image, Action? onDismissed)
    {
        // The box is not cancelable, so the player leaves it by one of its two buttons, and both
        // of them run onDismissed.
        KRTUIManager ui = KRTUIManager.instance;
        KRTMessageBoxController box = ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(title)).SetMainText(KRTLocalization.Get(text)).SetImage(image).SetCancelable(false)
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.CLOSE), popupName, KRTLocalization.GetEnglishString(LocKey.KRT.CLOSE), onDismissed,
                KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.SETTINGS), popupName, KRTLocalization.GetEnglishString(LocKey.KRT.DAILY_CHALLENGE_INTRO_YES),
                () =>
                {
                    // The callback comes last, after the menu has been requested and the badge
                    // added, so whatever the caller continues with follows both.
                    ui.ShowSettingsMenu();
                    ui.AddBadgeToSettingsEntry("DarkMode", argCount: 0);
                    onDismissed?.Invoke();
                },
                KRTMessageBoxController.ButtonColor.Blue);
        ui.ShowMessageBox(box, popupName);
    }
}
