/*
 * Tracks where one timed event stands between its announcement and its end, whether the player
 * took part and whether it is active. SetTimedEventStatus derives the status from the dates, and
 * GetCountdownTimeSpan picks its target date by that status. The definition must be set before the
 * status is computed. Only the two flags are stored, so the status has to be set again after a
 * load.
 */
using KRT.Common;

namespace KRT.TimedEvents;

/// <summary>The local state of one timed event. Its status is not saved but recomputed after loading.</summary>
public abstract class KRTTimedEventData<T> : KRTITimedEventData, KRTISaveable where T : KRTTimedEventDefinition
{
    private const string EVENT_HAS_PLAYER_PARTICIPATED = "HasPlayerParticipated", EVENT_IS_ACTIVE = "IsActive";

    public KRTTimedEventStatus currentEventStatus { get; private set; }

    public T eventDefinition { get; private set; } = null!;

    public bool hasParticipatedInEvent { get; set; }

    /// <summary>Whether this is its manager's active event.</summary>
    public bool isActiveEvent { get; private set; }

    public virtual KRTITimedEventDefinition GetDefinition() => eventDefinition;

    public virtual DateTime GetStartDate() => eventDefinition.GetStartDate();

    public virtual DateTime GetEndDate() => eventDefinition.GetEndDate();

    public virtual void SetIsActive(bool active) => isActiveEvent = active;

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        hasParticipatedInEvent = reader.GetBool(EVENT_HAS_PLAYER_PARTICIPATED, defaultValue: false);
        // Assigned directly, so an override of SetIsActive does not run on load.
        isActiveEvent = reader.GetBool(EVENT_IS_ACTIVE, defaultValue: false);
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetBool(EVENT_HAS_PLAYER_PARTICIPATED, hasParticipatedInEvent);
        writer.SetBool(EVENT_IS_ACTIVE, isActiveEvent);
    }

    public virtual void SetTimedEventDefinition(T definition) => eventDefinition = definition;

    public abstract void HandleAdParamsReady();

    public virtual void SetTimedEventStatus(int statusOverride = KRTITimedEventData.NO_OVERRIDE)
    {
        // An override of zero or more is taken as it is and may move the status back. A computed
        // status counts only if it comes later in the enum, so postponed dates do not undo
        // Playable.
        if (statusOverride >= 0)
            currentEventStatus = (KRTTimedEventStatus)statusOverride;
        else if (ComputeStatus(KRTDateTime.Today) is var status && status > currentEventStatus)
            currentEventStatus = status;
    }

    public virtual KRTTimeSpan GetCountdownTimeSpan(DateTime now) => new(now, currentEventStatus switch
    {
        KRTTimedEventStatus.Playable => GetEndDate(),
        KRTTimedEventStatus.BeforePlayable => GetStartDate(),
        _ => now,
    });

    private KRTTimedEventStatus ComputeStatus(DateTime today)
    {
        DateTime start = GetStartDate(), end = GetEndDate();
        if (start == default || end == default)
            return KRTTimedEventStatus.NotStarted;
        if (today < start)
        {
            // With a start on 10 June and a count of 1, 9 June gives BeforePlayable and 8 June
            // NotStarted.
            return today >= start.AddDays(-eventDefinition.GetEventBeforePlayableDayCount())
                ? KRTTimedEventStatus.BeforePlayable : KRTTimedEventStatus.NotStarted;
        }
        // With an end on 12 June and a count of 1, 11 June is Playable, 12 and 13 June are
        // AfterPlayable and 14 June is Elapsed.
        return today < end ? KRTTimedEventStatus.Playable
            : today <= end.AddDays(eventDefinition.GetEventAfterPlayableDayCount()) ? KRTTimedEventStatus.AfterPlayable
            : KRTTimedEventStatus.Elapsed;
    }
}
