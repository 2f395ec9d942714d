using KRT.Common;

namespace Wendrel;

/// <summary>This game's kinds of reminders.</summary>
public sealed class WendrelAndroidNotificationService(Func<KRTNotificationServices> connect) : KRTAndroidNotificationService(
    connect,
    new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_DAILY_CHALLENGE, "Wendrel Daily Challenge", "Daily Challenge reminder",
        isSupported: true),
    new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_COME_BACK, "Wendrel Notifications", "Notifications for Wendrel", isSupported: true),
    new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_NEW_GOALS, "Wendrel Goals", "Goals reminder", isSupported: true),
    new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE, "Wendrel Puzzle Pieces", "Puzzle Piece reminder"),
    new(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_SPECIAL_EVENTS, "Wendrel Travel Events", "Travel events reminder",
        isSupported: true))
{
    /// <summary>Removes the kinds of earlier versions.</summary>
    public void DeleteNativeAndroidNotificationChannels()
    {
        DeleteNotificationChannel("bl_wendrel");
        DeleteNotificationChannel("bl_wendrel_come_back");
    }
}
