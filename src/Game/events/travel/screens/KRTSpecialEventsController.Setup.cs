/*
 * Fills the special event popup according to its type and links it to the popups that follow.
 * SetupPopup prepares the layouts, then sets the texts, buttons, pictures and countdown for the
 * given type. Leaving the souvenir popup or its preview asks the manager for the next event's
 * popup, and agreeing there opens the NextEventInfo type. The countdown is kept in a shared field
 * and writes its text to each layout through a callback.
 */
using System.Text;
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.UI;

// The content of each popup type. Every button dismisses the popup before it runs its action.
public partial class KRTSpecialEventsController
{
    /// <summary>
    /// Goes between the label and the remaining time. The tag is left open, so it colours the time
    /// that follows but not the label, and the leading space keeps the two apart.
    /// </summary>
    private const string TIME_COLOR = " <color=#34D82B>";

    private static KRTSpecialEventsManager Manager => KRTSpecialEventsManager.instance;

    /// <summary>
    /// The event must have a definition, since the name and most of the content come from it. A new
    /// popup type needs its own case in the switch, and a place in showsMap if it is to show the
    /// souvenir beside the map.
    /// </summary>
    public void SetupPopup(KRTSpecialEventData data, SpecialEventsPopUpType kind)
    {
        ForEachLayout(e => e.SetOnDismiss(Dismiss));
        popUpType = kind;
        ForEachLayout(e => e.Init(data, kind != SpecialEventsPopUpType.ComingSoon));
        KRTSpecialEventDefinition definition = data.eventDefinition!;
        string name = definition.eventName.Get();
        bool showsMap = kind is SpecialEventsPopUpType.ComingSoon or SpecialEventsPopUpType.NewEvent or SpecialEventsPopUpType.ActiveEvent;
        // An event without a souvenir reward skips this. The Souvenir type is not part of showsMap
        // and sets the same images in its own case.
        if (showsMap && definition.souvenirReward.Length > 0)
            SetSouvenirCardBackImages(definition);
        switch (kind)
        {
            case SpecialEventsPopUpType.ComingSoon:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_COMING_SOON_TITLE));
                SetBodyText(KRTLocalization.Get(
                    LocKey.KRT.SPECIAL_EVENTS_POP_UP_COMING_SOON_BODY_TEXT, name,
                    KRTUtil.GetCultureAppropriateDateTimeString(data.eventStartDate),
                    KRTUtil.GetCultureAppropriateDateTimeString(data.eventEndDate)));
                SetButton1(
                    KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_COMING_SOON_BUTTON),
                    static () => KRTAnalyticsManager.Report("SpecialEventComingSoonClick"));
                // Uses a label without the number of games left, unlike the two types below that
                // call ShowTimeAndGamesLeft.
                ShowTimeLeft(data, KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_COMING_SOON_AVAILABLE));
                break;
            case SpecialEventsPopUpType.NewEvent:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_NEW_EVENT_TITLE));
                SetBodyText(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_NEW_EVENT_BODY_TEXT_NO_GAME_MODE, name));
                // With a null action the button does nothing beyond dismissing the popup. The
                // label is the same as on the coming soon popup.
                SetButton1(
                    KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_COMING_SOON_BUTTON),
                    null);
                ShowTimeAndGamesLeft(data);
                break;
            case SpecialEventsPopUpType.ActiveEvent:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_ACTIVE_EVENT_TITLE, name));
                SetBodyText(data.IsEventCompleted()
                    ? definition.buttonPopupCompleteTextBucketB.Get(name)
                    : KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_NEW_EVENT_BODY_TEXT_NO_GAME_MODE, name));
                SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null);
                // This asks about the manager's active event, not the data shown. With no active
                // event the comparison gives null == false, which is false, so the ping plays only
                // for an event that is running and unfinished.
                if (Manager.activeEvent?.IsEventCompleted() == false)
                    ForEachLayout(static e => e.PlaySpecialEventPingAnimation());
                ShowTimeAndGamesLeft(data);
                break;
            case SpecialEventsPopUpType.Souvenir:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_ACTIVE_EVENT_TITLE, name));
                SetBodyText(definition.souvenirPopupText.Get(name, name));
                // The next event's popup is requested only once this one is closed. The preview
                // button takes the same step later, after the preview.
                SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), () =>
                {
                    KRTAnalyticsManager.Report("SpecialEventSouvenirClose");
                    Manager.AttemptToShowNextEventPopup(data);
                });
                SetButton2(KRTLocalization.Get(LocKey.KRT.PREVIEW), () => PreviewSouvenir(data));
                SetSouvenirCardBackImages(definition);
                SetTimeLeftActive(false);
                blockFrameRateLimiter = true;
                break;
            case SpecialEventsPopUpType.NextEvent:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NEXT_EVENT_POPUP_TITLE));
                SetBodyText(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NEXT_EVENT_POPUP_BODY, name));
                SetButton1(KRTLocalization.Get(LocKey.KRT.NO_THANKS), static () => KRTAnalyticsManager.Report("SpecialEventNextNotifNo"));
                SetButton2(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NEXT_EVENT_POPUP_BUTTON_CONFIRM), () =>
                {
                    KRTAnalyticsManager.Report("SpecialEventNextNotifYes");
                    Manager.EnableSpecialEventsNotifications(null, onlyWhenGranted: true);
                    // This popup is already dismissed when the action runs, so the new one opens
                    // in its place and is not closed by the same click.
                    KRTUIManager.instance.ShowSpecialEventsUI(data, SpecialEventsPopUpType.NextEventInfo);
                });
                SetIconImage(definition.newDealPopupIcon);
                SetTimeLeftActive(false);
                break;
            case SpecialEventsPopUpType.NextEventInfo:
                SetTitle(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NEXT_EVENT_POPUP_TITLE));
                // The date is read from the manager's next event, while the icon below comes from
                // the data passed in.
                SetBodyText(KRTLocalization.Get(
                    LocKey.KRT.SPECIAL_EVENTS_NEXT_EVENT_POPUP_BODY_2,
                    KRTUtil.GetCultureAppropriateDateTimeString(Manager.GetNextEvent()?.eventStartDate ?? default)));
                SetButton1(KRTLocalization.Get(LocKey.KRT.AWESOME), null);
                SetButton1Color(ButtonColor.Blue);
                SetButton2Active(false);
                SetIconImage(definition.newDealPopupIcon);
                SetTimeLeftActive(false);
                break;
            // An unknown type fails here with an exception instead of showing a popup without
            // content. By then popUpType is set and the layouts are initialized.
            default:
                throw new ArgumentOutOfRangeException(nameof(kind), kind, null);
        }
    }

    private void ShowTimeAndGamesLeft(KRTSpecialEventData data) =>
        ShowTimeLeft(data, KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_NEW_EVENT_TIME_AND_GAMES, data.GetEventProgressLeft()));

    /// <summary>
    /// The remaining time is worked out once, at this call, and handed to a new countdown that
    /// replaces the one in the field. Types without a time hide the text with
    /// SetTimeLeftActive(false) instead of calling this.
    /// </summary>
    private void ShowTimeLeft(KRTSpecialEventData data, string label)
    {
        SetTimeLeftActive(true);
        countdown = new KRTEventCountdown(label + TIME_COLOR, data.GetCountdownTimeSpan(KRTDateTime.Now), UpdateTimeLeftForSpecialEvent);
    }

    private void UpdateTimeLeftForSpecialEvent(StringBuilder text) => ForEachLayout(e => e.SetTimeLeftForSpecialEvent(text));

    /// <summary>
    /// Runs for every popup type, so the ping is cancelled even where none was started. It is
    /// cancelled before the view goes away, while the layouts are still on display.
    /// </summary>
    private void Dismiss()
    {
        ForEachLayout(static e => e.CancelSpecialEventPingAnimation());
        KRTUIManager.instance.DismissView(this);
    }

    private static void PreviewSouvenir(KRTSpecialEventData data)
    {
        KRTAnalyticsManager.Report("SpecialEventSouvenirPreview");
        // The preview needs the card back's picture. Without one the reward's ID is logged, to
        // show which card back could not be found.
        if (data.eventDefinition?.souvenirRewardImage is not { } cardBack)
        {
            KRTLogger.LogErrorFormat(
                "Unable to find Card Back with ID: {0}.  Did you forget to update the VisualCustomizationOptions asset?",
                data.eventDefinition?.FindSouvenirReward()?.cardBackId);
            return;
        }
        // The preview shows the card back with the player's current background and card face.
        // Without a running game both are passed as null.
        KRTGameLogic? logic = KRTGameLogic.instance;
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.CardBack, logic?.CurrentBackground, logic?.CurrentCardFace, cardBack,
            ShowNext, ShowNext);

        // Given to the previewer for both of its callbacks, so either one leads on to the next
        // event's popup.
        void ShowNext() => Manager.AttemptToShowNextEventPopup(data);
    }
}
