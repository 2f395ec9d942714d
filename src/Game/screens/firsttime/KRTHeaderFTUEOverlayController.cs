/*
 * Passes the overlay's target, text and tap handler to all layouts, while the presentation values
 * come from the displayed layout alone. The view events drive allowDismissCallback, which is true
 * only between the end of showing and the start of dismissal. While enabled, it also listens for
 * screen size changes, so that the layouts can follow the header's buttons.
 */
namespace KRT.UI;

/// <summary>The first-time (FTUE) overlay that points at a header button and explains it. A tap anywhere dismisses it.</summary>
public class KRTHeaderFTUEOverlayController : KRTMultiLayoutUI<KRTHeaderFTUEOverlayElements>, KRTIPresentableUIView
{
    /// <summary>False while the overlay is being shown or dismissed.</summary>
    public bool allowDismissCallback { get; private set; } = true;

    public void EnableSpecificOverlay(KRTHeaderFTUEOverlayElements.OverlayType argType) =>
        ForEachLayout(e => e.EnableSpecificOverlay(argType));

    public void SetText(string argText) => ForEachLayout(e => e.SetTextOnCurrentOverlay(argText));

    public void SetDismissCallback(Action argAction) => ForEachLayout(e => e.SetDismissCallback(argAction));

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.presentationParams;

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.presentationTarget;

    public virtual void ViewWillBeShown() => allowDismissCallback = false;

    public virtual void ViewWasShown() => allowDismissCallback = true;

    public virtual void ViewWillBeDismissed() => allowDismissCallback = false;

    /// <summary>
    /// Destroys the overlay's object, so an instance cannot be shown a second time.
    /// </summary>
    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed() => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Paired with the removal in OnDisable; without that, the manager would go on calling a
        // disabled or destroyed overlay.
        KRTUIManager.instance.DelHandleScreenSizeChanged += HandleDelayedScreenSizeChanged;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        KRTUIManager.instance.DelHandleScreenSizeChanged -= HandleDelayedScreenSizeChanged;
    }

    private void HandleDelayedScreenSizeChanged() => ForEachLayout(static e => e.HandleScreenSizeChanged());
}
