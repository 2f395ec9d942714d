/*
 * Shows one photo twice, cropped for a portrait and for a landscape screen, and forwards button
 * presses to the callbacks from Configure. New crops are stored at once but applied by LayOut,
 * since they depend on the size of each image's parent. An inactive layout just stores them, and
 * OnEnable applies them when it is shown.
 */
using KRT.Common;
using Orientation = KRT.UI.KRTLayout.LayoutOrientations;

namespace KRT.UI;

/// <summary>One layout of the custom photo preview, with a portrait and a landscape image.</summary>
public class KRTCustomImagePreviewElements : KRTMultiLayoutElementBase
{
    private KRTImagePickerCropTransformation portrait = KRTImagePickerCropTransformation.DEFAULT_TRANSFORMATION,
        landscape = KRTImagePickerCropTransformation.DEFAULT_TRANSFORMATION;

    public KRTTextButton cancelButton = null!;
    public KRTTextButton acceptButton = null!;
    public Image portraitImage = null!;
    public Image landscapeImage = null!;
    public Fitter portraitFitter = null!;
    public Fitter landscapeFitter = null!;
    public KRTTextButton portraitImageButton = null!;
    public KRTTextButton landscapeImageButton = null!;

    public virtual void Configure(Texture argImage, Action argCancel, Action<Orientation> argReposition, Action argAccept)
    {
        portraitImage.Sprite = landscapeImage.Sprite = argImage;
        cancelButton.Clicked.Add(argCancel);
        acceptButton.Clicked.Add(argAccept);
        portraitImageButton.Clicked.Add(() => argReposition(Orientation.Portrait));
        landscapeImageButton.Clicked.Add(() => argReposition(Orientation.Landscape));
    }

    public void SetAspectRatioForPreviews(Vector2 argLandscapeSize)
    {
        // For 1920 by 1080, the portrait preview gets 0.5625 and the landscape one about 1.78.
        portraitFitter.Aspect = argLandscapeSize.Y / argLandscapeSize.X;
        landscapeFitter.Aspect = argLandscapeSize.X / argLandscapeSize.Y;
    }

    public void UpdateImageTransformations(KRTImagePickerCropTransformation argPortrait, KRTImagePickerCropTransformation argLandscape)
    {
        (portrait, landscape) = (argPortrait, argLandscape);
        if (Object.ActiveInTree)
            Run(LayOut());
    }

    public void CleanupRawImages() => portraitImage.Sprite = landscapeImage.Sprite = null;

    protected override void OnEnable() => Run(LayOut());

    // The sizes of the images' parents are known only after the layout pass.
    private IEnumerator<Wait> LayOut()
    {
        // Applies the crops now and again in the next frame, so that a parent size which settles
        // after the first pass is still picked up.
        for (int i = 0; i < 2; i++)
        {
            Layout.Update();
            UpdateImage(portraitImage, portrait);
            UpdateImage(landscapeImage, landscape);
            yield return Wait.NextFrame;
        }
    }

    private static void UpdateImage(Image image, KRTImagePickerCropTransformation transformation)
    {
        // The parent acts as the crop area, so an image without one is left as it is.
        if (image.Object.Parent is { } frame)
            KRTImagePickerHandler.UpdateCropperMaterialProperties(image, transformation, frame.Rect.Size);
    }
}
