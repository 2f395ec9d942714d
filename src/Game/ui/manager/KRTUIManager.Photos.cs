/*
 * Turns a photo the player has picked into the background or the card back. Each flow shows a view
 * for choosing the crop, passes the result to KRTImagePickerHandler, and continues in FinishPhoto
 * once the handler reports whether the image was written. FinishPhoto applies the new look or
 * reports the failure. Both outcomes, and the views' own closing callback, lead to ClosePhoto,
 * which dismisses the view, cleans up the loaded photo and restores the screen orientation.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

// Custom images: the player's own photos as background or card back.
public abstract partial class KRTUIManager
{
    /// <summary>Previews a photo in landscape and portrait. If the player confirms, it becomes the background.</summary>
    /// <param name="argOnSet">Called once the photo has been applied.</param>
    public virtual KRTCustomImagePreviewController? ShowCustomBackgroundImagePreview(KRTImagePickerResults argPhoto, Action? argOnSet)
    {
        if (InstantiateMultiLayoutUI<KRTCustomImagePreviewController>(templateDefs.customImagePickerPreviewPath) is not { } preview)
            return null;
        preview.Configure(argPhoto.previewTexture, argPhoto.screenSize, Save, () => ClosePhoto(preview, argPhoto));
        ShowView(preview);
        return preview;

        // The view stays open while the photo is cropped and written; it is closed from
        // FinishPhoto, whether or not that worked.
        void Save(KRTImagePickerCropTransformation portrait, KRTImagePickerCropTransformation landscape) =>
            KRTImagePickerHandler.CropAndSaveCustomBackground(
                new KRTImagePickerCropParams(argPhoto, portrait, landscape),
                written => FinishPhoto(preview, argPhoto, written, UseCustomBackground, argOnSet));
    }

    /// <summary>Lets the player crop a photo for the card back.</summary>
    public virtual KRTCustomImageRepositionerController? ShowCustomCardBackImagePreview(KRTImagePickerResults argPhoto, Action? argOnSet)
    {
        if (ShowCustomImageRepositioner() is not { } repositioner)
            return null;
        Texture image = argPhoto.previewTexture;
        // The fit is computed from the size of the preview texture against the canvas, and
        // Configure receives it for both of its transformation arguments.
        KRTImagePickerCropTransformation fit =
            KRTImagePickerHandler.GetBestFitCropTransformation(GetCanvasSize(), new Vector2(image.Width, image.Height));
        // The view is already showing, because ShowCustomImageRepositioner calls ShowView before
        // it returns, so it gets its image and callbacks only now.
        repositioner.Configure(
            KRTCustomImageRepositionerController.RepositionerType.CardBack, GetCanvasSize(), image, argShowHint: true, fit, fit, Save,
            () => ClosePhoto(repositioner, argPhoto));
        return repositioner;

        void Save(KRTImagePickerCropTransformation chosen) => KRTImagePickerHandler.CropAndSaveCustomCardBack(
            new KRTImagePickerCropParams(argPhoto, chosen),
            written => FinishPhoto(repositioner, argPhoto, written, UseCustomCardBack, argOnSet));
    }

    /// <summary>
    /// Returns the view shown but not configured, or null if it could not be created. The caller
    /// has to call Configure on it.
    /// </summary>
    public virtual KRTCustomImageRepositionerController? ShowCustomImageRepositioner(bool argAnimate = false)
    {
        if (InstantiateMultiLayoutUI<KRTCustomImageRepositionerController>(
            templateDefs.customImageRepositionerPath) is not { } repositioner)
            return null;
        ShowView(repositioner, argAddTweenIfMissing: argAnimate);
        return repositioner;
    }

    /// <summary>Tells the player why a photo could not be used.</summary>
    public void ShowPhotoFailedMessageBox(LocKey.Game argReason) => ShowMessageBox(CreateMessageBox()
        .SetTitle(KRTLocalization.Get(LocKey.Game.YOUR_PHOTO))
        .SetMainText(KRTLocalization.Get(argReason))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    /// <summary>
    /// Passes null for the card face and card back, as only the background is being set. The
    /// logic's playCustomizationOptions must not be null.
    /// </summary>
    private static void UseCustomBackground(KRTGameLogic logic) =>
        ApplyLook(logic, logic.playCustomizationOptions!.GetCustomBackground(), cardFace: null, cardBack: null, force: false);

    private static void UseCustomCardBack(KRTGameLogic logic)
    {
        KRTCardBackDefinition? photo = logic.playCustomizationOptions!.GetCustomCardBack();
        // Forced if the custom card back is already selected: the definition is the same, but its photo has changed.
        ApplyLook(logic, background: null, cardFace: null, photo, force: logic.CurrentCardBack == photo);
    }

    /// <summary>
    /// Runs when the handler has finished. If nothing was written, the look stays as it is and
    /// onSet is not called. Otherwise the look is applied before the view is dismissed, and onSet
    /// comes last, so its code already finds the new look in place.
    /// </summary>
    private void FinishPhoto(KRTIPresentableUIView view, KRTImagePickerResults photo, bool written, Action<KRTGameLogic> use, Action? onSet)
    {
        if (!written)
        {
            ClosePhoto(view, photo);
            ShowPhotoFailedMessageBox(LocKey.Game.PHOTO_NOT_SAVED);
            return;
        }
        use(KRTGameLogic.instance);
        ClosePhoto(view, photo);
        onSet?.Invoke();
    }

    private void ClosePhoto(KRTIPresentableUIView view, KRTImagePickerResults photo)
    {
        // Cleanup waits for the tween to complete, because the view still displays the photo's
        // texture while it animates out. The orientation is restored without waiting for that
        // callback.
        DismissView(view, argOnViewTweenComplete: () => KRTImagePickerHandler.CleanupLastLoadedImage(photo));
        KRTGameManagerBase.instance.RestoreScreenToSupportedOrientation(argUseRestoreOrientation: false);
    }
}
