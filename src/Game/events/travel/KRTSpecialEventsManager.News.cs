/*
 * Decides which special event popup is due and opens it through KRTUIManager. The startup check
 * asks each KRTSpecialEventData whether a popup is due and stops at the first one it opens, so a
 * call opens at most one. The playfield button skips that question. A popup that must not come
 * back by itself is reported to the data right after it is shown, and the data then answers the
 * next check.
 */
using KRT.Audio;
using KRT.Common;
using KRT.UI;
using PopUpType = KRT.UI.KRTSpecialEventsController.SpecialEventsPopUpType;

namespace KRT.SpecialEvents;

// The popups of special events, and when they are shown.
public abstract partial class KRTSpecialEventsManager
{
    /// <summary>Shows the first popup that is due. Returns false if there is none.</summary>
    public bool AttemptToShowStartupPrompt()
    {
        if (!IsEligibleForSpecialEvents)
            return false;
        // An event completed without its results screen has not shown its souvenir popup yet.
        if (_eventList.FindLast(static data => data.IsEventCompleted()) is { } completed && AttemptToShowSouvenirPopup(completed))
            return true;
        foreach (KRTSpecialEventData data in _eventList)
        {
            // An earlier event in the library goes before a later one; within one event the date
            // of the next event comes before the announcement, and that before the start.
            if (AttemptToShowNextEventPopup(data))
                return true;
            if (data.ShouldShowComingSoonPrompt())
            {
                ShowComingSoonPrompt(data);
                return true;
            }
            if (data.ShouldShowNewEventPrompt())
            {
                ShowNewEventPopup(data);
                return true;
            }
        }
        return false;
    }

    public void HandlePlayfieldButtonClicked()
    {
        KRTAnalyticsManager.Report("SpecialEventMapClick");
        // The active event wins over an announced one; with neither, the click is reported but
        // nothing opens.
        if (activeEvent is { } active)
            ShowActiveEventPopup(active);
        else if (GetComingSoonEventData() is { } next)
            ShowComingSoonPrompt(next);
    }

    /// <summary>
    /// Records nothing in the data, so the popup can be opened again and again.
    /// </summary>
    public void ShowActiveEventPopup(KRTSpecialEventData data) => Show(data, PopUpType.ActiveEvent);

    public void ShowComingSoonPrompt(KRTSpecialEventData data)
    {
        KRTAnalyticsManager.Report("SpecialEventComingSoon");
        Show(data, PopUpType.ComingSoon);
        data.ComingSoonPopupShown();
    }

    public void ShowNewEventPopup(KRTSpecialEventData data)
    {
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "SpecialEventFirstPrompt", "ActiveSpecialEvent", data.eventDefinition?.eventName.Get() ?? "");
        Show(data, PopUpType.NewEvent);
        data.NewEventPopupShown();
    }

    /// <summary>Shows the date of the next special event and, the first time, offers to turn on notifications.</summary>
    public bool AttemptToShowNextEventPopup(KRTSpecialEventData data)
    {
        if (!data.ShouldShowNextEventPopup())
            return false;
        // With both flags false the popup makes the offer and sets
        // hasBeenPromptedForNotifications, which is saved. The next due popup is then the plain
        // one, even if the player declined.
        if (hasBeenPromptedForNotifications || specialEventsNotificationsEnabled)
        {
            Show(data, PopUpType.NextEventInfo);
        }
        else
        {
            KRTAnalyticsManager.Report("SpecialEventNextEvent");
            Show(data, PopUpType.NextEvent);
            hasBeenPromptedForNotifications = true;
        }
        data.NextEventPopupShown();
        return true;
    }

    public bool AttemptToShowSouvenirPopup(KRTSpecialEventData data)
    {
        // False tells AttemptToShowStartupPrompt to go on to the other popups.
        if (!data.ShouldShowSouvenirPopup())
            return false;
        KRTAnalyticsManager.Report("SpecialEventSouvenirPrompt");
        Show(data, PopUpType.Souvenir);
        data.SouvenirPopupShown();
        KRTCoreAudioHooks.instance.congratulationsScreen.PlayNullCheck();
        return true;
    }

    private static void Show(KRTSpecialEventData data, PopUpType kind) => KRTUIManager.instance.ShowSpecialEventsUI(data, kind);
}
