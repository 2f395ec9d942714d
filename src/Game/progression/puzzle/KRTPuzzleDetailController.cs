/*
 * Relays between the layouts of the puzzle detail view and the callbacks of its owner. Init wires
 * the buttons and actions of each layout to handlers here, which look up the owner's callback when
 * they run, so the setters may be called after Init. Closing, previewing and changing the puzzle
 * are all left to those callbacks.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The detail view of one puzzle: its progress or, once completed, a button to preview it as the background. A horizontal drag switches to
/// the next puzzle.
/// </summary>
public class KRTPuzzleDetailController : KRTMultiLayoutUI<KRTPuzzleDetailElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? onCancelCB, onPreviewSetCB;
    private Action<KRTResourceDefinition, bool>? onChangePageCB;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init();
            e.backButtonNormal.Clicked.Add(OnCancelButtonPressed);
            e.backButtonAlternate.Clicked.Add(OnCancelButtonPressed);
            e.previewSetAction = OnPreviewSet;
            e.changePageAction = OnChangePage;
        });
    }

    /// <summary>
    /// Each layout remembers the puzzle, but only one that is active in the tree renders it at
    /// once.
    /// </summary>
    public void ConfigureWithResourceDefinition(KRTResourceDefinition argPicture) =>
        ForEachLayout(e => e.ConfigureWithResourceDefinition(argPicture));

    public void RefreshNotificationToggle() => ForEachLayout(static e => e.RefreshNotificationToggle());

    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void SetOnPreviewSetCB(Action? argCallback) => onPreviewSetCB = argCallback;

    public void SetOnChangePageCB(Action<KRTResourceDefinition, bool>? argCallback) => onChangePageCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public void OnPreviewSet() => onPreviewSetCB?.Invoke();

    public void OnChangePage(KRTResourceDefinition argPicture, bool argForward) => onChangePageCB?.Invoke(argPicture, argForward);

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        // The layout now displayed may have been inactive when the puzzle was set, and so may
        // still be unfilled.
        currentlyDisplayedElement.PrepareToDisplay();
    }

    public virtual void ViewWillBeShown() => currentlyDisplayedElement.PrepareToDisplay();

    public virtual void ViewWasDismissed()
    {
        // The layouts own their rendered textures, which are disposed before the object goes.
        ForEachLayout(static e => e.CleanupResources());
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }
}
