using KRT.Audio;
using KRT.Common;
using KRT.UI;
using PopUpType = KRT.UI.KRTSpecialEventsController.SpecialEventsPopUpType;

namespace KRT.SpecialEvents;

// What is said about journeys, and when.
public abstract partial class KRTSpecialEventsManager
{
    /// <summary>The first thing there is to say; false when there is none.</summary>
    public bool AttemptToShowStartupPrompt()
    {
        if (!IsEligibleForSpecialEvents)
            return false;
        // A journey that ended without its results screen has not told of its souvenir yet.
        if (_eventList.FindLast(static data => data.IsEventCompleted()) is { } completed && AttemptToShowSouvenirPopup(completed))
            return true;
        foreach (KRTSpecialEventData data in _eventList)
        {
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
        if (activeEvent is { } active)
            ShowActiveEventPopup(active);
        else if (GetComingSoonEventData() is { } next)
            ShowComingSoonPrompt(next);
    }

    public void ShowActiveEventPopup(KRTSpecialEventData data) => Show(data, PopUpType.ActiveEvent);

    public void ShowComingSoonPrompt(KRTSpecialEventData data)
    {
        KRTAnalyticsManager.Report("SpecialEventComingSoon");
        Show(data, PopUpType.ComingSoon);
        data.ComingSoonPopupShown();
    }

    public void ShowNewEventPopup(KRTSpecialEventData data)
    {
        KRTAnalyticsManager.instance?.LogEvent(
            AnalyticsServices.FlurryAndTD, "SpecialEventFirstPrompt", "ActiveSpecialEvent", data.eventDefinition?.eventName.Get() ?? "");
        Show(data, PopUpType.NewEvent);
        data.NewEventPopupShown();
    }

    /// <summary>Says when the next journey is and, the first time, offers a reminder.</summary>
    public bool AttemptToShowNextEventPopup(KRTSpecialEventData data)
    {
        if (!data.ShouldShowNextEventPopup())
            return false;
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
        if (!data.ShouldShowSouvenirPopup())
            return false;
        KRTAnalyticsManager.Report("SpecialEventSouvenirPrompt");
        Show(data, PopUpType.Souvenir);
        data.SouvenirPopupShown();
        KRTCoreAudioHooks.instance?.congratulationsScreen.PlayNullCheck();
        return true;
    }

    private static void Show(KRTSpecialEventData data, PopUpType kind) => KRTUIManager.instance?.ShowSpecialEventsUI(data, kind);
}
