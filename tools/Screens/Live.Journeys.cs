/*
 * Goes through the journeys in the order of their definitions and photographs each popup with some
 * progress made. A journey becomes active by getting a schedule that starts today, after which the
 * manager is told to check again. The first journey stays scheduled, because the souvenir, next,
 * results and coming screens after the loop use it. The results screen is filled by hand with
 * sample rows.
 */
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.UI;
using KRT.WinningDeals;
using Popup = KRT.UI.KRTSpecialEventsController.SpecialEventsPopUpType;

namespace Wendrel.Tools.Screens;

// Screenshots of the special events (journeys, to the player). Their schedules are changed so that each is active today.
internal sealed partial class Live
{
    private static KRTSpecialEventsManager Journeys => KRTSpecialEventsManager.instance;

    private void WalkJourneys()
    {
        KRTSpecialEventData first = Journeys.eventList[0];
        // The greeting is taken before the loop, since the loop gives this journey progress too.
        first.SetEventSchedule(KRTDateTime.Today, 3);
        // The button greets a journey on which nothing is won yet.
        Keep("journey-message", Journeys.CheckForActiveEvent, 2.5);
        for (int i = 0; i < Journeys.eventDefinitionLibrary.eventDefinitions.Count; i++)
        {
            // One index serves both lists, so the event list must hold its journeys in the order
            // of the definitions.
            KRTSpecialEventData journey = Journeys.eventList[i];
            journey.SetEventSchedule(KRTDateTime.Today, 3);
            journey.UpdateEventProgress(4);
            Journeys.CheckForActiveEvent();
            Keep("journey-" + journey.eventDefinition!.eventId, () => Journeys.ShowActiveEventPopup(journey), 2.2);
            // Later journeys lose their schedule again after their screenshot; the first keeps it
            // for the screenshots below.
            if (i > 0)
                journey.SetEventSchedule(default, default(DateTime));
        }
        Journeys.CheckForActiveEvent();
        Keep("journey-souvenir", () => UI.ShowSpecialEventsUI(first, Popup.Souvenir));
        Keep("journey-next", () => UI.ShowSpecialEventsUI(first, Popup.NextEvent));
        Keep("journey-results", () => ShowResultsOn(first), 4);
        // Moves the start to tomorrow, so the journey is no longer active but still ahead. It
        // comes last because the screens above need it active.
        first.SetEventSchedule(KRTDateTime.Today.AddDays(1), 3);
        Keep("journey-coming", () => UI.ShowSpecialEventsUI(first, Popup.ComingSoon), 1.5);
    }

    // Shows the results as after a win, without playing one.
    private static void ShowResultsOn(KRTSpecialEventData journey)
    {
        KRTResultsController results = UI.ShowResultsUI(argPerformNewRecordAnimations: false, null);
        results.SetupButtonOne(KRTLocalization.Get(LocKey.KRT.MENU), null);
        results.SetupButtonTwo(KRTLocalization.Get(LocKey.KRT.NEW_DEAL), null);
        results.ConfigureResultsScreenForSpecialEvent();
        results.SetupSpecialEventsData(journey, 1);
        results.InsertTableEntries(new KRTResultsData(KRTLocalization.Get(LocKey.KRT.YOU), KRTLocalization.Get(LocKey.KRT.YOUR_BEST),
            [Row(LocKey.KRT.SCORE, "6,420", "7,385"), Row(LocKey.KRT.TIME, "4:07", "3:12"), Row(LocKey.KRT.MOVES, "131", "104")]));

        static KRTResultsData.KRTResultDataRow Row(LocKey.KRT title, string now, string best) =>
            new(KRTLocalization.Get(title), now, best, newPersonalRecord: false, KRTWinDealLeaderboard.INVALID_RANK);
    }
}
