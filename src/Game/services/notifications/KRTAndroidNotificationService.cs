/*
 * Adapts the base class's notification calls to one KRTNotificationServices object, obtained once
 * in the constructor. If connecting throws, the field stays null and later calls fall through
 * their null checks: scheduling and cancelling do nothing, and localNotificationsEnabled is false.
 * Channels are created right after connecting, because the service does not show a notification
 * whose channel is unregistered. Fire and expiry dates are converted from local time to UTC
 * milliseconds since 1970 on the way out.
 */
using System.Text.Json;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>Passes local notifications to <see cref="KRTNotificationServices"/>. It does nothing if that service is unavailable.</summary>
public class KRTAndroidNotificationService : KRTLocalNotificationServiceBase
{
    public const int ANDROID_NOTIFICATION_CHANNELS_VERSION = 26;

    private const int LOW_IMPORTANCE = 2;

    private readonly KRTNotificationServices? nativeNotificationService;

    /// <param name="connect">Returns the notification service; it may throw.</param>
    public KRTAndroidNotificationService(Func<KRTNotificationServices> connect)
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
        // This reads the virtual channel properties before a subclass's constructor body has run,
        // so an override must not rely on fields assigned there.
        CreateNotificationChannels();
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

    // Each game overrides the channels that it uses, to name them and mark them as supported.

    protected virtual KRTNotificationChannel dailyChallengeChannel =>
        new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_DAILY_CHALLENGE, "<AppName> Daily Challenge", "Daily Challenge reminder");

    protected virtual KRTNotificationChannel comeBackChannel =>
        new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_COME_BACK, "<AppName> Notifications", "Notifications for <AppName>");

    protected virtual KRTNotificationChannel goalsChannel =>
        new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_NEW_GOALS, "<AppName> Goals", "Goals reminder");

    protected virtual KRTNotificationChannel puzzlePieceChannel =>
        new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE, "<AppName> Puzzle Pieces", "Puzzle Piece reminder");

    protected virtual KRTNotificationChannel specialEventsChannel =>
        new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_SPECIAL_EVENTS, "<AppName> Travel Events", "Travel Events reminder");

    /// <summary>
    /// Below this SDK level, creating and deleting channels are both skipped, while scheduling
    /// still goes ahead.
    /// </summary>
    private static bool HasChannels => KRTUtil.GetAndroidSDKVersionInt() >= ANDROID_NOTIFICATION_CHANNELS_VERSION;

    public void CreateNotificationChannels()
    {
        if (!HasChannels || nativeNotificationService is null)
            return;
        KRTNotificationChannel[] channels =
            [dailyChallengeChannel, comeBackChannel, goalsChannel, puzzlePieceChannel, specialEventsChannel];
        // isSupported is false by default, so the channels as declared in this class are filtered
        // out; a subclass must pass true for a channel to be registered.
        foreach (KRTNotificationChannel channel in channels.Where(static channel => channel.isSupported))
            nativeNotificationService.CreateNotificationChannel(channel.id, channel.name, channel.description, LOW_IMPORTANCE);
    }

    public void DeleteNotificationChannel(string id)
    {
        if (HasChannels)
            nativeNotificationService?.DeleteNotificationChannel(id);
    }

    /// <summary>
    /// A daily repeat is sent as 86,400,000 and NoRepeat as 0. Null or empty userInfo becomes an
    /// empty string, not the JSON text "null". The default expiry, DateTime.MaxValue, survives the
    /// conversion because ToUniversalTime clamps at the limits instead of throwing.
    /// </summary>
    public override void ScheduleLocalNotification(KRTNotification notification) => nativeNotificationService?.ScheduleNotification(
        notification.fireDate.ToUniversalTime().MillisecondsSinceEpoch(), notification.RepeatIntervalToMilliseconds(),
        notification.requestCode, notification.notificationChannelID, notification.title, notification.body,
        notification.userInfo is { Count: > 0 } info ? JsonSerializer.Serialize(info) : "",
        notification.expiryDate.ToUniversalTime().MillisecondsSinceEpoch());

    public override void CancelLocalNotification(int requestCode) => nativeNotificationService?.CancelNotification(requestCode);

    /// <summary>Cancels every known request code, because an earlier session may have scheduled it.</summary>
    public override void CancelAllLocalNotifications()
    {
        // The enum is the list of what gets cancelled, negative codes included. A notification
        // scheduled under a number missing from it would survive this loop, so a new code must be
        // added there.
        foreach (KRTNotificationManager.KRTRequestCodes code in Enum.GetValues<KRTNotificationManager.KRTRequestCodes>())
            CancelLocalNotification((int)code);
    }

    public override void ShowDueLocalNotifications() => nativeNotificationService?.ShowWhatIsDue();

    public override void ClearAllLocalNotifications() => nativeNotificationService?.ClearAllNotifications();
}
