namespace KRT.Common;

/// <summary>The popup that asks for permission to track the user. The game does no tracking, so it is never shown.</summary>
public sealed class KRTUserTrackingPopup : KRTISaveable
{
    private const string SHOWN = "UserTrackingPrePopupShown";

    private bool hasShownPopup;

    public Action? popupDismissedCallback { get; private set; }

    public void LoadMyData(KRTIStorageReader reader) => hasShownPopup = reader.GetBool(SHOWN, defaultValue: false);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetBool(SHOWN, hasShownPopup);

    /// <summary>When this returns false the callback is not called, and the caller must continue itself.</summary>
    public bool AttemptToShow(Action? onPopupDismissed, bool shouldShowPrePopup)
    {
        popupDismissedCallback = onPopupDismissed;
        return false;
    }
}
