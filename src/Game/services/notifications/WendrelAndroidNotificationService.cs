/*
 * Adapts the framework's notification channels to this game. Each override takes the base channel
 * and copies it with a few values replaced, so a property that isn't named in the override keeps
 * what the base class gave it.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>Defines this game's notification channels.</summary>
public sealed class WendrelAndroidNotificationService(Func<KRTNotificationServices> connect) : KRTAndroidNotificationService(connect)
{
    protected override KRTNotificationChannel dailyChallengeChannel =>
        base.dailyChallengeChannel with { name = "Wendrel Daily Challenge", isSupported = true };

    /// <summary>
    /// Replaces the description as well as the name, whereas the daily challenge and goals channels
    /// keep the base description.
    /// </summary>
    protected override KRTNotificationChannel comeBackChannel =>
        base.comeBackChannel with { name = "Wendrel Notifications", description = "Notifications for Wendrel", isSupported = true };

    protected override KRTNotificationChannel goalsChannel => base.goalsChannel with { name = "Wendrel Goals", isSupported = true };

    protected override KRTNotificationChannel specialEventsChannel =>
        base.specialEventsChannel with { name = "Wendrel Travel Events", description = "Travel events reminder", isSupported = true };

    /// <summary>Removes the channels of earlier versions.</summary>
    public void DeleteNativeAndroidNotificationChannels()
    {
        // These ids are literals, independent of the channel properties above, so changing a
        // channel there leaves this cleanup as it is.
        DeleteNotificationChannel("bl_wendrel");
        DeleteNotificationChannel("bl_wendrel_come_back");
    }
}
