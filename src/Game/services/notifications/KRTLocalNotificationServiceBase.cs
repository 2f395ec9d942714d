namespace KRT.Common;

/// <summary>The base class of local notification services. By itself it shows nothing.</summary>
public class KRTLocalNotificationServiceBase
{
    public virtual int receivedLocalNotificationCount => 0;

    public virtual int scheduledLocalNotificationCount => 0;

    /// <summary>Whether the system allows the game's notifications.</summary>
    public virtual bool localNotificationsEnabled => false;

    public virtual void ScheduleLocalNotification(KRTNotification notification) { }

    public virtual void CancelLocalNotification(int requestCode) { }

    public virtual void CancelAllLocalNotifications() { }

    /// <summary>Shows the notifications that became due while no frames were running.</summary>
    public virtual void ShowDueLocalNotifications() { }

    /// <summary>Removes the notifications that were already shown.</summary>
    public virtual void ClearAllLocalNotifications() { }

    /// <summary>Requests permission, and passes the result to the callback.</summary>
    public virtual void RegisterForLocalNotifications(NotificationRequestCallback? callback) => callback?.Invoke(localNotificationsEnabled);
}
