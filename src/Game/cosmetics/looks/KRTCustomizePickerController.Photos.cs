/*
 * Lets the player use a photo as a card back or background. The button handler chooses a callback
 * from currentType and opens the image picker; a picked photo goes to the matching preview, which
 * receives OnCustomImagePicked to call back. A failed pick ends in OnCustomImagePickFailed
 * instead.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// Custom photos: picking one and opening its preview.
public partial class KRTCustomizePickerController
{
    public virtual void OnCustomImageButtonPressed()
    {
        // The callback is fixed here, before the picker opens, so the photo goes to the type that
        // was current at the tap. Card faces and card spots take no photo and end at the null
        // check.
        KRTImagePickerHandler.OnImageLoadedCB? picked = currentType switch
        {
            CustomizationType.CardBack => OnCustomCardBackPicked,
            CustomizationType.Backgrounds => OnCustomBackgroundPicked,
            _ => null,
        };
        if (picked is null)
            return;
        if (KRTUtil.IsDontKeepActivitiesEnabled())
        {
            KRTUIManager.instance.ShowDisableDontKeepActivitiesPrompt();
            return;
        }
        // Must precede the picker, because the failure handler restores the screen from this
        // remembered orientation.
        KRTGameManagerBase.instance.RememberRestoreOrientation();
        KRTImagePickerHandler.PickImage(
            KRTLocalization.Get(LocKey.KRT.PICK_IMAGE), picked, OnCustomImagePickFailed,
            KRTUIManager.instance.OnImagePickerPermissionsFailed);
    }

    /// <summary>Called once the photo has been applied to the table.</summary>
    public virtual void OnCustomImagePicked()
    {
        KRTUIManager.instance.DismissView(this);
        KRTGameManagerBase manager = KRTGameManagerBase.instance;
        if (!manager.baseSettings.isDarkModeEnabled)
            return;
        // Dark mode is switched off once a photo is in use, and the settings menu is refreshed to
        // match.
        manager.baseSettings.isDarkModeEnabled = false;
        manager.UpdateSettingsMenu();
    }

    private void OnCustomCardBackPicked(KRTImagePickerResults photo) =>
        KRTUIManager.instance.ShowCustomCardBackImagePreview(photo, OnCustomImagePicked);

    private void OnCustomBackgroundPicked(KRTImagePickerResults photo) =>
        KRTUIManager.instance.ShowCustomBackgroundImagePreview(photo, OnCustomImagePicked);

    private static void OnCustomImagePickFailed(string message)
    {
        KRTLogger.Log(message);
        // Runs for each failure, including a mere cancellation, so it stands before the early
        // return.
        KRTGameManagerBase.instance.RestoreScreenToSupportedOrientation(argUseRestoreOrientation: true);
        // Choosing no image is a normal way out and shows no message.
        if (message == KRTImagePickerHandler.NO_IMAGE_SELECTED)
            return;
        bool hasNoDialog = message == KRTImagePickerHandler.UNSUPPORTED_PLATFORM;
        KRTUIManager.instance.ShowPhotoFailedMessageBox(hasNoDialog ? LocKey.Game.PHOTO_NO_DIALOG : LocKey.Game.PHOTO_UNREADABLE);
    }
}
