namespace Velquist;

/// <summary>The API of a publisher SDK implementation. Asynchronous responses arrive on a background thread.</summary>
public interface SdkApi
{
    void ShowVelquistMenu(int location);

    void HideVelquistMenu();

    void ShowVelquistAccessButton();

    void HideVelquistAccessButton();

    void SetLocale(VelquistSdk.Locale locale);

    void SetupCrashReporter();

    CrashReporterConfig GetCrashReporterConfig();

    void LogHandledException(Exception exception);

    void LeaveBreadcrumb(string breadcrumb);

    /// <summary>Reloads the crash reporter configuration after the user has changed.</summary>
    void UpdateCrashReporterConfig();

    void OnPushToken(string pushDeviceToken);

    void OnMessagingEvent(VelquistMessaging.MessagingEventType eventType, string jsonString);

    void OnDeeplinkReceived(string deepLinkUrl, bool processedByGame);

    void SendCLEvent(string clTypeName, string eventDataJson);

    Leaderboards GetLeaderboards();

    Stats GetStats();

    Task<VelquistCloudSave.GetSlotIdsResult> GetSlotIds();

    Task<VelquistCloudSave.SaveSlotResult> SaveSlot(string slotId, VelquistCloudSave.SlotInfo slotInfo);

    Task<VelquistCloudSave.ReadSlotResult> ReadSlot(string slotId);

    Task<VelquistCloudSave.DeleteSlotResult> DeleteSlot(string slotId);

    Task<VelquistCloudSave.ResolveConflictResult> ResolveConflict(string slotId, VelquistCloudSave.CloudSaveResolution resolution);

    /// <summary>Returns null when no user is signed in.</summary>
    PlayerIdentity? GetCurrentPlayer();

    Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds);

    /// <summary>The destination of a user's crash reports.</summary>
    /// <param name="projectId">A secret key; it is never logged.</param>
    /// <param name="guid">The id that the reports are filed under.</param>
    sealed class CrashReporterConfig(string projectId, string guid, IReadOnlyList<CrashReporterConfig.AbInfo>? abList)
    {
        public string projectId { get; } = projectId;

        public string guid { get; } = guid;

        /// <summary>The user's A/B test groups.</summary>
        public IReadOnlyList<AbInfo>? abList { get; } = abList;

        public sealed record AbInfo(string testId, string cellId);
    }

    interface Leaderboards
    {
        Task<LeaderboardEntriesResult> GetTopEntries(string leaderboardName, int maxEntries);

        Task<LeaderboardEntriesResult> GetMoreEntries(string leaderboardName, int maxEntries, string cursor, FetchDirection direction);

        Task<LeaderboardEntriesResult> GetEntriesAroundCurrentPlayer(string leaderboardName, int maxEntries);

        Task<LeaderboardEntryResult> GetCurrentPlayerEntry(string leaderboardName);

        Task<LeaderboardInfoResult> GetLeaderboardInfo(string leaderboardName);
    }

    interface Stats
    {
        Task<Velquist.Stats.SubmitStatResult> SubmitStatNow(Velquist.Stats.StatItem statItem);

        /// <summary>Submits a stat without reporting the result.</summary>
        void SubmitStat(Velquist.Stats.StatItem statItem);

        Task<Velquist.Stats.AggregatedStatResult> GetAggregatedStat(string statName);
    }
}
