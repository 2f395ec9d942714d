using KRT.Common;
using KRT.Core;
using KRT.UI;

namespace KRT.SpecialEvents;

/// <summary>
/// The manager of special events (journeys, to the player), in which wins advance the player along a map. One runs at a time, for three
/// days from a Friday, and is announced the day before. The manager schedules them by the device's date, tracks the active one and shows
/// their popups.
/// </summary>
public abstract partial class KRTSpecialEventsManager : KRTSingletonManagerBehaviour<KRTSpecialEventsManager>
{
    private const string SPECIAL_EVENTS_NOTIFICATIONS_ENABLED = "KRTSpecialEventsManager.SpecialEventsNotificationsEnabled",
        SPECIAL_EVENTS_NOTIFICATIONS_PROMPTED = "KRTSpecialEventsManager.SpecialEventsNotificationsPrompted";

    private const int DAYS_OF_NOTICE = 7, EVENT_DURATION = 3, MOST_DAYS_AHEAD = DAYS_OF_NOTICE + 7, EARLIEST_YEAR = 2024;

    private readonly List<KRTSpecialEventData> _eventList = [];

    public abstract KRTSpecialEventRulesLibrary eventRulesLibrary { get; }

    public abstract KRTSpecialEventsLibrary eventDefinitionLibrary { get; }

    /// <summary>One entry per definition, in library order.</summary>
    public IReadOnlyList<KRTSpecialEventData> eventList => _eventList;

    /// <summary>The active event as of the last <see cref="CheckForActiveEvent"/>; it may have been completed since.</summary>
    public KRTSpecialEventData? activeEvent { get; private set; }

    public virtual bool IsEligibleForSpecialEvents => true;

    /// <summary>Whether special events have deals of their own.</summary>
    public virtual bool IsEligibleForSpecialEventsGameMode => true;

    public virtual bool specialEventsEnabledByUser => true;

    public static bool HasActiveEvent() =>
        instance is { IsEligibleForSpecialEvents: true, activeEvent: { } active } && active.IsEventActive();

    public static bool CanDealSpecialEventDeals() => HasActiveEvent() && instance.IsEligibleForSpecialEventsGameMode;

    public static KRTSpecialEventRuleBase? GetRuleWithName(string name) => instance?.eventRulesLibrary.GetRuleWithName(name);

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        specialEventsNotificationsEnabled = argReader.GetBool(SPECIAL_EVENTS_NOTIFICATIONS_ENABLED, defaultValue: false);
        hasBeenPromptedForNotifications = argReader.GetBool(SPECIAL_EVENTS_NOTIFICATIONS_PROMPTED, defaultValue: false);
        _eventList.Clear();
        foreach (KRTSpecialEventDefinition definition in eventDefinitionLibrary.eventDefinitions)
            _eventList.Add(new KRTSpecialEventData(definition, argReader));
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetBool(SPECIAL_EVENTS_NOTIFICATIONS_ENABLED, specialEventsNotificationsEnabled);
        argWriter.SetBool(SPECIAL_EVENTS_NOTIFICATIONS_PROMPTED, hasBeenPromptedForNotifications);
        foreach (KRTSpecialEventData data in _eventList)
            data.SaveEventData(argWriter);
    }

    public override void DoFirstUpdate()
    {
        PayOwedProgress();
        ScheduleNextAvailableSpecialEvent();
        CheckForActiveEvent();
        KRTNotificationManager.instance.RegisterNotificationProvider(this);
        VerifyNotificationsEligibility();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public KRTSpecialEventData? GetActiveOrComingSoonEvent() => activeEvent ?? GetComingSoonEventData();

    public KRTSpecialEventData? GetComingSoonEventData() => _eventList.Find(static data => data.IsEventComingSoon());

    public KRTSpecialEventData? GetNextEvent() =>
        _eventList.Where(static data => data.eventStartDate > KRTDateTime.Now).MinBy(static data => data.eventStartDate);

    /// <summary>Returns -1 if there is no active event or no seed is left.</summary>
    public int GetDealSeedForActiveSpecialEvent() => HasActiveEvent() ? activeEvent!.GetNextDealSeed() : -1;

    public string GetCompletedEventsString() => JoinNames(static data => data.IsEventCompleted());

    public string GetParticipatedEventsString() => JoinNames(static data => data.HasUserParticipatedInEvent());

    public void PopulatePlayerData(Dictionary<string, object?> data)
    {
        if (activeEvent?.eventDefinition is { } definition)
            data["current_travel_event"] = definition.eventName.Get();
    }

    /// <summary>Adds the progress owed for wins whose results screen was never shown.</summary>
    public void PayOwedProgress()
    {
        foreach (KRTSpecialEventData data in _eventList.FindAll(static data => data.owedProgress > 0))
            data.PayOwedProgress();
    }

    /// <summary>Schedules the first special event that has never run, unless one is active or already scheduled.</summary>
    public void ScheduleNextAvailableSpecialEvent()
    {
        // A computer whose battery is empty starts in 1970 or 2000. The events already scheduled must outlast that.
        if (KRTDateTime.Today.Year < EARLIEST_YEAR)
            return;
        foreach (KRTSpecialEventData data in _eventList.Where(static data => IsTooFarAhead(data) && !data.HasUserParticipatedInEvent()))
            data.LoadEventData(new KRTDictionaryStorage());
        if (!IsEligibleForSpecialEvents || _eventList.Exists(static data => data.IsEventActive() || IsPlanned(data)) ||
            _eventList.Find(static data => !data.hasStartDate) is not { } next)
            return;
        ScheduleEventForFutureDate(next);
    }

    public virtual void ScheduleEventForFutureDate(KRTSpecialEventData data) =>
        data.SetEventSchedule(KRTUtil.FindNextDayAfterToday(DayOfWeek.Friday).AddDays(DAYS_OF_NOTICE), EVENT_DURATION);

    /// <summary>Updates each event's status from the date, and sets up the toolbar button for the active or upcoming one.</summary>
    public void CheckForActiveEvent()
    {
        if (!IsEligibleForSpecialEvents)
            return;
        activeEvent = null;
        foreach (KRTSpecialEventData data in _eventList)
        {
            data.UpdateSpecialEventStatus();
            if (data.IsEventActive())
                activeEvent = data;
        }
        if (GetActiveOrComingSoonEvent() is { } current)
            KRTUIManager.instance.SetupSpecialEventToolbar(current);
    }

    public virtual void HideToolbarButtonIfNeeded() { }

    public void ResetUnusedSpecialEventData()
    {
        foreach (KRTSpecialEventData data in _eventList.Where(static data => !data.HasUserParticipatedInEvent()))
            data.LoadEventData(new KRTDictionaryStorage());
    }

    public void NewDealPromptChoseClassic(KRTSpecialEventData data) => data.NewDealPromptChoseClassic();

    private static bool IsPlanned(KRTSpecialEventData data) => data.eventStartDate > KRTDateTime.Today && !IsTooFarAhead(data);

    // Such a date can only have been scheduled while the clock was wrong.
    private static bool IsTooFarAhead(KRTSpecialEventData data) => (data.eventStartDate - KRTDateTime.Today).Days > MOST_DAYS_AHEAD;

    private string JoinNames(Predicate<KRTSpecialEventData> wanted) =>
        string.Concat(_eventList.Where(data => wanted(data)).Select(static data => data.eventDefinition!.name + "-"));
}
