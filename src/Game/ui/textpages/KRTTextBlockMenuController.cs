/*
 * Done, a dimmer click and the back key all end in one method, which starts the dismissal on the
 * manager's stack and then runs the caller's action. The object destroys itself once the manager
 * reports the dismissal complete.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>A single-use menu with a title, a block of text and a Done button. It dismisses itself.</summary>
public class KRTTextBlockMenuController : KRTMultiLayoutUI<KRTTextBlockMenuElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? onDoneButtonPressed;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => true;

    public virtual bool clickingDimmerDismissesView => KRTUIManager.instance.isTablet;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.SetOnDoneButtonPressed(OnDoneButtonPressed));
    }

    /// <summary>
    /// Fills every layout, so the text is still there after a resize switches variants.
    /// </summary>
    public void PopulateText(string argTitle, string argDescription) => ForEachLayout(e => e.PopulateText(argTitle, argDescription));

    public void SetOnDoneButtonPressed(Action? argAction) => onDoneButtonPressed = argAction;

    public void OnDoneButtonPressed()
    {
        KRTUIManager.instance.DismissView(
            this, argOnViewTweenComplete: static () => KRTGameManagerBase.instance.OnBlockingViewDismissed());
        // Doesn't wait for the dismiss tween, whereas OnBlockingViewDismissed runs only on its
        // completion.
        onDoneButtonPressed?.Invoke();
    }

    public virtual void ViewDismissedByClickingDimmer() => OnDoneButtonPressed();

    /// <summary>
    /// The manager never destroys views, so this one must.
    /// </summary>
    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }
}
