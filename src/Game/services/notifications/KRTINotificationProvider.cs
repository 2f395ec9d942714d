namespace KRT.Common;

/// <summary>A feature that reminds the player of something.</summary>
public interface KRTINotificationProvider
{
    /// <summary>Everything it wants to say from now on; asked anew whenever any reminder changes.</summary>
    IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule();
}
