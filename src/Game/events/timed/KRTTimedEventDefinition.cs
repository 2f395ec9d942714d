namespace KRT.TimedEvents;

/// <summary>The dates of a timed event. An unset date is <see cref="DateTime.MinValue"/>.</summary>
public class KRTTimedEventDefinition : KRTITimedEventDefinition
{
    public string eventId { get; init; } = "";

    /// <summary>The number of days before the start during which the event is announced.</summary>
    public int eventBeforePlayableDayCount { get; set; } = 1;

    /// <summary>The number of days after the end during which the event can still be viewed.</summary>
    public int eventAfterPlayableDayCount { get; set; } = 1;

    /// <summary>The start of the playable period, inclusive.</summary>
    public DateTime startDate { get; set; }

    /// <summary>The end of the playable period, exclusive.</summary>
    public DateTime endDate { get; set; }

    public virtual string GetInternalName() => eventId;

    public virtual DateTime GetStartDate() => startDate;

    public virtual void SetStartDate(DateTime date) => startDate = date;

    public virtual DateTime GetEndDate() => endDate;

    public virtual void SetEndDate(DateTime date) => endDate = date;

    public virtual int GetEventBeforePlayableDayCount() => eventBeforePlayableDayCount;

    public virtual int GetEventAfterPlayableDayCount() => eventAfterPlayableDayCount;
}
