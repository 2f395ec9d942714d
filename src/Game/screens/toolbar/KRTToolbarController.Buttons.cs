using KRT.Localization;

namespace KRT.UI;

// What the buttons do and how they look. Everything goes to each variant.
public partial class KRTToolbarController
{
    public void SetToolbarButtonCallback(KRTToolbarButtons button, Action action) => ForEachLayout(e => e.SetButtonCallback(button, action));

    /// <summary>For a button that answers clicks even while it is switched off.</summary>
    public void SetToolbarButtonDisabledCallback(KRTToolbarButtons button, Action action) =>
        ForEachLayout(e => e.SetButtonDisabledCallback(button, action));

    /// <summary>For a button that works while it is held down.</summary>
    public void SetPressReleaseToolbarButtonCallbacks(KRTToolbarButtons button, Action onPress, Action onRelease) => ForEachButton(button, b =>
    {
        if (b is not KRTPressReleaseTextButton held)
            return;
        held.onPress.Set(onPress);
        held.onRelease.Set(onRelease);
    });

    public virtual void SetInteractionWithToolbarButton(KRTToolbarButtons button, bool allow) =>
        ForEachLayout(e => e.SetInteractionWithButton(button, allow));

    public void SetInteractionWithAllToolbarButtons(bool allow) => ForEachLayout(e => e.SetInteractionWithAllButtons(allow));

    public void ShowToolbarButton(KRTToolbarButtons button, bool show) => ForEachButton(button, b => b.Object.Active = show);

    /// <summary>Puts a button in the place of another one.</summary>
    public void MoveToolbarButtonToSpot(KRTToolbarButtons button, KRTToolbarButtons destination) => ForEachLayout(e =>
    {
        if (e.GetToolbarButton(button) is not { } moved || e.GetToolbarButton(destination) is not { } spot)
            return;
        moved.Transform.LocalPosition = spot.Transform.LocalPosition;
        moved.Object.Index = spot.Object.Index;
    });

    /// <summary>Draws the eye to the play button. While it is off, the wish is kept.</summary>
    public virtual void StartPlayButtonGlow() => ForEachLayout(static e => e.StartPlayButtonGlow());

    public virtual void StopPlayButtonGlow() => ForEachLayout(static e => e.StopPlayButtonGlow());

    public void SetPlayButtonGlowVisualParameters(Color startingColor, Color fullIntensityColor, KRTImageFlasher.ColorModificationType type) =>
        ForEachLayout(e => e.playButtonFlasher?.SetVisualParameters(startingColor, fullIntensityColor, type));

    public void StartHintButtonGlow() => ForEachLayout(static e => e.StartHintButtonGlow());

    public void StopHintButtonGlow() => ForEachLayout(static e => e.hintButtonFlasher?.SetFlashing(false));

    public void SetPlayButtonSprite(Sprite? sprite) => ForEachLayout(e => SetSprite(e.playButtonImage, sprite));

    public void SetUndoButtonSprite(Sprite? sprite) => ForEachLayout(e => SetSprite(e.undoButtonImage, sprite));

    public Sprite? GetDefaultUndoButtonSprite() => GetInstancedLayouts[0].GetUndoButtonSprite();

    public void SetUndoButtonLabel(LocString text) => ForEachLayout(e => e.undoButton.label.Object.Get<LocalizeText>()?.SetOverrideId(text));

    public void AttachBadgeToMoreGames() => AttachBadge(KRTToolbarButtons.MoreGames);

    public void AttachBadgeToSettings() => AttachBadge(KRTToolbarButtons.Settings);

    public void AttachBadgeToPlayButton() => AttachBadge(KRTToolbarButtons.Play);

    public void AttachBadgeToGoalsButton() => AttachBadge(KRTToolbarButtons.Goals);

    public void RemoveBadgeFromMoreGames() => RemoveBadge(KRTToolbarButtons.MoreGames);

    public void RemoveBadgeFromSettings() => RemoveBadge(KRTToolbarButtons.Settings);

    public void RemoveBadgeFromPlayButton() => RemoveBadge(KRTToolbarButtons.Play);

    public void RemoveBadgeFromGoalsButton() => RemoveBadge(KRTToolbarButtons.Goals);

    private void AttachBadge(KRTToolbarButtons button) => ForEachLayout(e => e.AttachBadge(button));

    private void RemoveBadge(KRTToolbarButtons button) => ForEachLayout(e => e.RemoveBadge(button));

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
