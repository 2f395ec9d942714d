namespace KRT.Common;

/// <summary>
/// An event period: a range of days in every year, the last day included. The days of its embedded periods are excluded from it.
/// </summary>
public sealed class KRTEventPeriod(int startMonth, int startDay, int endMonth, int endDay)
{
    private readonly List<KRTEventPeriod> _embeddedPeriods = [];

    public string title { get; init; } = "";

    /// <summary>The start year of the last handled occurrence; 0 if there was none.</summary>
    public int yearLastHandled { get; set; }

    public KRTDayMonth startDate { get; } = new(startDay, startMonth);

    public KRTDayMonth endDate { get; } = new(endDay, endMonth);

    public KRTEventPeriod[] embeddedPeriods => [.. _embeddedPeriods];

    public void AddEmbeddedPeriod(KRTEventPeriod argPeriod) => _embeddedPeriods.Add(argPeriod);

    public bool ContainsDayMonth(KRTDayMonth argDay, bool argIgnoreEmbedded = false)
    {
        if (!argIgnoreEmbedded && _embeddedPeriods.Exists(hole => hole.ContainsDayMonth(argDay)))
            return false;
        int start = startDate.Value, end = endDate.Value, day = argDay.Value;
        return end < start ? day <= end || day >= start : day >= start && day <= end;
    }

    public bool ContainsDate(DateTime argDate, bool argIgnoreEmbedded = false) =>
        ContainsDayMonth(new KRTDayMonth(argDate), argIgnoreEmbedded);

    public bool ContainsEventPeriod(KRTEventPeriod argOther) => ContainsDayMonth(argOther.startDate) && ContainsDayMonth(argOther.endDate);

    /// <summary>Returns the start year of the occurrence that contains the date, or 1 for a date outside the period.</summary>
    public int GetStartYearForDate(DateTime argDate) =>
        !ContainsDate(argDate) ? 1 : argDate.Month < startDate.month ? argDate.Year - 1 : argDate.Year;
}
