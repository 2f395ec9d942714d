using KRT.Common;

namespace KRT.UI;

/// <summary>The repositioner: lets the player move, rotate and scale a custom photo within its crop area.</summary>
public class KRTCustomImageRepositionerController
    : KRTMultiLayoutUI<KRTCustomImageRepositionerElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public enum RepositionerType { Background, CardBack }

    private Action<KRTImagePickerCropTransformation>? onDoneCB;
    private Action? onCancelCB;
    private bool prevMultiTouch;

    /// <param name="argStartingSize">The area that the photo must fill. For a background only its aspect ratio matters.</param>
    /// <param name="argInitial">The transformation that the scale limits are relative to.</param>
    /// <param name="argWorking">The transformation to resume editing from.</param>
    public virtual void Configure(
        RepositionerType argType, Vector2 argStartingSize, Texture argImage, bool argShowHint, KRTImagePickerCropTransformation argInitial,
        KRTImagePickerCropTransformation argWorking, Action<KRTImagePickerCropTransformation> argDone, Action argCancel)
    {
        (onDoneCB, onCancelCB) = (argDone, argCancel);
        ForEachLayout(e => e.Configure(
            argType, argStartingSize, argImage, argShowHint, argInitial, argWorking,
            chosen => onDoneCB?.Invoke(chosen), () => onCancelCB?.Invoke()));
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        KRTCustomImageRepositionerElements before = currentlyDisplayedElement;
        base.HandleScreenSizeChanged(argNewLayout);
        currentlyDisplayedElement.UpdateUIPositioning();
        if (currentlyDisplayedElement != before)
            currentlyDisplayedElement.ContinueFrom(before);
    }

    public override bool IsCovering() => true;

    public virtual void ViewWillBeShown()
    {
        prevMultiTouch = Input.IsMultiTouch;
        Input.IsMultiTouch = true;
        // The full frame rate keeps dragging smooth.
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(BlockFrameRateLimiter);
    }

    public virtual void ViewWasDismissed()
    {
        Input.IsMultiTouch = prevMultiTouch;
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(BlockFrameRateLimiter);
        ForEachLayout(static e => e.CleanupRawImage());
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        onCancelCB?.Invoke();
        return true;
    }

    private bool BlockFrameRateLimiter() => IsAlive;
}
