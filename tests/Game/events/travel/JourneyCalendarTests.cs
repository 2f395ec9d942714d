/*
 * Starts the game at chosen clock times and checks which special event is planned, running or
 * finished. Most tests read the shared manager through Journeys once the table is up. To see what
 * a save carries over, a test closes one game and hands it to the next GameTest.Start, so the
 * earlier game has to be closed before the later one begins. The test of stops and goal instead
 * builds a single event over dictionary storage and needs no running game.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;
using Status = KRT.SpecialEvents.KRTSpecialEventData.KRTSpecialEventStatus;

namespace Wendrel.Tests;

/// <summary>Special events (journeys) follow the calendar, one after the other, for as long as somebody plays.</summary>
public class JourneyCalendarTests
{
    /// <summary>
    /// Read anew at each use, so a test that starts a second game does not hold on to a manager
    /// taken from the first.
    /// </summary>
    private static KRTSpecialEventsManager Journeys => KRTSpecialEventsManager.instance;

    [Fact]
    public void Journeys_are_on_from_a_Friday_to_a_Sunday_and_announced_the_day_before()
    {
        using GameTest first = GameTest.Start("--now 2024-05-01T10:00");
        GameFixture.WaitForTable(first);
        KRTSpecialEventData journey = Journeys.eventList[0];
        // The end date is exclusive: Friday 10 May up to midnight before Monday 13 May makes three
        // days. Planned on Wednesday 1 May, the event passes over Friday 3 May.
        Assert.Equal((new DateTime(2024, 5, 10), new DateTime(2024, 5, 13)), (journey.eventStartDate, journey.eventEndDate));
        Assert.Same(journey, Journeys.GetNextEvent());
        Assert.False(GameTest.Sees("specialEventsPlayfieldButton"));
        first.Close();

        // Each round goes on from the game closed in the round before, so the plan made on 1 May
        // has to survive all these starts, even the one whose clock stands in the year 2000.
        GameTest last = first;
        foreach (var (now, status) in new (string, Status)[]
        {
            // A computer with an empty battery.
            ("2000-01-01T00:00", Status.Inactive),
            ("2024-05-08T23:59", Status.Inactive), ("2024-05-09T08:00", Status.Upcoming), ("2024-05-10T00:00", Status.Active),
            ("2024-05-12T23:50", Status.Active), ("2024-05-13T00:00", Status.Inactive),
        })
        {
            using GameTest game = GameFixture.WaitForTable(GameTest.Start("--now " + now, last));
            // The changes of status fall on midnight: at 23:59 on 8 May nothing shows, during 9
            // May the event is upcoming, and from 00:00 on 13 May it is over.
            Assert.Equal(status, Journeys.eventList[0].currentEventStatus);
            Assert.Equal(status != Status.Inactive, GameTest.Sees("specialEventsPlayfieldButton"));
            // Nobody arrived, so the next one is planned as soon as this one is over.
            Assert.Equal(now == "2024-05-13T00:00" ? new DateTime(2024, 5, 24) : default, Journeys.eventList[1].eventStartDate);
            Assert.Empty(game.Errors);
            game.Close();
            last = game;
        }
    }

    [Fact]
    public void Each_journey_runs_once_and_after_the_last_none_is_planned()
    {
        using GameTest game = GameFixture.StartAtTable("");
        IReadOnlyList<KRTSpecialEventDefinition> library = Journeys.eventDefinitionLibrary.eventDefinitions;
        for (int i = 0; i < library.Count; i++)
        {
            // In round i the entries 0 to i have a start date and the later ones have none, so the
            // last dated index equals i.
            Assert.Equal(i, Journeys.eventList.ToList().FindLastIndex(static journey => journey.hasStartDate));
            // Progress of 99 lies beyond the goal and is cut down to it, which completes the
            // event. The next call gives it fixed days in January 2026, and only then is the
            // manager asked to plan the following one.
            Journeys.eventList[i].UpdateEventProgress(99);
            Journeys.eventList[i].SetEventSchedule(new DateTime(2026, 1, 2), 3);
            Journeys.ScheduleNextAvailableSpecialEvent();
        }
        Assert.Null(Journeys.GetNextEvent());
        game.Close();
        using GameTest next = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T10:00", game));
        // Asked again after a restart, because loading a save is another moment at which an event
        // could be planned.
        Assert.Null(Journeys.GetNextEvent());
        // The string holds the names in library order, each followed by a hyphen, so a repeated,
        // missing or swapped event would change it.
        Assert.Equal(string.Concat(library.Select(static journey => journey.name + "-")), Journeys.GetCompletedEventsString());
    }

    // Earlier versions went through the first eight special events again and again, under ids with the round's number.
    [Theory]
    [InlineData("2026-02-13", 99)]
    [InlineData("2026-02-28", 3)]
    [InlineData("2026-03-13", 0)]
    public void A_save_with_a_repeated_journey_goes_on_with_the_first_new_one(string repeatStart, int repeatProgress)
    {
        const int firstRound = 8;
        using GameTest old = GameFixture.StartAtTable("");
        IReadOnlyList<KRTSpecialEventDefinition> library = Journeys.eventDefinitionLibrary.eventDefinitions;
        // Eight finished events, two weeks apart: the first starts on 3 October 2025, the last on
        // 9 January 2026 (98 days later).
        for (int i = 0; i < firstRound; i++)
            Travel(Journeys.eventList[i], new DateTime(2025, 10, 3).AddDays(14 * i), 99);
        KRTSpecialEventData repeat = Journeys.eventList[firstRound];
        // The copy differs from the first definition only in its id. Saved values are stored under
        // keys that end in the id, so the repeat does not overwrite the first event's entries.
        repeat.SetSpecialEventDefinition(library[0] with { eventId = "lake-country.2" });
        // Seen from the restart on 2 March, the three cases are a repeat that is over (13
        // February), one under way (28 February, for three days) and one still ahead (13 March).
        Travel(repeat, DateTime.Parse(repeatStart, CultureInfo.InvariantCulture), repeatProgress);
        // The progress of 0 expected at the end also shows that this owed step does not pass to
        // the event that follows.
        repeat.OweProgress(1);
        // Loading from an empty storage leaves the entry after the repeat without saved dates or
        // progress, so its plan has to come from the next start.
        Journeys.eventList[firstRound + 1].LoadEventData(new KRTDictionaryStorage());
        old.Close();

        using GameTest game = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T10:00", old));
        Assert.Equal(
            string.Concat(library.Take(firstRound).Select(static journey => journey.name + "-")), Journeys.GetCompletedEventsString());
        // This holds for the repeat under way on 2 March too: it is dropped, not played to its
        // end.
        Assert.Null(Journeys.activeEvent);
        KRTSpecialEventData next = Journeys.GetNextEvent()!;
        Assert.Equal(library[firstRound].eventId, next.eventDefinition!.eventId);
        // 13 March 2026 is a Friday, and the date is the same whether the repeat was over, running
        // or still to come.
        Assert.Equal((new DateTime(2026, 3, 13), 0), (next.eventStartDate, next.eventProgress));

        static void Travel(KRTSpecialEventData journey, DateTime start, int stops)
        {
            journey.SetEventSchedule(start, 3);
            journey.UpdateEventProgress(stops);
            journey.SouvenirPopupShown();
        }
    }

    [Fact]
    public void A_journey_knows_its_next_stops_and_never_passes_the_goal()
    {
        // No game runs here, so the managers are added by hand before the event is created.
        IdleManagers.AddAnalytics();
        IdleManagers.Add<WendrelSpecialEventsManager>();
        var journey = new KRTSpecialEventData(new KRTSpecialEventDefinition
        {
            eventId = "x", eventName = new(LocKey.KRT.OK), mapCheckpointsData = [0, 0.2f, 0.4f, 0.6f, 0.8f, 1], eventDealSeeds = [7, 9],
        }, new KRTDictionaryStorage());
        // The first of the six points is the place of departure, which leaves five stops.
        Assert.Equal(5, journey.GetNumberOfCheckpoints());
        journey.UpdateEventProgress(2);
        // Progress 2 stands at point 0.4. With the current point included, asking for one more
        // gives 0.4 and 0.6.
        Assert.Equal([0.4f, 0.6f], journey.GetNextCheckpointNormalizedPoints(1, includeCurrentPoint: true));
        journey.UpdateEventProgress(9);
        Assert.Equal(5, journey.eventProgress);
        // At the goal there is no further point, so the list is shorter than asked for and holds
        // just the current one.
        Assert.Equal([1f], journey.GetNextCheckpointNormalizedPoints(1, includeCurrentPoint: true));
        // Each call uses up one seed. Once both are spent the answer is -1, not a return to the
        // first.
        Assert.Equal([7, 9, -1, -1], Enumerable.Range(0, 4).Select(_ => journey.GetNextDealSeed()));

        // Its days are the same in every time zone. Earlier versions saved moments; this one is midnight in Berlin.
        journey.SetEventSchedule(new DateTime(2026, 3, 13, 0, 0, 0, DateTimeKind.Local), 3);
        Assert.Equal(DateTimeKind.Unspecified, journey.eventEndDate.Kind);
        var abroad = new KRTDictionaryStorage();
        // 23:00 UTC on 12 March is midnight of 13 March in Berlin, one hour ahead in winter.
        // Whatever zone the test runs in, the loaded day must be the 13th.
        abroad.SetDateTime("KRTSpecialEventData.StartDate.x", new DateTime(2026, 3, 12, 23, 0, 0, DateTimeKind.Utc).ToLocalTime());
        journey.LoadEventData(abroad);
        Assert.Equal(new DateTime(2026, 3, 13), journey.eventStartDate);

        var damaged = new KRTDictionaryStorage();
        // A negative saved progress would point before the first checkpoint; it has to be read as
        // the start.
        damaged.SetInt("KRTSpecialEventData.EventProgress.x", -1);
        journey.LoadEventData(damaged);
        Assert.Equal(0, journey.GetCurrentCheckpointNormalizedPoint());
    }

    [Fact]
    public void Reminders_are_for_the_next_journey_at_noon()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Assert.Empty(Journeys.GetLocalNotificationsToSchedule());
        Journeys.SetNotificationsEnabled(true);
        KRTNotification reminder = Assert.Single(Journeys.GetLocalNotificationsToSchedule());
        Assert.Equal(Journeys.eventList[0].eventStartDate.AddHours(12), reminder.fireDate);
        // Turning special events off silences the reminders although notifications themselves are
        // still enabled.
        GameManager.AsGM!.gameSettings.specialEventsEnabled = false;
        Assert.Empty(Journeys.GetLocalNotificationsToSchedule());
    }
}
