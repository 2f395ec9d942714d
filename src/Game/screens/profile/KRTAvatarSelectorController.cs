/*
 * Forwards texts, avatars and callbacks to each layout of the selector, so that they all hold the
 * same data whichever is displayed. Init comes first, then the avatars and callbacks are supplied.
 * ViewWasShown and ViewWasDismissed form a pair around the frame rate limiter, and dismissal
 * destroys the object.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>The avatar selector for multiplayer matches. A new instance is created each time it opens.</summary>
public class KRTAvatarSelectorController : KRTMultiLayoutUI<KRTAvatarSelectorElements>, KRTIDimmableView
{
    private Action? onBackButtonPressed;

    public KRTBackgroundDimmer _dimmer = null!;

    public KRTBackgroundDimmer? dimmer => _dimmer;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        // The layouts get this controller's method, not the caller's action, so the action may be
        // set or replaced after Init.
        ForEachLayout(e => e.SetOnBackButtonPressed(OnBackButtonPressed));
        SetFooterText(KRTLocalization.Get(LocKey.KRT.CHOOSE_A_PROFILE_IMAGE_DESC));
    }

    public void SetFooterText(string argText) => ForEachLayout(e => e.SetFooterText(argText));

    public void SetDoneButtonText(string argText) => ForEachLayout(e => e.doneButton.label.Text = argText);

    public void LoadWithAvatarDefinitions(IReadOnlyList<KRTAvatarDefinition> argAvatars) =>
        ForEachLayout(e => e.LoadWithAvatarDefinitions(argAvatars));

    /// <summary>
    /// The action receives the chosen avatar's UniqueId, not its index in the list.
    /// </summary>
    public void SetOnDoneButtonPressed(Action<int> argAction) => ForEachLayout(e => e.SetOnDoneButtonPressed(argAction));

    public void SetOnBackButtonPressed(Action? argAction) => onBackButtonPressed = argAction;

    public void OnBackButtonPressed() => onBackButtonPressed?.Invoke();

    public virtual bool HandleBackButtonPressed()
    {
        OnBackButtonPressed();
        return true;
    }

    public virtual void ViewWasShown() => KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(IsCarouselMoving);

    public virtual void ViewWasDismissed()
    {
        // Delegates to the same method on the same object are equal, so this matches the one added
        // in ViewWasShown.
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(IsCarouselMoving);
        Object.Destroy();
    }

    private bool IsCarouselMoving() => currentlyDisplayedElement.multiplayerAvatarScroller.IsScrolling;
}
