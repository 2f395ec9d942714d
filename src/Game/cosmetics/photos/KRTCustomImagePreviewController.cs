/*
 * Keeps two crops for each orientation of a photo: the best fit found by Configure and a working
 * crop that the player changes. Pressing a preview opens the repositioner, whose result replaces
 * the matching working crop and is pushed to all layouts. Accepting hands both working crops to
 * the caller, while the cancel and back buttons report a cancellation; none of them closes the
 * view itself. Configure must run first, as it sets the image, the sizes and the callbacks that
 * the rest relies on.
 */
using KRT.Common;
using Orientation = KRT.UI.KRTLayout.LayoutOrientations;

namespace KRT.UI;

/// <summary>Previews a custom photo as a landscape and as a portrait background. Only one of its callbacks is called, once.</summary>
public class KRTCustomImagePreviewController : KRTMultiLayoutUI<KRTCustomImagePreviewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public delegate void OnAcceptButtonPressedCB(
        KRTImagePickerCropTransformation argPortrait, KRTImagePickerCropTransformation argLandscape);

    private OnAcceptButtonPressedCB? onAcceptButtonPressed;
    private Action? onCancelButtonPressed;
    private Texture? customImage;
    /// <summary>
    /// The best-fit crops. The repositioner takes its scale limits from them, so they must not
    /// follow the player's edits, or the limits would shift with each visit.
    /// </summary>
    private KRTImagePickerCropTransformation portraitTransformation, landscapeTransformation;
    private Vector2 cachedPortraitSize, cachedLandscapeSize;
    /// <summary>
    /// One flag for each orientation, so the hint appears on the first visit to each.
    /// </summary>
    private bool portraitRepositionShown, landscapeRepositionShown;

    public KRTImagePickerCropTransformation portraitWorkingTransformation { get; private set; }

    public KRTImagePickerCropTransformation landscapeWorkingTransformation { get; private set; }

    /// <param name="argScreenSize">The long and the short side of the background to crop.</param>
    public virtual void Configure(Texture argImage, Vector2 argScreenSize, OnAcceptButtonPressedCB argAccept, Action argCancel)
    {
        (customImage, onAcceptButtonPressed, onCancelButtonPressed) = (argImage, argAccept, argCancel);
        (cachedLandscapeSize, cachedPortraitSize) = (argScreenSize, new Vector2(argScreenSize.Y, argScreenSize.X));
        var imageSize = new Vector2(argImage.Width, argImage.Height);
        // For a 1920 by 1080 screen and a 4000 by 3000 photo, the portrait area is 1080 by 1920,
        // which gives shares of about 3.70 and 1.56 and so a scale of about (2.37, 1).
        portraitTransformation = KRTImagePickerHandler.GetBestFitCropTransformation(cachedPortraitSize, imageSize);
        landscapeTransformation = KRTImagePickerHandler.GetBestFitCropTransformation(cachedLandscapeSize, imageSize);
        (portraitWorkingTransformation, landscapeWorkingTransformation) = (portraitTransformation, landscapeTransformation);
        // The aspect ratios come before the crops, because each crop is laid out from the size of
        // the frame around its image.
        ForEachLayout(e => e.SetAspectRatioForPreviews(argScreenSize));
        ForEachLayout(e => e.Configure(argImage, OnCancelButtonPressed, OnRepositionPressed, OnAcceptButtonPressed));
        UpdateImageTransformations();
    }

    public void UpdatePortraitTransformation(KRTImagePickerCropTransformation argTransformation)
    {
        portraitWorkingTransformation = argTransformation;
        UpdateImageTransformations();
    }

    public void UpdateLandscapeTransformation(KRTImagePickerCropTransformation argTransformation)
    {
        landscapeWorkingTransformation = argTransformation;
        UpdateImageTransformations();
    }

    public void UpdateImageTransformations() =>
        ForEachLayout(e => e.UpdateImageTransformations(portraitWorkingTransformation, landscapeWorkingTransformation));

    /// <summary>Opens the repositioner for one orientation.</summary>
    public virtual void OnRepositionPressed(Orientation argOrientation)
    {
        KRTUIManager ui = KRTUIManager.instance;
        // Without an image, or when the UI manager returns no repositioner, the press has no
        // effect.
        if (customImage is not { } image || ui.ShowCustomImageRepositioner() is not { } repositioner)
            return;
        bool isPortrait = argOrientation == Orientation.Portrait;
        repositioner.Configure(
            KRTCustomImageRepositionerController.RepositionerType.Background, isPortrait ? cachedPortraitSize : cachedLandscapeSize, image,
            argShowHint: !(isPortrait ? portraitRepositionShown : landscapeRepositionShown),
            isPortrait ? portraitTransformation : landscapeTransformation,
            isPortrait ? portraitWorkingTransformation : landscapeWorkingTransformation,
            chosen =>
            {
                if (isPortrait)
                    UpdatePortraitTransformation(chosen);
                else
                    UpdateLandscapeTransformation(chosen);
                GoBack();
            },
            GoBack);
        // Set after Configure, which reads the flag to decide whether to show the hint.
        if (isPortrait)
            portraitRepositionShown = true;
        else
            landscapeRepositionShown = true;

        // Both ways out of the repositioner end here. After a choice the working crop has already
        // been replaced; after a cancel it is unchanged, so the previews keep the earlier crop.
        void GoBack()
        {
            UpdateImageTransformations();
            ui.DismissView(repositioner, argAddTweenIfMissing: false);
        }
    }

    public void OnAcceptButtonPressed()
    {
        // The callbacks are cleared before the call, so a second press, or a back press during the
        // callback, finds null and does nothing.
        OnAcceptButtonPressedCB? accept = onAcceptButtonPressed;
        CleanupCallbacks();
        accept?.Invoke(portraitWorkingTransformation, landscapeWorkingTransformation);
    }

    public void OnCancelButtonPressed()
    {
        Action? cancel = onCancelButtonPressed;
        CleanupCallbacks();
        cancel?.Invoke();
    }

    public void CleanupCallbacks() => (onAcceptButtonPressed, onCancelButtonPressed) = (null, null);

    public override bool IsCovering() => true;

    public virtual void ViewWasDismissed()
    {
        ForEachLayout(static e => e.CleanupRawImages());
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }
}
