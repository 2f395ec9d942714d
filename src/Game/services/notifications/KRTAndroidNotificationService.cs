using System.Text.Json;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>Hands the reminders to the system's notifications. Where these cannot be reached it does nothing.</summary>
public class KRTAndroidNotificationService : KRTLocalNotificationServiceBase
{
    public const int ANDROID_NOTIFICATION_CHANNELS_VERSION = 26;

    private const int LOW_IMPORTANCE = 2;

    private readonly KRTNotificationServices? nativeNotificationService;

    /// <param name="connect">Finds the system's notifications; it may throw.</param>
    /// <param name="channels">In the order in which they are made; those that are not supported are left out.</param>
    public KRTAndroidNotificationService(Func<KRTNotificationServices> connect, params ReadOnlySpan<KRTNotificationChannel> channels)
    {
        try
        {
            nativeNotificationService = connect();
        }
        catch (Exception e)
        {
            KRTLogger.LogError("Failed to get the Android Notification Manager!\n" + e);
            return;
        }
        if (!HasChannels)
            return;
        foreach (KRTNotificationChannel channel in channels)
        {
            if (channel.isSupported)
                nativeNotificationService.CreateNotificationChannel(channel.id, channel.name, channel.description, LOW_IMPORTANCE);
        }
    }

    public override bool localNotificationsEnabled
    {
        get
        {
            try
            {
                return nativeNotificationService?.AreAppNotificationsEnabled() ?? false;
            }
            catch (Exception e)
            {
                KRTLogger.LogError("Could not check if Android notifications are enabled\n" + e);
                return false;
            }
        }
    }

    private static bool HasChannels => KRTUtil.GetAndroidSDKVersionInt() >= ANDROID_NOTIFICATION_CHANNELS_VERSION;

    public void DeleteNotificationChannel(string id)
    {
        if (HasChannels)
            nativeNotificationService?.DeleteNotificationChannel(id);
    }

    public override void ScheduleLocalNotification(KRTNotification notification) => nativeNotificationService?.ScheduleNotification(
        notification.fireDate.ToUniversalTime().MillisecondsSinceEpoch(), notification.RepeatIntervalToMilliseconds(), notification.requestCode,
        notification.notificationChannelID, notification.title, notification.body,
        notification.userInfo is { Count: > 0 } info ? JsonSerializer.Serialize(info) : "");

    public override void CancelLocalNotification(int requestCode) => nativeNotificationService?.CancelNotification(requestCode);

    /// <summary>Every code that any feature uses, for an earlier run may have scheduled it.</summary>
    public override void CancelAllLocalNotifications()
    {
        foreach (KRTNotificationManager.KRTRequestCodes code in Enum.GetValues<KRTNotificationManager.KRTRequestCodes>())
            CancelLocalNotification((int)code);
    }

    public override void ShowDueLocalNotifications() => nativeNotificationService?.ShowWhatIsDue();

    public override void ClearAllLocalNotifications() => nativeNotificationService?.ClearAllNotifications();
}
