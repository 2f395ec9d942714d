namespace KRT.Common;

/// <summary>A day and month without a year.</summary>
public readonly record struct KRTDayMonth(int day, int month)
{
    // One more than the longest month, so that values sort in date order.
    private const int DAYS = 32;

    /// <summary>What a whole year adds to <see cref="Value"/>.</summary>
    public const int YEAR = 13 * DAYS;

    public KRTDayMonth(DateTime date) : this(date.Day, date.Month) { }

    /// <summary>A sort key that increases through the year.</summary>
    public int Value => month * DAYS + day;
}
