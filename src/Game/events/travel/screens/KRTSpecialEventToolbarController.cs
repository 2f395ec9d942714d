/*
 * Passes the event's state to each layout of the playfield button and slides a short message out
 * of the layout on display. HandlePlayfieldButtonMessageAnimation takes the active event from the
 * manager, lets ChooseMessage pick the text, and leaves the movement to the layout.
 */
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>Controls the playfield button that opens the map of the active or upcoming special event.</summary>
public class KRTSpecialEventToolbarController : KRTEventBarController<KRTSpecialEventToolbarElements>
{
    private const int HOURS_LEFT_TO_WARN = 24, MANY_CHECKPOINTS = 11, FEW_CHECKPOINTS = 3;

    public void HandleUpdatePlayfieldButtonAppearance(KRTSpecialEventData? data) =>
        ForEachLayout(e => e.UpdatePlayfieldButtonAppearance(data));

    public virtual bool CanToggleMultiplayerBar() => !isSliding;

    public virtual void TogglePlayfielToolbar(bool toolbarShowing, Action? completion) => SlideWithToolbar(toolbarShowing, completion);

    public override void FollowToolbar(bool argToolbarShowing) => TogglePlayfielToolbar(argToolbarShowing, completion: null);

    public override void HandlePlayfieldButtonMessageAnimation()
    {
        KRTSpecialEventToolbarElements layout = currentlyDisplayedElement;
        // Comes before the checks, so that an earlier animation also ends when there is no message
        // to show now.
        layout.CleanUpAnimations();
        if (KRTSpecialEventsManager.instance.activeEvent is not { } data || !data.IsEventActive())
            return;
        string? message = ChooseMessage(data);
        if (message is null)
            return;
        layout.SetPlayfieldSlideMessageAnimating(true);
        // The text must be set before the slide starts, because the slide's width is measured from
        // it.
        layout.UpdateButtonMessageText(message);
        layout.DoSlideAnimation(KRTGameManagerBase.instance.IsRightHandMode());
    }

    /// <summary>
    /// Returns null when there is nothing to say. Choosing the first message also marks it as
    /// shown, so call this only when the result will be displayed.
    /// </summary>
    private static string? ChooseMessage(KRTSpecialEventData data)
    {
        string name = data.eventDefinition!.eventName.Get();
        bool isLastDay = data.GetCountdownTimeSpan(KRTDateTime.Now).spanBetweenTimes.TotalHours <= HOURS_LEFT_TO_WARN;
        // A game left open since before the event may be won before the message. That late, the event's end matters more.
        if (!data.hasShownFirstMessage && (data.eventProgress == 0 || !isLastDay))
        {
            data.hasShownFirstMessage = true;
            return KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_BUTTON_MESSAGE_FIRST, name);
        }
        if (isLastDay)
            return KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_BUTTON_MESSAGE_EXPIRES_SOON, name);
        // From 4 to 10 remaining checkpoints there is no message.
        return data.GetEventProgressLeft() switch
        {
            >= MANY_CHECKPOINTS => KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_BUTTON_MESSAGE_PROGRESS),
            <= FEW_CHECKPOINTS => KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_BUTTON_MESSAGE_ALMOST_DONE),
            _ => null,
        };
    }
}
