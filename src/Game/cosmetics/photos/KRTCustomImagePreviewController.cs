using KRT.Common;
using Orientation = KRT.UI.KRTLayout.LayoutOrientations;

namespace KRT.UI;

/// <summary>Shows an own photo as it will lie in wide and in tall windows. It answers once.</summary>
public class KRTCustomImagePreviewController : KRTMultiLayoutUI<KRTCustomImagePreviewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public delegate void OnAcceptButtonPressedCB(KRTImagePickerCropTransformation argPortrait, KRTImagePickerCropTransformation argLandscape);

    private OnAcceptButtonPressedCB? onAcceptButtonPressed;
    private Action? onCancelButtonPressed;
    private Texture? customImage;
    private KRTImagePickerCropTransformation portraitTransformation, landscapeTransformation;
    private bool portraitRepositionShown, landscapeRepositionShown;

    public KRTImagePickerCropTransformation portraitWorkingTransformation { get; private set; }

    public KRTImagePickerCropTransformation landscapeWorkingTransformation { get; private set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(static e => e.SetAspectRatioForPreviews());
    }

    public virtual void Configure(Texture argImage, OnAcceptButtonPressedCB argAccept, Action argCancel)
    {
        (customImage, onAcceptButtonPressed, onCancelButtonPressed) = (argImage, argAccept, argCancel);
        portraitWorkingTransformation = portraitTransformation = BestFit(isPortrait: true);
        landscapeWorkingTransformation = landscapeTransformation = BestFit(isPortrait: false);
        ForEachLayout(e => e.Configure(argImage, OnCancelButtonPressed, OnRepositionPressed, OnAcceptButtonPressed));
        UpdateImageTransformations();
    }

    public void UpdateImageTransformations() =>
        ForEachLayout(e => e.UpdateImageTransformations(portraitWorkingTransformation, landscapeWorkingTransformation));

    /// <summary>Frames the photo for one way of lying.</summary>
    public virtual void OnRepositionPressed(Orientation argOrientation)
    {
        if (customImage is not { } image || KRTUIManager.instance is not { } ui || ui.ShowCustomImageRepositioner() is not { } repositioner)
            return;
        bool isPortrait = argOrientation == Orientation.Portrait;
        repositioner.Configure(
            KRTCustomImageRepositionerController.RepositionerType.Background, SizeOf(isPortrait), image,
            !(isPortrait ? portraitRepositionShown : landscapeRepositionShown), isPortrait ? portraitTransformation : landscapeTransformation,
            isPortrait ? portraitWorkingTransformation : landscapeWorkingTransformation,
            chosen =>
            {
                if (isPortrait)
                    portraitWorkingTransformation = chosen;
                else
                    landscapeWorkingTransformation = chosen;
                GoBack();
            },
            GoBack);
        if (isPortrait)
            portraitRepositionShown = true;
        else
            landscapeRepositionShown = true;

        void GoBack()
        {
            UpdateImageTransformations();
            ui.DismissView(repositioner, argAddTweenIfMissing: false);
        }
    }

    public void OnAcceptButtonPressed()
    {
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

    private KRTImagePickerCropTransformation BestFit(bool isPortrait) => KRTImagePickerHandler.GetBestFitCropTransformation(
        SizeOf(isPortrait), customImage is { } image ? new Vector2(image.Width, image.Height) : Vector2.One);

    private static Vector2 SizeOf(bool isPortrait) => KRTUIManager.instance.GetCanvasSizeForOrientation(isPortrait);
}
