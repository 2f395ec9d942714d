namespace KRT.Common;

/// <summary>The time between two moments, and the whole days between their dates.</summary>
public readonly struct KRTTimeSpan(DateTime startDate, DateTime endDate)
{
    public readonly TimeSpan spanBetweenTimes = endDate - startDate;
    public readonly TimeSpan spanBetweenDates = endDate.Date - startDate.Date;
}
