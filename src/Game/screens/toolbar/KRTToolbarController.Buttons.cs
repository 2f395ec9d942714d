/*
 * Passes changes to the toolbar's buttons on to every layout, so that the layouts stay alike
 * whichever one is shown. Most methods hand a small action to ForEachLayout; those that work on
 * the button itself go through ForEachButton, which skips layouts lacking that button. Callbacks,
 * interaction, glow, sprites and badges are thus kept in the layouts, and no copy of them is held
 * here.
 */
using KRT.Localization;

namespace KRT.UI;

// The buttons' callbacks and appearance. Each setter applies to all layouts.
public partial class KRTToolbarController
{
    public void SetToolbarButtonCallback(KRTToolbarButtons button, Action action) =>
        ForEachLayout(e => e.SetButtonCallback(button, action));

    /// <summary>Sets the callback for taps on the button while it is disabled.</summary>
    public void SetToolbarButtonDisabledCallback(KRTToolbarButtons button, Action action) =>
        ForEachLayout(e => e.SetButtonDisabledCallback(button, action));

    /// <summary>Sets the callbacks of a button that acts while it is held down.</summary>
    public void SetPressReleaseToolbarButtonCallbacks(KRTToolbarButtons button, Action onPress, Action onRelease) =>
        ForEachButton(button, b =>
        {
            // Only the press-and-release kind has these two events; a button of another kind is
            // left unchanged.
            if (b is not KRTPressReleaseTextButton held)
                return;
            // Set replaces the earlier callbacks, so repeated calls don't pile up.
            held.onPress.Set(onPress);
            held.onRelease.Set(onRelease);
        });

    public virtual void SetInteractionWithToolbarButton(KRTToolbarButtons button, bool allow) =>
        ForEachLayout(e => e.SetInteractionWithButton(button, allow));

    public void SetInteractionWithAllToolbarButtons(bool allow) => ForEachLayout(e => e.SetInteractionWithAllButtons(allow));

    public void ShowToolbarButton(KRTToolbarButtons button, bool show) => ForEachButton(button, b => b.Object.Active = show);

    /// <summary>Moves a button to another button's position.</summary>
    public void MoveToolbarButtonToSpot(KRTToolbarButtons button, KRTToolbarButtons destination) => ForEachLayout(e =>
    {
        // Both buttons must exist in the same layout; otherwise that layout is left as it is.
        if (e.GetToolbarButton(button) is not { } moved || e.GetToolbarButton(destination) is not { } spot)
            return;
        // Only the first button moves. The destination button keeps its place, so the two overlap
        // unless one is hidden, for example with ShowToolbarButton.
        moved.Transform.LocalPosition = spot.Transform.LocalPosition;
        // The sibling index is taken over too, so the button also gets the destination's place in
        // the order of siblings.
        moved.Object.Index = spot.Object.Index;
    });

    /// <summary>Makes the play button glow. If it is disabled, the glow starts when the buttons are enabled again.</summary>
    public virtual void StartPlayButtonGlow() => ForEachLayout(static e => e.StartPlayButtonGlow());

    public virtual void StopPlayButtonGlow() => ForEachLayout(static e => e.StopPlayButtonGlow());

    /// <summary>
    /// Changes only the look of the glow; StartPlayButtonGlow is what starts it.
    /// </summary>
    public void SetPlayButtonGlowVisualParameters(
        Color startingColor, Color fullIntensityColor, KRTImageFlasher.ColorModificationType type) =>
        ForEachLayout(e => e.playButtonFlasher.SetVisualParameters(startingColor, fullIntensityColor, type));

    public void StartHintButtonGlow() => ForEachLayout(static e => e.StartHintButtonGlow());

    /// <summary>
    /// The hint flasher is optional, and a layout without one is skipped.
    /// </summary>
    public void StopHintButtonGlow() => ForEachLayout(static e => e.hintButtonFlasher?.SetFlashing(false));

    /// <summary>
    /// A null sprite is assigned as well and clears the image; only a missing image is skipped.
    /// </summary>
    public void SetPlayButtonSprite(Sprite? sprite) => ForEachLayout(e => SetSprite(e.playButtonImage, sprite));

    public void SetUndoButtonSprite(Sprite? sprite) => ForEachLayout(e => SetSprite(e.undoButtonImage, sprite));

    /// <summary>
    /// Asks the first layout alone, so at least one layout must have been created before this call.
    /// </summary>
    public Sprite? GetDefaultUndoButtonSprite() => GetInstancedLayouts[0].GetUndoButtonSprite();

    /// <summary>
    /// Overrides the text id in the label's LocalizeText component instead of writing the text. A
    /// label without that component keeps its text.
    /// </summary>
    public void SetUndoButtonLabel(LocString text) =>
        ForEachLayout(e => e.undoButton.label.Object.Get<LocalizeText>()?.SetOverrideId(text));

    public void AttachBadgeToMoreGames() => AttachBadge(KRTToolbarButtons.MoreGames);

    public void AttachBadgeToSettings() => AttachBadge(KRTToolbarButtons.Settings);

    public void AttachBadgeToPlayButton() => AttachBadge(KRTToolbarButtons.Play);

    public void AttachBadgeToGoalsButton() => AttachBadge(KRTToolbarButtons.Goals);

    public void RemoveBadgeFromMoreGames() => RemoveBadge(KRTToolbarButtons.MoreGames);

    public void RemoveBadgeFromSettings() => RemoveBadge(KRTToolbarButtons.Settings);

    public void RemoveBadgeFromPlayButton() => RemoveBadge(KRTToolbarButtons.Play);

    public void RemoveBadgeFromGoalsButton() => RemoveBadge(KRTToolbarButtons.Goals);

    /// <summary>
    /// The public badge methods name their button and end up here or in RemoveBadge, so a badge is
    /// attached or removed in all layouts together.
    /// </summary>
    private void AttachBadge(KRTToolbarButtons button) => ForEachLayout(e => e.AttachBadge(button));

    private void RemoveBadge(KRTToolbarButtons button) => ForEachLayout(e => e.RemoveBadge(button));

    /// <summary>
    /// The action runs at most once per layout, and not at all where the button is missing.
    /// </summary>
    private void ForEachButton(KRTToolbarButtons button, Action<KRTTextButton> action) => ForEachLayout(e =>
    {
        if (e.GetToolbarButton(button) is { } found)
            action(found);
    });

    private static void SetSprite(Image? image, Sprite? sprite)
    {
        if (image is not null)
            image.Sprite = sprite;
    }
}
