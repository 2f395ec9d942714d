using KRT.Common;

namespace KRT.UI;

/// <summary>Moves, turns and scales an own photo in its frame.</summary>
public class KRTCustomImageRepositionerController : KRTMultiLayoutUI<KRTCustomImageRepositionerElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public enum RepositionerType { Background, CardBack }

    private Action<KRTImagePickerCropTransformation>? onDoneCB;
    private Action? onCancelCB;

    /// <param name="argStartingSize">The area that the photo shall fill; of a background's, only the shape counts.</param>
    /// <param name="argInitial">What the limits of scaling are measured by.</param>
    /// <param name="argWorking">Where the player left off.</param>
    public virtual void Configure(
        RepositionerType argType, Vector2 argStartingSize, Texture argImage, bool argShowHint, KRTImagePickerCropTransformation argInitial,
        KRTImagePickerCropTransformation argWorking, Action<KRTImagePickerCropTransformation> argDone, Action argCancel)
    {
        (onDoneCB, onCancelCB) = (argDone, argCancel);
        ForEachLayout(e => e.Configure(
            argType, argStartingSize, argImage, argShowHint, argInitial, argWorking, chosen => onDoneCB?.Invoke(chosen), () => onCancelCB?.Invoke()));
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        currentlyDisplayedElement.UpdateUIPositioning();
    }

    public override bool IsCovering() => true;

    // Dragging stays smooth.
    public virtual void ViewWillBeShown() => KRTGameManagerBase.instance?.AddFrameRateLimiterBlocker(BlockFrameRateLimiter);

    public virtual void ViewWasDismissed()
    {
        KRTGameManagerBase.instance?.RemoveFrameRateLimiterBlocker(BlockFrameRateLimiter);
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
