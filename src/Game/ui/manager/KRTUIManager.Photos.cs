using KRT.Common;

namespace KRT.UI;

// The player's own photos on the table.
public abstract partial class KRTUIManager
{
    /// <summary>Shows how a photo fills wide and tall windows. The one that is taken becomes the background.</summary>
    /// <param name="argOnSet">Runs at the end, unless the player cancels.</param>
    public virtual KRTCustomImagePreviewController? ShowCustomBackgroundImagePreview(KRTImagePickerResults argPhoto, Action? argOnSet)
    {
        if (InstantiateMultiLayoutUI<KRTCustomImagePreviewController>(templateDefs.customImagePickerPreviewPath) is not { } preview)
            return null;
        preview.Configure(
            argPhoto.previewTexture,
            (portrait, landscape) => KRTImagePickerHandler.CropAndSaveCustomBackground(
                new KRTImagePickerCropParams(argPhoto.previewTexture, argPhoto.pickedFile, portrait, landscape),
                written =>
                {
                    if (written && KRTGameLogic.instance is { playCustomizationOptions: { } options } logic)
                        ApplyLook(logic, options.GetCustomBackground(), null, null);
                    Close();
                    argOnSet?.Invoke();
                }),
            Close);
        ShowView(preview);
        return preview;

        void Close() => ClosePhoto(preview, argPhoto);
    }

    /// <summary>Lets the player choose the part of a photo that goes onto the backs of the cards.</summary>
    public virtual KRTCustomImageRepositionerController? ShowCustomCardBackImagePreview(KRTImagePickerResults argPhoto, Action? argOnSet)
    {
        if (ShowCustomImageRepositioner() is not { } repositioner)
            return null;
        Texture image = argPhoto.previewTexture;
        KRTImagePickerCropTransformation fit =
            KRTImagePickerHandler.GetBestFitCropTransformation(GetCanvasSize(), new Vector2(image.Width, image.Height));
        repositioner.Configure(
            KRTCustomImageRepositionerController.RepositionerType.CardBack, GetCanvasSize(), image, true, fit, fit,
            chosen => KRTImagePickerHandler.CropAndSaveCustomCardBack(
                new KRTImagePickerCropParams(image, argPhoto.pickedFile, chosen),
                written =>
                {
                    if (written && KRTGameLogic.instance is { playCustomizationOptions: { } options } logic)
                    {
                        // The same design now has another picture.
                        bool isShown = logic.CurrentCardBack == options.GetCustomCardBack();
                        ApplyLook(logic, null, null, options.GetCustomCardBack());
                        if (isShown)
                            logic.ChangeCardVisuals(logic.CurrentCardFace, logic.CurrentCardBack, true);
                    }
                    Close();
                    argOnSet?.Invoke();
                }),
            Close);
        return repositioner;

        void Close() => ClosePhoto(repositioner, argPhoto);
    }

    public virtual KRTCustomImageRepositionerController? ShowCustomImageRepositioner(bool argAnimate = false)
    {
        if (InstantiateMultiLayoutUI<KRTCustomImageRepositionerController>(
            templateDefs.customImageRepositionerPath) is not { } repositioner)
            return null;
        ShowView(repositioner, argAddTweenIfMissing: argAnimate);
        return repositioner;
    }

    private void ClosePhoto(KRTIPresentableUIView view, KRTImagePickerResults photo) =>
        DismissView(view, argOnViewTweenComplete: () => KRTImagePickerHandler.CleanupLastLoadedImage(photo));
}
