using static Velquist.VelquistCloudSave;

namespace Velquist;

/// <summary>The base class of online SDK implementations. It starts the crash reporter and supplies its data.</summary>
public abstract class VelquistSdkImpl(VelquistCrashReporter crashReporter) : SdkApi
{
    private const int MAX_BREADCRUMBS = 100;

    protected static readonly Lock leaderboardsInitializationLock = new(), statInitializationLock = new();

    // Volatile, because the crash reporter reads it on its own thread.
    private volatile SdkApi.CrashReporterConfig? crashReporterConfig;

    protected abstract SdkApi.Leaderboards leaderboardsApi { get; }

    protected abstract SdkApi.Stats statsApi { get; }

    public void SetupCrashReporter()
    {
        UpdateCrashReporterConfig();
        SdkApi.CrashReporterConfig first = crashReporterConfig!;
        string nativeSdkVersion = GetNativeSdkVersion(), engineSdkVersion = GetEngineSdkVersion();
        crashReporter.Start(first.projectId, MAX_BREADCRUMBS, capturesLogMessages: false, report =>
        {
            report.AddMetadata("User", "guid", crashReporterConfig!.guid);
            report.AddMetadata("Velquist", "engineSdkVersion", engineSdkVersion);
            report.AddMetadata("Velquist", "nativeSdkVersion", nativeSdkVersion);
        });
        VqLog.Log($"Crash reporter started: guid {first.guid}, native SDK {nativeSdkVersion}, engine SDK {engineSdkVersion}");
    }

    /// <summary>Later reports use the new guid. The project key stays the one from startup.</summary>
    public void UpdateCrashReporterConfig() => crashReporterConfig = GetCrashReporterConfig();

    public void LogHandledException(Exception exception)
    {
        crashReporter.Notify(exception);
        VqLog.Log($"LogHandledException {exception}");
    }

    public void LeaveBreadcrumb(string breadcrumb)
    {
        crashReporter.LeaveBreadcrumb(breadcrumb);
        VqLog.Log($"LeaveBreadcrumb {breadcrumb}");
    }

    public SdkApi.Leaderboards GetLeaderboards() => leaderboardsApi;

    public SdkApi.Stats GetStats() => statsApi;

    public abstract SdkApi.CrashReporterConfig GetCrashReporterConfig();

    public abstract void ShowVelquistMenu(int location);

    public abstract void HideVelquistMenu();

    public abstract void ShowVelquistAccessButton();

    public abstract void HideVelquistAccessButton();

    public abstract void SetLocale(VelquistSdk.Locale locale);

    public abstract string GetNativeSdkVersion();

    public abstract string GetEngineSdkVersion();

    public abstract void OnPushToken(string pushDeviceToken);

    public abstract void OnMessagingEvent(VelquistMessaging.MessagingEventType eventType, string jsonString);

    public abstract void OnDeeplinkReceived(string deepLinkUrl, bool processedByGame);

    public abstract void SendCLEvent(string clTypeName, string eventDataJson);

    public abstract Task<GetSlotIdsResult> GetSlotIds();

    public abstract Task<SaveSlotResult> SaveSlot(string slotId, SlotInfo slotInfo);

    public abstract Task<ReadSlotResult> ReadSlot(string slotId);

    public abstract Task<DeleteSlotResult> DeleteSlot(string slotId);

    public abstract Task<ResolveConflictResult> ResolveConflict(string slotId, CloudSaveResolution resolution);

    public abstract PlayerIdentity? GetCurrentPlayer();

    public abstract Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds);
}
