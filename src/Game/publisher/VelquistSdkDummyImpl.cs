/*
 * Stands in for the online services by logging calls and giving fixed results. Calls that return a
 * task go through Answer, which logs first and then builds the result on the thread pool. Cloud
 * save calls report Ok although nothing is stored, whereas looking up other players reports an
 * error. No state is kept between calls, so an earlier call does not influence a later one.
 */
using System.Reflection;
using Velquist.SerializableStatModels;

namespace Velquist;

/// <summary>The offline SDK implementation: no user is signed in, no UI is shown and no events are sent.</summary>
public sealed class VelquistSdkDummyImpl : SdkApi
{
    private const string PROJECT_KEY_SETTING = "CrashProjectKey", GUID = "guid1";

    /// <summary>
    /// Searches the assembly's metadata attributes on each read. Single throws when no entry or
    /// more than one has the key, so the build must supply exactly one.
    /// </summary>
    private static string ProjectKey => typeof(VelquistSdkDummyImpl).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(static setting => setting.Key == PROJECT_KEY_SETTING).Value!;

    public void ShowVelquistMenu(int location) => VqLog.Log("VelquistSdkDummyImpl ShowVelquistMenu.");

    public void HideVelquistMenu() => VqLog.Log("VelquistSdkDummyImpl HideVelquistMenu.");

    public void ShowVelquistAccessButton() => VqLog.Log("VelquistSdkDummyImpl ShowVelquistAccessButton.");

    public void HideVelquistAccessButton() => VqLog.Log("VelquistSdkDummyImpl HideVelquistAccessButton.");

    public void SetLocale(VelquistSdk.Locale locale) => VqLog.Log("VelquistSdkDummyImpl SetLocale.");

    public void SetupCrashReporter() => VqLog.Log("SetupCrashReporter");

    /// <summary>
    /// The list is null here, whereas VelquistJavaConverter gives an empty one when there are no
    /// tests, so users of the config must accept both.
    /// </summary>
    public SdkApi.CrashReporterConfig GetCrashReporterConfig() => new(ProjectKey, GUID, abList: null);

    public void LogHandledException(Exception exception) => VqLog.Log("VelquistSdkDummyImpl LogHandledException");

    public void LeaveBreadcrumb(string breadcrumb) => VqLog.Log("VelquistSdkDummyImpl LeaveBreadcrumb.");

    public void UpdateCrashReporterConfig() => VqLog.Log("UpdateCrashReporterConfig");

    public void OnPushToken(string pushDeviceToken) => VqLog.Log("OnPushToken");

    /// <summary>
    /// Logs the type without the JSON payload.
    /// </summary>
    public void OnMessagingEvent(VelquistMessaging.MessagingEventType eventType, string jsonString) =>
        VqLog.Log($"OnMessagingEvent: {eventType}");

    public void OnDeeplinkReceived(string deepLinkUrl, bool processedByGame) => VqLog.Log($"OnDeeplinkReceived: {deepLinkUrl}");

    public void SendCLEvent(string clTypeName, string eventDataJson) =>
        VqLog.Log($"VelquistSdkDummyImpl SendCLEvent: {clTypeName} {eventDataJson}");

    public SdkApi.Leaderboards GetLeaderboards() => new DummyLeaderboards();

    public SdkApi.Stats GetStats() => new DummyVelquistStats();

    /// <summary>
    /// Ok comes with a null list, not an empty one, so callers must check the list before
    /// enumerating it.
    /// </summary>
    public Task<VelquistCloudSave.GetSlotIdsResult> GetSlotIds() =>
        Answer("GetSlotIds: ", static () => new VelquistCloudSave.GetSlotIdsResult(VelquistCloudSave.CloudSaveStatus.Ok, null));

    /// <summary>
    /// The data is dropped: after SaveSlot("a", info) reports Ok, ReadSlot("a") also reports Ok but
    /// has a null slotInfo.
    /// </summary>
    public Task<VelquistCloudSave.SaveSlotResult> SaveSlot(string slotId, VelquistCloudSave.SlotInfo slotInfo) =>
        Answer("SaveSlot: " + slotId, static () => new VelquistCloudSave.SaveSlotResult(VelquistCloudSave.CloudSaveStatus.Ok));

    /// <summary>
    /// A null slotInfo means there is no data. The online callback instead returns a SlotInfo whose
    /// data may be null, so callers need to handle both forms.
    /// </summary>
    public Task<VelquistCloudSave.ReadSlotResult> ReadSlot(string slotId) =>
        Answer("ReadSlot: " + slotId, static () => new VelquistCloudSave.ReadSlotResult(VelquistCloudSave.CloudSaveStatus.Ok, null));

    public Task<VelquistCloudSave.DeleteSlotResult> DeleteSlot(string slotId) =>
        Answer("DeleteSlot: " + slotId, static () => new VelquistCloudSave.DeleteSlotResult(VelquistCloudSave.CloudSaveStatus.Ok));

    /// <summary>
    /// No call in this class reports SlotConflict, so there are no copies to choose between and the
    /// resolution is ignored.
    /// </summary>
    public Task<VelquistCloudSave.ResolveConflictResult> ResolveConflict(string slotId, VelquistCloudSave.CloudSaveResolution resolution) =>
        Answer(
            "ResolveConflict: " + slotId, static () => new VelquistCloudSave.ResolveConflictResult(VelquistCloudSave.CloudSaveStatus.Ok));

    public PlayerIdentity? GetCurrentPlayer()
    {
        VqLog.Log("GetCurrentPlayer");
        return null;
    }

    /// <summary>
    /// Reports an error, unlike the cloud save calls, so a caller that checks the status does not
    /// take the null identities for a successful lookup.
    /// </summary>
    public Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds) =>
        Answer("GetPlayerIdentities", static () => new GetPlayerIdentitiesResult(RequestStatus.ErrorUnknown, null, null));

    // The Stats facade goes through GetStats; these are for code that calls this class directly.

    public static void SubmitStat(Stats.StatItem statItem) => VqLog.Log($"SubmitStat {statItem.name} {statItem.value}");

    /// <summary>
    /// The empty response has the default status, which is 0 and thus Ok, and both of its stats are
    /// null. The caller therefore sees success without a submitted or aggregated value.
    /// </summary>
    public static Task<Stats.SubmitStatResult> SubmitStatNow(Stats.StatItem statItem) =>
        Answer(
            $"SubmitStatNow {statItem.name} {statItem.value}",
            static () => new Stats.SubmitStatResult(new SerializedSubmitStatResponse()));

    /// <summary>
    /// As in SubmitStatNow, the default response gives Ok with a null stat, so Ok alone does not
    /// prove that there is a value.
    /// </summary>
    public static Task<Stats.AggregatedStatResult> GetAggregatedStat(string statName) =>
        Answer("GetAggregatedStat " + statName, static () => new Stats.AggregatedStatResult(new SerializedAggregatedStatResult()));

    /// <summary>
    /// Logs on the caller's thread, before the task is queued, so the log keeps the order of the
    /// calls. The result is made on a pool thread, so the delegate must not touch objects bound to
    /// the main thread.
    /// </summary>
    private static Task<T> Answer<T>(string call, Func<T> make)
    {
        VqLog.Log(call);
        return Task.Run(make);
    }

    /// <summary>
    /// These methods are not async, so the exception leaves the call itself and no task is
    /// returned.
    /// </summary>
    private sealed class DummyLeaderboards : SdkApi.Leaderboards
    {
        public Task<LeaderboardEntriesResult> GetTopEntries(string leaderboardName, int maxEntries) => throw new NotImplementedException();

        public Task<LeaderboardEntriesResult> GetMoreEntries(
            string leaderboardName, int maxEntries, string cursor, FetchDirection direction) =>
            throw new NotImplementedException();

        public Task<LeaderboardEntriesResult> GetEntriesAroundCurrentPlayer(string leaderboardName, int maxEntries) =>
            throw new NotImplementedException();

        public Task<LeaderboardEntryResult> GetCurrentPlayerEntry(string leaderboardName) => throw new NotImplementedException();

        public Task<LeaderboardInfoResult> GetLeaderboardInfo(string leaderboardName) => throw new NotImplementedException();
    }

    private sealed class DummyVelquistStats : SdkApi.Stats
    {
        public Task<Stats.SubmitStatResult> SubmitStatNow(Stats.StatItem statItem) => throw new NotImplementedException();

        public void SubmitStat(Stats.StatItem statItem) => throw new NotImplementedException();

        public Task<Stats.AggregatedStatResult> GetAggregatedStat(string statName) => throw new NotImplementedException();
    }
}
