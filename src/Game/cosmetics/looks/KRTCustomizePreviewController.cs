/*
 * Hands the chosen designs to each layout and relays the two buttons to the caller's callbacks.
 * Configure binds the layouts to the controller's own methods, which look up the callbacks only
 * when pressed, so the caller may set or replace these before or after Configure. Neither button
 * closes the view; that is up to the callbacks. Once dismissed, the view releases its sprites and
 * destroys itself.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The previewer: shows a design at full size before it is applied. It only reports button presses; the caller applies the design.
/// </summary>
public partial class KRTCustomizePreviewController
    : KRTMultiLayoutUI<KRTCustomizePreviewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    public enum PreviewType { Background, CardBack, CardFace, HolidayTheme, PremiumTheme, CommunityEvent, DarkModeTheme, None }

    private Action? onCancelCB, onSetCB;

    public PreviewType currentMode { get; private set; }

    public virtual void Configure(
        PreviewType argType, KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack)
    {
        currentMode = argType;
        ForEachLayout(e =>
        {
            e.LoadPreviewForChoices(argBackground, argCardFace, argCardBack, KRTGameLogic.instance.CurrentCardShadow);
            e.SetCancelButtonCB(OnCancelButtonPressed);
            e.SetSetButtonCB(OnSetButtonPressed);
        });
    }

    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void SetSetButtonCB(Action? argCallback) => onSetCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public void OnSetButtonPressed() => onSetCB?.Invoke();

    public void SetPreviewElementsVisibility(bool argBackground, bool argCardFaces, bool argCardBack) =>
        ForEachLayout(e => e.SetPreviewElementsVisibility(argBackground, argCardFaces, argCardBack));

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        ForEachLayout(e => e.HandleScreenSizeChanged(argNewLayout));
    }

    /// <summary>
    /// Logs currentMode, so Configure has to run before the view is shown for the event to carry
    /// the right type.
    /// </summary>
    public virtual void ViewWasShown() => KRTAnalyticsManager.instance.LogEvent(
        AnalyticsServices.FlurryAndTD, "EnteredSurfaceSelector", new Dictionary<string, string> { ["type"] = currentMode.ToString() });

    public virtual void ViewWasDismissed()
    {
        // Releases the loaded sprites at once; the cleanup in each layout's OnDestroy then finds
        // nothing left to unload.
        ForEachLayout(static e => e.CleanupResources());
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        // Back counts as cancel. It returns true even if no cancel callback is set, in which case
        // the press has no effect.
        OnCancelButtonPressed();
        return true;
    }
}
