/*
 * Passes push tokens, notification events and deep links on to the current SDK implementation.
 * Each method logs before it forwards, so the call shows in the log even when forwarding throws.
 * Nothing is stored or queued here.
 */
namespace Velquist;

/// <summary>Reports notifications and deep links to the publisher's services.</summary>
public static class VelquistMessaging
{
    public enum MessagingEventType
    {
        PushNotificationReceived = 0,
        PushNotificationPresented = 1,
        PushNotificationAcknowledged = 2,
        PushNotificationDismissed = 3,
        PushNotificationIgnored = 4,
        LocalNotificationScheduled = 5,
    }

    public static void OnPushToken(string pushDeviceToken)
    {
        // The token is left out of the message.
        VqLog.Log("VelquistMessaging OnPushToken");
        SdkProvider.GetSdk().OnPushToken(pushDeviceToken);
    }

    public static void OnMessagingEvent(MessagingEventType eventType, string jsonString)
    {
        // Names the event type only; the JSON payload goes to the SDK unlogged.
        VqLog.Log($"VelquistMessaging OnMessagingEvent {eventType}");
        SdkProvider.GetSdk().OnMessagingEvent(eventType, jsonString);
    }

    public static void OnDeeplinkReceived(string deepLinkUrl, bool processedByGame)
    {
        VqLog.Log($"VelquistMessaging OnDeeplinkReceived {deepLinkUrl} {processedByGame}");
        SdkProvider.GetSdk().OnDeeplinkReceived(deepLinkUrl, processedByGame);
    }
}
