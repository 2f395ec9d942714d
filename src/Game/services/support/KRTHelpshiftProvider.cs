/*
 * Connects the framework's customer service events with a vendor library that reports back by
 * method name. Counts arrive as strings, are parsed here and are passed on through events: the
 * in-app count to customerServiceResponseReceived, the unread count to listeners that are dropped
 * after one call. While the component is enabled, its own overrides also listen to the two
 * inherited events.
 */
using System.Globalization;
using KRT.Common;
using KRT.Extensions;

namespace KRT.CustomerService;

/// <summary>
/// The base class for a vendor's support service with its own FAQ pages and conversations. A game that uses one derives from this and
/// overrides the empty methods.
/// </summary>
public abstract class KRTHelpshiftProvider : KRTCustomerServiceBase
{
    public sealed class NotificationCountEvent : KRTEvent<int>;

    private const string CALLBACK_OBJECT_KEY = "callbackObject";
    private const int FRAMES_BEFORE_DEBUG_OUTPUT = 3;

    private readonly NotificationCountEvent onNotificationCountFetched = new();

    public KRTHelpshiftConfig? config { get; set; }

    public bool outputDebugInformation { get; set; }

    public override void ShowFaqs() { }

    public override void ShowFaqSection(string section) { }

    public override bool HasFaqs() => true;

    public override void ContactUs() { }

    public virtual void ShowFaqPage(string publishId) { }

    /// <summary>
    /// Builds a new dictionary at each call, so a caller or an override can change the result
    /// without affecting later calls.
    /// </summary>
    public virtual Dictionary<string, object> GetConfigurationValues() => new()
    {
        ["notificationIcon"] = KRTNotificationManager.DefaultSmallIconName,
        ["largeNotificationIcon"] = "app_icon",
        ["enableInAppNotification"] = "yes",
        ["enableInboxPolling"] = "yes",
        [CALLBACK_OBJECT_KEY] = Object.Name,
        ["enableDefaultFallbackLanguage"] = "yes",
        ["showSearchOnNewConversation"] = "yes",
    };

    public virtual Dictionary<string, object> GetCustomMetaData() => GetConfigurationValues();

    /// <summary>Calls the listener once and then removes it.</summary>
    public void GetUnreadMessagesCount(Action<int> listener)
    {
        // Subscribe first: the next call triggers the event and then clears it, so a listener
        // added afterwards would miss the count. Here the listener receives 0.
        onNotificationCountFetched.Subscribe(listener);
        didReceiveUnreadMessagesCount("0");
    }

    // The vendor's library calls these methods by name.

    public void didReceiveInAppNotificationCount(string count) =>
        customerServiceResponseReceived.Trigger(int.Parse(count, CultureInfo.InvariantCulture));

    public void didReceiveUnreadMessagesCount(string count)
    {
        onNotificationCountFetched.Trigger(count.ToInt32(0));
        // Drops the listeners once they have been told. Otherwise an earlier one would be called
        // again at the next count.
        onNotificationCountFetched.ClearAll();
    }

    /// <summary>
    /// A new session counts as the player having read the responses, so viewedResponse is
    /// triggered.
    /// </summary>
    public void helpshiftSessionBegan() => InvokeViewedResponse();

    protected override void OnEnable()
    {
        customerServiceResponseReceived += ReceivedCustomerServiceResponseNotification;
        viewedResponse += ViewedResponse;
    }

    /// <summary>
    /// Mirrors OnEnable. Without it, enabling the component again would subscribe the handlers
    /// twice and each event would be handled twice.
    /// </summary>
    protected override void OnDisable()
    {
        customerServiceResponseReceived -= ReceivedCustomerServiceResponseNotification;
        viewedResponse -= ViewedResponse;
    }

    /// <summary>For debugging: logs the data that the vendor would receive.</summary>
    protected IEnumerator<Wait> Routine_WaitToDebugOutputInformation()
    {
        // Yields for three frames before looking at serviceDataCenter, so one that is assigned
        // during that time is still found.
        for (int i = 0; i < FRAMES_BEFORE_DEBUG_OUTPUT; i++)
            yield return Wait.NextFrame;
        if (serviceDataCenter is null)
            yield break;
        // Duplicate titles are checked even if outputDebugInformation is off; that flag governs
        // only the dump of the values.
        serviceDataCenter.ValidateUniqueKeys();
        if (outputDebugInformation)
            Log.Info(string.Concat(serviceDataCenter.RetrieveHelpshiftData().Select(static entry => $"{entry.Key}={entry.Value}\n")));
    }
}
