/*
 * Plugs the game's Android service into the framework's notification manager and publishes the
 * manager under its own type, which gives callers the members declared here without a cast.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>This game's notification manager.</summary>
public sealed class WendrelNotificationManager : KRTNotificationManager
{
    private static readonly Static<WendrelNotificationManager> s_gameInstance = new();

    public static WendrelNotificationManager gameInstance => s_gameInstance.Value!;

    protected override void OnCreate()
    {
        // Assigned before base.OnCreate, so the service is already in place when the base class
        // starts up.
        localNotificationService = new WendrelAndroidNotificationService(static () => new KRTNotificationServices());
        base.OnCreate();
        s_gameInstance.Value = this;
    }

    /// <summary>
    /// Does nothing if the current service is null or of another type, because the cast then yields
    /// null.
    /// </summary>
    public void DeleteNativeNotificationChannels() =>
        (localNotificationService as WendrelAndroidNotificationService)?.DeleteNativeAndroidNotificationChannels();

    /// <summary>For debugging: schedules a notification that is due at once.</summary>
    public void ScheduleDebugNotification() => ScheduleLocalNotification(new KRTNotification("Test", "This is a test"));
}
