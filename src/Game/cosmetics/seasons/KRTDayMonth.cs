namespace KRT.Common;

/// <summary>A day of any year.</summary>
public readonly record struct KRTDayMonth(int day, int month)
{
    // One more than there are days in a month, so that days keep their order.
    private const int DAYS = 32;

    /// <summary>What a whole year adds to <see cref="Value"/>.</summary>
    public const int YEAR = 13 * DAYS;

    public KRTDayMonth(DateTime date) : this(date.Day, date.Month) { }

    /// <summary>Grows through the year.</summary>
    public int Value => month * DAYS + day;
}
