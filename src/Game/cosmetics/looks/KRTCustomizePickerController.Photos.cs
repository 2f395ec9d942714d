using KRT.Common;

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
            KRTImagePickerHandler.PickImage(picked, static message => KRTLogger.Log(message));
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
}
