namespace KRT.Common;

/// <summary>A feature that provides local notifications (reminders, to the player).</summary>
public interface KRTINotificationProvider
{
    /// <summary>All of its future notifications. Called again whenever the notifications are refreshed.</summary>
    IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule();
}
