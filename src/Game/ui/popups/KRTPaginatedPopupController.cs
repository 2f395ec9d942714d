/*
 * Connects a popup's owner with the page elements of its layouts. Init gives the elements of each
 * layout the controller's handlers for close, next and previous, so that button clicks and drags
 * arrive here. Commands go to the elements of every layout, which keeps their pages the same when
 * the layout changes, while queries read only the displayed one. Closing only calls the owner's
 * callback; the popup is destroyed later, in ViewWasDismissed.
 */
using KRT.Audio;

namespace KRT.UI;

/// <summary>A paginated popup, whose pages are turned by buttons or by dragging. Its owner dismisses it in the close callback.</summary>
public class KRTPaginatedPopupController : KRTMultiLayoutUI<KRTPaginatedPopupElements>, KRTIDimmableView, KRTIPopup
{
    private Action? onCloseButtonPressed, onPrevButtonPressed, onNextButtonPressed;

    public KRTBackgroundDimmer _dimmer = null!;
    public CanvasGroup rootGroup = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool clickingDimmerDismissesView => CanBeDismissed();

    public CanvasGroup GetCanvasGroupRoot() => rootGroup;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.Init(OnCloseButtonPressed, OnNextButtonPressed, OnPreviousButtonPressed));
    }

    public void SetHeader(string argText) => ForEachLayout(e => e.SetHeaderText(argText));

    /// <summary>
    /// Adds to the close callbacks that are already set, whereas the setters for previous and next
    /// replace theirs.
    /// </summary>
    public void SetOnCloseButtonPressed(Action argAction) => onCloseButtonPressed += argAction;

    public void SetOnPreviousButtonPressed(Action? argAction) => onPrevButtonPressed = argAction;

    public void SetOnNextButtonPressed(Action? argAction) => onNextButtonPressed = argAction;

    public void ShowPage(int argIndex) => ForEachLayout(e => e.ShowPage(argIndex));

    public virtual void SetCloseButtonInteractable(bool argInteractable) =>
        ForEachLayout(e => e.SetCloseButtonInteractable(argInteractable));

    /// <summary>
    /// The close button's state is the one switch for closing: the back key, the dimmer and the
    /// button itself obey it through OnCloseButtonPressed.
    /// </summary>
    public bool CanBeDismissed() => currentlyDisplayedElement.closeButton.Interactable;

    public int GetCurrentPageIndex() => currentlyDisplayedElement.currentPageIndex;

    public int GetPageCount() => currentlyDisplayedElement.pages.Count;

    public virtual void ViewWillBeShown() { }

    public virtual void ViewWasShown() { }

    public virtual void ViewWillBeDismissed() { }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnCloseButtonPressed();
        // The key is consumed even when the popup cannot be closed now, so that it does not reach
        // a view below.
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer() => OnCloseButtonPressed();

    public virtual void OnCloseButtonPressed()
    {
        if (CanBeDismissed())
            onCloseButtonPressed?.Invoke();
    }

    public virtual void OnNextButtonPressed() => TurnPage(static e => e.ShowNextPage(), onNextButtonPressed);

    public virtual void OnPreviousButtonPressed() => TurnPage(static e => e.ShowPreviousPage(), onPrevButtonPressed);

    private void TurnPage(Action<KRTPaginatedPopupElements> turn, Action? turned)
    {
        // Checked once for the displayed layout, before any of them turns, so that a second tap
        // during the fade turns no layout and calls no callback.
        if (currentlyDisplayedElement.IsAnimatingNextPage)
            return;
        ForEachLayout(turn);
        turned?.Invoke();
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
    }
}
