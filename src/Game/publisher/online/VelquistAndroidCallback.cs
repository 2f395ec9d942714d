namespace Velquist;

/// <summary>The callback that receives events from the publisher's services, on their thread.</summary>
internal static class VelquistAndroidCallback
{
    public static void onVqEvent(string message)
    {
        // The message may hold an access token.
        VqLog.Log("VelquistAndroidCallback onVqEvent");
        VelquistEventSenderImpl.AddVelquistEvent(message);
    }
}
