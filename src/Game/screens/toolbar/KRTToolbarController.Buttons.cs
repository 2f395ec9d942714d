namespace KRT.UI;

// What the buttons do and how they look. Everything goes to each variant.
public partial class KRTToolbarController
{
    public void SetToolbarButtonCallback(KRTToolbarButtons button, Action action) => ForEachButton(button, b =>
    {
        b.Clicked.Clear();
        b.Clicked.Add(action);
    });

    /// <summary>For a button that works while it is held down.</summary>
    public void SetPressReleaseToolbarButtonCallbacks(KRTToolbarButtons button, Action onPress, Action onRelease) => ForEachButton(button, b =>
    {
        if (b is not KRTPressReleaseTextButton held)
            return;
        held.onPress.Clear();
        held.onPress.Add(onPress);
        held.onRelease.Clear();
        held.onRelease.Add(onRelease);
    });

    public virtual void SetInteractionWithToolbarButton(KRTToolbarButtons button, bool allow) =>
        ForEachButton(button, b => b.Interactable = allow);

    public void SetInteractionWithAllToolbarButtons(bool allow)
    {
        for (KRTToolbarButtons button = 0; button < KRTToolbarButtons.Count; button++)
            SetInteractionWithToolbarButton(button, allow);
        ForEachLayout(e => e.UpdatePlayButtonFlashing(allow));
    }

    public void ShowToolbarButton(KRTToolbarButtons button, bool show) => ForEachButton(button, b => b.Object.Active = show);

    /// <summary>Draws the eye to the play button. While it is off, the wish is kept.</summary>
    public virtual void StartPlayButtonGlow() => ForEachLayout(static e => e.StartPlayButtonGlow());

    public virtual void StopPlayButtonGlow() => ForEachLayout(static e => e.StopPlayButtonGlow());

    private void ForEachButton(KRTToolbarButtons button, Action<KRTTextButton> action) => ForEachLayout(e =>
    {
        if (e.GetToolbarButton(button) is { } found)
            action(found);
    });
}
