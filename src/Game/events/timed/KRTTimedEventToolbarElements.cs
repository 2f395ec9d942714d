/*
 * Connects the event button to the library manager and slides its message out towards the side
 * with room, which depends on right-hand mode.
 */
using KRT.Common;
using KRT.TimedEvents;

namespace KRT.UI;

/// <summary>One layout of a timed event's playfield button and its sliding message.</summary>
public class KRTTimedEventToolbarElements : KRTEventBarElements
{
    private const float MESSAGE_SLIDE_LEFT_OFFSET = 0, MESSAGE_SLIDE_RIGHT_OFFSET = -150;

    public RectTransform timedEventPlayfieldButtonContainer = null!;
    public KRTLongPressButton timedEventPlayfieldButton = null!;

    protected override RectTransform ButtonContainer => timedEventPlayfieldButtonContainer;

    protected override KRTLongPressButton Button => timedEventPlayfieldButton;

    public override void Init()
    {
        SetupTimedEventPlayfieldButton();
        base.Init();
    }

    public void SetupTimedEventPlayfieldButton() =>
        ListenToButtons(static () => KRTTimedEventLibraryManager.instance?.HandleToolbarButtonClicked());

    public void DoSlideAnimation(bool growsToRight)
    {
        // Animation may have been called off in the meantime; cleaning up then avoids leaving a
        // message half shown.
        if (!shouldContinueAnimating)
        {
            CleanUpAnimations();
            return;
        }
        // The layout is brought up to date first, because the width read below must match the new
        // message text.
        Layout.Update();
        // Growing to the right uses offset 0, growing to the left -150.
        Slide(growsToRight, buttonMessageContainer.Width, growsToRight ? MESSAGE_SLIDE_LEFT_OFFSET : MESSAGE_SLIDE_RIGHT_OFFSET);
    }

    protected override bool IsButtonOnLeft(bool portrait) => KRTGameManagerBase.instance.IsRightHandMode();
}
