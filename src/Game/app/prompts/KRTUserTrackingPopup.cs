namespace KRT.Common;

/// <summary>Would ask whether the player may be followed. Nobody follows anybody here, so it never shows.</summary>
public sealed class KRTUserTrackingPopup : KRTISaveable
{
    private const string SHOWN = "UserTrackingPrePopupShown";

    private bool hasShownPopup;

    public Action? popupDismissedCallback { get; private set; }

    public void LoadMyData(KRTIStorageReader reader) => hasShownPopup = reader.GetBool(SHOWN, defaultValue: false);

    public void SaveMyData(KRTIStorageWriter writer) => writer.SetBool(SHOWN, hasShownPopup);

    /// <summary>When this answers false, the caller goes on by itself.</summary>
    public bool AttemptToShow(Action? onPopupDismissed, bool shouldShowPrePopup)
    {
        popupDismissedCallback = onPopupDismissed;
        return false;
    }
}
