using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// The way to an own photo: pick it, frame it, and it lies on the table.
public partial class KRTCustomizePickerController
{
    public virtual void OnCustomImageButtonPressed()
    {
        KRTImagePickerHandler.OnImageLoadedCB? picked = currentType switch
        {
            CustomizationType.CardBack => photo => KRTUIManager.instance?.ShowCustomCardBackImagePreview(photo, OnCustomImagePicked),
            CustomizationType.Backgrounds => photo => KRTUIManager.instance?.ShowCustomBackgroundImagePreview(photo, OnCustomImagePicked),
            _ => null,
        };
        if (picked is not null)
            KRTImagePickerHandler.PickImage(picked, OnImagePickFailed);
    }

    /// <summary>The photo is on the table.</summary>
    public virtual void OnCustomImagePicked()
    {
        KRTUIManager.instance?.DismissView(this);
        if (KRTGameManagerBase.instance is not { baseSettings.isDarkModeEnabled: true } manager)
            return;
        manager.baseSettings.isDarkModeEnabled = false;
        manager.UpdateSettingsMenu();
    }

    private static void OnImagePickFailed(string message)
    {
        KRTLogger.Log(message);
        if (message == KRTImagePickerHandler.NO_IMAGE_SELECTED)
            return;
        bool hasNoDialog = message == KRTImagePickerHandler.UNSUPPORTED_PLATFORM;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.Game.YOUR_PHOTO))
            .SetMainText(KRTLocalization.Get(hasNoDialog ? LocKey.Game.PHOTO_NO_DIALOG : LocKey.Game.PHOTO_UNREADABLE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }
}
