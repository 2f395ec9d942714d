using KRT.Common;

namespace Wendrel;

/// <summary>The game's reminders.</summary>
public sealed class WendrelNotificationManager : KRTNotificationManager
{
    private static readonly Static<WendrelNotificationManager> s_gameInstance = new();

    public static WendrelNotificationManager? gameInstance => s_gameInstance.Value;

    protected override void OnCreate()
    {
        localNotificationService = new KRTOpenGameNotificationService();
        base.OnCreate();
        s_gameInstance.Value = this;
    }
}
