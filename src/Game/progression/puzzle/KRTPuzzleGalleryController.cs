/*
 * Connects the layouts of the puzzle gallery to its owner: the cancel button and the back button
 * both end in the one callback, which has to close the view. Init also hides the ad banner in
 * layouts that have one.
 */
namespace KRT.UI;

/// <summary>The puzzle gallery: all completed puzzles, preceded by the one in progress.</summary>
public class KRTPuzzleGalleryController : KRTMultiLayoutUI<KRTPuzzleGalleryElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? onCancelCB;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.SetCancelButtonCB(OnCancelButtonPressed);
            if (e.bannerAd is not { } banner)
                return;
            banner.Hide();
            banner.Object.Active = false;
        });
    }

    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public virtual void ViewWasDismissed()
    {
        // Besides freeing cells, this resets the gallery flags on the picture definitions, which
        // outlive the view.
        ForEachLayout(static e => e.CleanupResources());
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }
}
