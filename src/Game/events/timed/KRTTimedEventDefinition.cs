namespace KRT.TimedEvents;

/// <summary>When an event is. A date that is not set is the earliest there is.</summary>
public class KRTTimedEventDefinition : KRTITimedEventDefinition
{
    public string eventId { get; init; } = "";

    /// <summary>Days before the start on which it is announced.</summary>
    public int eventBeforePlayableDayCount { get; set; } = 1;

    /// <summary>Days after the end on which it can still be looked at.</summary>
    public int eventAfterPlayableDayCount { get; set; } = 1;

    /// <summary>The first moment of play.</summary>
    public DateTime startDate { get; set; }

    /// <summary>The first moment after it.</summary>
    public DateTime endDate { get; set; }

    public virtual string GetInternalName() => eventId;

    public virtual DateTime GetStartDate() => startDate;

    public virtual void SetStartDate(DateTime date) => startDate = date;

    public virtual DateTime GetEndDate() => endDate;

    public virtual void SetEndDate(DateTime date) => endDate = date;

    public virtual int GetEventBeforePlayableDayCount() => eventBeforePlayableDayCount;

    public virtual int GetEventAfterPlayableDayCount() => eventAfterPlayableDayCount;
}
