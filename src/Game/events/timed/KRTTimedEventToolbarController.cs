/*
 * Reserves room for the event button only while the active event wants it shown, slides the button
 * along with the toolbar, and plays the active manager's message.
 */
using KRT.Common;
using KRT.TimedEvents;

namespace KRT.UI;

/// <summary>Controls the playfield button of the active timed event.</summary>
public class KRTTimedEventToolbarController : KRTEventBarController<KRTTimedEventToolbarElements>
{
    public override float GetReservedHeight() =>
        KRTTimedEventLibraryManager.instance?.ShouldShowToolbar() == true ? base.GetReservedHeight() : 0;

    public bool CanTogglePlayfieldBar() => !isSliding;

    public void TogglePlayfieldToolbar(bool toolbarShowing, Action? completion) => SlideWithToolbar(toolbarShowing, completion);

    public override void FollowToolbar(bool argToolbarShowing) => TogglePlayfieldToolbar(argToolbarShowing, completion: null);

    public override void HandlePlayfieldButtonMessageAnimation()
    {
        KRTTimedEventToolbarElements layout = currentlyDisplayedElement;
        layout.CleanUpAnimations();
        // Asking can mark the message as shown, so this is called only when it is about to be
        // played. A null or empty message leaves the animations cleaned up.
        if (KRTTimedEventLibraryManager.instance?.GetActiveManager()?.GetToolbarMessageText() is not { Length: > 0 } message)
            return;
        layout.SetPlayfieldSlideMessageAnimating(true);
        // The text must be set before the slide, which measures the message container's width.
        layout.UpdateButtonMessageText(message);
        layout.DoSlideAnimation(KRTGameManagerBase.instance.IsRightHandMode());
    }
}
