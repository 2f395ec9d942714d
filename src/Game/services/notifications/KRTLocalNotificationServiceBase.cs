namespace KRT.Common;

/// <summary>Where reminders go. This one has no way to show any.</summary>
public class KRTLocalNotificationServiceBase
{
    public virtual int receivedLocalNotificationCount => 0;

    public virtual int scheduledLocalNotificationCount => 0;

    /// <summary>Whether the player's system lets the game remind.</summary>
    public virtual bool localNotificationsEnabled => false;

    public virtual void ScheduleLocalNotification(KRTNotification notification) { }

    public virtual void CancelLocalNotification(int requestCode) { }

    public virtual void CancelAllLocalNotifications() { }

    /// <summary>Shows what fell due while no frames ran.</summary>
    public virtual void ShowDueLocalNotifications() { }

    /// <summary>Takes back what was already shown.</summary>
    public virtual void ClearAllLocalNotifications() { }

    /// <summary>Asks for permission; the answer comes through the callback.</summary>
    public virtual void RegisterForLocalNotifications(NotificationRequestCallback? callback) => callback?.Invoke(localNotificationsEnabled);
}
