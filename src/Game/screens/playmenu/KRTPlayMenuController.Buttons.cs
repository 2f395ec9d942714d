/*
 * Passes settings for single play menu buttons on to all layouts, so that they agree whichever is
 * displayed. ForEachButton asks each layout's GetPlayMenuButton for the buttons of an id, and a
 * layout without that button is simply passed over. For Close it reaches just the button in use at
 * that moment, so choose between the small and the normal one before calling these setters.
 */
using KRT.Localization;

namespace KRT.UI;

// The setters for the buttons. Each applies to all layouts.
public partial class KRTPlayMenuController
{
    public void SetPlayMenuButtonVisible(PlayMenuButtons button, bool visible) => ForEachLayout(e =>
    {
        foreach (KRTTextButton found in e.GetPlayMenuButton(button))
            found.Object.Active = visible;
        // Comes after the loop because the Vx footers are chosen from the buttons' new active
        // state.
        e.OnPlayMenuButtonVisibilityChanged();
    });

    public void SetPlayMenuButtonInteraction(PlayMenuButtons button, bool interactable) =>
        ForEachButton(button, b => b.Interactable = interactable);

    /// <summary>Enables or disables the buttons that start a deal. The close button always works.</summary>
    public void SetInteractionWithAllPlayMenuButtons(bool canInteract) =>
        ForEachLayout(e => e.SetInteractionWithAllPlayMenuButtons(canInteract));

    public void SetPlayMenuButtonLocalization(PlayMenuButtons button, LocKey.KRT key) =>
        ForEachButton(button, b => b.label.Object.Get<LocalizeText>()?.SetOverrideId(key));

    public void SetPlayMenuButtonLocalization(PlayMenuButtons button, LocKey.Game key) =>
        ForEachButton(button, b => b.label.Object.Get<LocalizeText>()?.SetOverrideId(key));

    /// <summary>Does nothing: a label takes only the typed keys above.</summary>
    public void SetPlayMenuButtonLocalizationKey(PlayMenuButtons button, string key) { }

    public void SetPlayMenuButtonCallback(PlayMenuButtons button, Action callback)
    {
        ForEachButton(button, b => b.Clicked.Set(callback));
        // DoUpdate runs this copy for the back key, without going through a button.
        if (button == PlayMenuButtons.Close)
            cancelCallBack = callback;
    }

    public void SetPlayMenuButtonFlashing(PlayMenuButtons button, bool flashing) =>
        ForEachButton(button, b => b.Object.Get<KRTImageFlasher>()?.SetFlashing(
            argFlash: flashing, 0.9f, 1.5f, 0.2f, argBlockFrameRateLimiter: true));

    public void SetWinningDealsCheckboxEnabled(bool enabled) => ForEachLayout(e =>
    {
        if (e is { playMenuType: KRTPlayMenuElements.PlayMenuType.Vx, vxWinningDealsCheckbox: { } checkBox })
            checkBox.Active = enabled;
    });

    /// <summary>
    /// Successive calls stack up: moving A and then B leaves B above A. The Simple style's sprites
    /// depend on this order and are not refreshed here, but ViewWillBeShown does so.
    /// </summary>
    public void MovePlayMenuButtonToTop(PlayMenuButtons button)
    {
        if (button != PlayMenuButtons.Close)
            ForEachButton(button, static b => b.Object.Index = 0);
    }

    private void ForEachButton(PlayMenuButtons button, Action<KRTTextButton> action) => ForEachLayout(e =>
    {
        foreach (KRTTextButton found in e.GetPlayMenuButton(button))
            action(found);
    });
}
