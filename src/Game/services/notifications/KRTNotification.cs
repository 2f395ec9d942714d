using System.Collections.ObjectModel;

namespace KRT.Common;

/// <summary>
/// A local notification (a reminder, to the player). Scheduling the same <see cref="requestCode"/> again replaces the earlier one.
/// </summary>
public sealed class KRTNotification
{
    public enum RepeatInterval { NoRepeat = 0, Day = 16, Hour = 32, Minute = 64, Second = 128, Week = 256 }

    public KRTNotification() { }

    public KRTNotification(string title, string body) => (this.title, this.body) = (title, body);

    public int requestCode { get; init; } = -1;

    public int notificationID { get; init; } = -1;

    public string notificationChannelID { get; init; } = "";

    public string title { get; init; } = "";

    public string body { get; init; } = "";

    /// <summary>The label of its button.</summary>
    public string? actionTitle { get; init; }

    public string iconName { get; init; } = KRTNotificationManager.DefaultSmallIconName;

    public string largeIconName { get; init; } = KRTNotificationManager.DefaultIconName;

    public int badgeCount { get; init; } = 1;

    /// <summary>In local time.</summary>
    public DateTime fireDate { get; init; } = KRTDateTime.Now;

    /// <summary>In local time. From then on the notification is dropped instead of shown.</summary>
    public DateTime expiryDate { get; init; } = DateTime.MaxValue;

    public RepeatInterval interval { get; init; }

    /// <summary>The data passed to the game when the player opens the notification.</summary>
    public ReadOnlyDictionary<string, object>? userInfo { get; init; }

    public TimeSpan GetRepeatIntervalAsTimeSpan() => interval switch
    {
        RepeatInterval.Day => TimeSpan.FromDays(1),
        RepeatInterval.Hour => TimeSpan.FromHours(1),
        RepeatInterval.Minute => TimeSpan.FromMinutes(1),
        RepeatInterval.Second => TimeSpan.FromSeconds(1),
        RepeatInterval.Week => TimeSpan.FromDays(7),
        _ => TimeSpan.Zero,
    };

    public long RepeatIntervalToMilliseconds() => (long)GetRepeatIntervalAsTimeSpan().TotalMilliseconds;

    public static ReadOnlyDictionary<string, object> Info(string key, object value) =>
        new(new Dictionary<string, object> { [key] = value });
}
