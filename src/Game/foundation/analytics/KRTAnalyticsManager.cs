using System.Globalization;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// The analytics manager receives the features' events. Nothing leaves the machine: an event's name goes to the (disabled) crash reporter
/// log, and its parameters are dropped.
/// </summary>
public class KRTAnalyticsManager : KRTSingletonManagerBehaviour<KRTAnalyticsManager>
{
    public delegate void OnAnalyticsSDKInitialized();

    private const string PARAMETER_KEY_FORMAT = "parameter_";

    private readonly List<OnAnalyticsSDKInitialized> onSDKsInitialized = [];

    /// <summary>Fires once, when the system next reports an advertising ID.</summary>
    public KRTEvent? onAdvertisingInfoReady { get; private set; } = new();

    /// <summary>Empty unless the system reports an ID unasked; the game never requests one.</summary>
    public string advertisingID { get; private set; } = "";

    public bool advertisingTrackingLimited { get; private set; } = true;

    public AnalyticsServices enabledServices { get; set; } = AnalyticsServices.All;

    public bool isAdvertisingIDReady { get; private set; }

    /// <summary>Tracks a new player's conversion milestones.</summary>
    public KRTConversionValueAnalytics conversionAnalytics { get; private set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        conversionAnalytics = CreateConversionAnalytics();
    }

    public override void DoFirstUpdate()
    {
        isAdvertisingIDReady = true;
        InitializeSDKManagers();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) => conversionAnalytics.LoadMyData(argReader);

    public override void SaveMyData(KRTIStorageWriter argWriter) => conversionAnalytics.SaveMyData(argWriter);

    /// <summary>Logs an event without parameters.</summary>
    public static void Report(string eventName) => instance.LogEvent(AnalyticsServices.FlurryAndTD, eventName);

    public void LogEvent(AnalyticsServices services, string eventName, Dictionary<string, string>? parameters = null) =>
        KRTLogger.LogToCrashReporter("[Analytics] " + eventName);

    public void LogEvent(AnalyticsServices services, string eventName, string key, string value) =>
        LogEvent(services, eventName, new Dictionary<string, string> { { key, value } });

    public void LogEvent(AnalyticsServices services, string eventName, string key1, string value1, string key2, string value2) =>
        LogEvent(services, eventName, new Dictionary<string, string> { { key1, value1 }, { key2, value2 } });

    public void LogEvent(
        AnalyticsServices services, string eventName, string key1, string value1, string key2, string value2, string key3, string value3) =>
        LogEvent(services, eventName, new Dictionary<string, string> { { key1, value1 }, { key2, value2 }, { key3, value3 } });

    public void LogEventWithTypedParameters(AnalyticsServices services, string eventName, Dictionary<string, object?>? parameters) =>
        LogEvent(services, eventName, parameters?.ToDictionary(
            static entry => entry.Key, static entry => Convert.ToString(entry.Value, CultureInfo.CurrentCulture) ?? ""));

    public void FirePopupShownEvent(string? popupName) => LogEvent(
        AnalyticsServices.All, KRTAnalyticsKeys.POPUP_SHOWN, PARAMETER_KEY_FORMAT + KRTAnalyticsKeys.POPUP_NAME_PARAM_KEY, popupName ?? "");

    public void FirePopupClickedEvent(string? popupName, string? optionName) => LogEvent(
        AnalyticsServices.All, KRTAnalyticsKeys.POPUP_CLICKED,
        PARAMETER_KEY_FORMAT + KRTAnalyticsKeys.POPUP_NAME_PARAM_KEY, popupName ?? "",
        PARAMETER_KEY_FORMAT + KRTAnalyticsKeys.POPUP_OPTION_PARAM_KEY, optionName ?? "");

    public void OnAppPause() => KRTLogger.LogToCrashReporter("[Analytics] App was paused");

    public void OnAppResume() => KRTLogger.LogToCrashReporter("[Analytics] App was resumed");

    /// <summary>Runs the callback at the first update, or at once if that has already happened.</summary>
    public void AddCallbackForAdvertisingIdFetched(OnAnalyticsSDKInitialized? callback)
    {
        if (isAdvertisingIDReady)
            callback?.Invoke();
        else if (callback is not null)
            onSDKsInitialized.Add(callback);
    }

    /// <summary>There is no new ID to wait for, so the callback runs at once.</summary>
    public void RefreshAdvertisingIDAsync(Action? callback)
    {
        onAdvertisingInfoReady = new KRTEvent();
        isAdvertisingIDReady = true;
        callback?.Invoke();
    }

    /// <summary>Receives an advertising ID from the system. A null or empty ID becomes all zeros.</summary>
    public void OnDeviceAdvertisingId(string? id)
    {
        advertisingTrackingLimited = KRTUtil.IsLimitAdTrackingEnabled();
        advertisingID = string.IsNullOrEmpty(id) ? Guid.Empty.ToString() : id;
        isAdvertisingIDReady = true;
        KRTEvent? ready = onAdvertisingInfoReady;
        onAdvertisingInfoReady = null;
        ready?.Trigger();
    }

    /// <summary>Whether each of the given flag sets contains an enabled service.</summary>
    public bool AreAnalyticsServicesEnabled(AnalyticsServices[]? services) =>
        services is { Length: > 0 } && Array.TrueForAll(services, service => (service & enabledServices) != 0);

    public static bool CanRequestAdvertisingID() => false;

    // Empty hooks where a connected service would send, queue or aggregate its events.

    public void SendQueuedEvents() { }

    public void StartSendingExpensiveEvents() { }

    public void SendExpensiveEventsImmediate() { }

    public void StopSendingExpensiveEvents() { }

    public void FireDailyAnalyticsEvents(KRTTimeSpan sinceInstall, KRTTimeSpan sinceLastRun, KRTTimeSpan installToLastRun) { }

    protected virtual void InitializeSDKManagers()
    {
        foreach (OnAnalyticsSDKInitialized callback in onSDKsInitialized)
            callback();
        onSDKsInitialized.Clear();
    }

    protected virtual KRTConversionValueAnalytics CreateConversionAnalytics() => new();
}
