using KRT.Common;

namespace Wendrel;

/// <summary>This game's kinds of reminders.</summary>
public sealed class WendrelAndroidNotificationService(Func<KRTNotificationServices> connect) : KRTAndroidNotificationService(connect)
{
    protected override KRTNotificationChannel dailyChallengeChannel =>
        base.dailyChallengeChannel with { name = "Wendrel Daily Challenge", isSupported = true };

    protected override KRTNotificationChannel comeBackChannel =>
        base.comeBackChannel with { name = "Wendrel Notifications", description = "Notifications for Wendrel", isSupported = true };

    protected override KRTNotificationChannel goalsChannel => base.goalsChannel with { name = "Wendrel Goals", isSupported = true };

    protected override KRTNotificationChannel specialEventsChannel =>
        base.specialEventsChannel with { name = "Wendrel Travel Events", description = "Travel events reminder", isSupported = true };

    /// <summary>Removes the kinds of earlier versions.</summary>
    public void DeleteNativeAndroidNotificationChannels()
    {
        DeleteNotificationChannel("bl_wendrel");
        DeleteNotificationChannel("bl_wendrel_come_back");
    }
}
