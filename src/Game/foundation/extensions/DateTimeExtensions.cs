/*
 * Turns dates into whole-unit counts by integer division of the ticks since the epoch, and formats
 * short dates.
 */
using System.Globalization;

namespace KRT.Extensions;

/// <summary>Whole time units since the Unix epoch, truncated towards zero. The date is not converted to UTC.</summary>
public static class DateTimeExtensions
{
    public static readonly DateTime EPOCH_TIME = DateTime.UnixEpoch;

    public static long MillisecondsSinceEpoch(this DateTime date) => (date - EPOCH_TIME).Ticks / TimeSpan.TicksPerMillisecond;

    public static long SecondsSinceEpoch(this DateTime date) => (date - EPOCH_TIME).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>
    /// 90 seconds after the epoch gives 1, and 90 seconds before it gives -1.
    /// </summary>
    public static long MinutesSinceEpoch(this DateTime date) => (date - EPOCH_TIME).Ticks / TimeSpan.TicksPerMinute;

    public static long HoursSinceEpoch(this DateTime date) => (date - EPOCH_TIME).Ticks / TimeSpan.TicksPerHour;

    public static long DaysSinceEpoch(this DateTime date) => (date - EPOCH_TIME).Ticks / TimeSpan.TicksPerDay;

    /// <summary>
    /// The month comes first in every culture, but the slash stands for the culture's own date
    /// separator.
    /// </summary>
    public static string ToShortDateStringNoLeadingZero(this DateTime date) => date.ToString("M/d/yy", CultureInfo.CurrentCulture);
}
