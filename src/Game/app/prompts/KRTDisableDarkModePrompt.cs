/*
 * Counterpart of KRTDarkModePrompt, from which it borrows IsDay and Show, with a saved flag of its
 * own. The caller passes in whether the first prompt was shown, which ties the order of the two
 * together.
 */
using KRT.Localization;

namespace KRT.Common;

/// <summary>Tells the player once, in the daytime, how to disable the dark mode that the evening prompt offered.</summary>
public sealed class KRTDisableDarkModePrompt : KRTISaveable
{
    private const string SHOWN = "DisableDarkModeShown", POPUP_NAME = "DarkModeDisable";

    public bool hasShownDisableDarkModePrompt { get; private set; }

    public void LoadMyData(KRTIStorageReader reader) => hasShownDisableDarkModePrompt = reader.GetBool(SHOWN, defaultValue: false);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetBool(SHOWN, hasShownDisableDarkModePrompt);

    public bool AttemptShowDisableDarkModeMessageBox(bool isDarkModeAvailable, bool hasShownDarkModePrompt, bool isDarkModeEnabled)
    {
        // A player who turned dark mode on without having seen the first prompt gets no message.
        if (!isDarkModeAvailable || !hasShownDarkModePrompt || !isDarkModeEnabled)
            return false;
        // A call at night leaves the flag unset, so the prompt stays pending for a daytime call.
        if (hasShownDisableDarkModePrompt || !KRTDarkModePrompt.IsDay)
            return false;
        ShowDisableDarkModeMessageBox();
        return true;
    }

    public void ShowDisableDarkModeMessageBox(Action? onDismissedCallback = null)
    {
        // Set here and not in the attempt method, so direct calls count too.
        hasShownDisableDarkModePrompt = true;
        KRTDarkModePrompt.Show(
            POPUP_NAME, LocKey.KRT.DISABLE_DARK_MODE_POPUP_HEADER, LocKey.KRT.DISABLE_DARK_MODE_POPUP_BODY,
            "Message Box Images/Img_Popup_Icon_MessageBox_ChangeBackground_.png", onDismissedCallback);
    }
}
