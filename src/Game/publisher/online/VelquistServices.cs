namespace Velquist;

/// <summary>
/// The publisher's library, as the SDK bridge uses it. The game ships without one. A call that takes a callback returns immediately; the
/// callback runs once, later, on any thread.
/// </summary>
public interface VelquistServices
{
    void Init();

    /// <summary>The callback receives the JSON text of one event at a time, on any thread.</summary>
    void RegisterCallback(Action<string> onVqEvent);

    void ShowVelquistMenu(int location);

    void HideVelquistMenu();

    void ShowVelquistAccessButton();

    void HideVelquistAccessButton();

    void SetLocale(string? language, string? country, string? variant);

    CrashReporterConfigAnswer GetCrashReporterConfig();

    string GetVqgSdkVersion();

    string GetEngineSdkVersion();

    void OnPushToken(string token);

    void OnMessagingEvent(int eventType, string json);

    void OnDeeplinkReceived(string link, bool processedByGame);

    void SendCLEvent(string typeName, string dataJson);

    /// <summary>Returns null when no user is signed in.</summary>
    PlayerAnswer? GetCurrentPlayer();

    void GetSlotIds(Action<SlotIdsAnswer?> onResult);

    /// <param name="data">Base64-encoded.</param>
    void SaveSlot(string slotId, string? data, Action<CloudSaveAnswer?> onResult);

    void ReadSlot(string slotId, Action<CloudSaveAnswer?> onResult);

    void DeleteSlot(string slotId, Action<CloudSaveAnswer?> onResult);

    void ResolveConflict(string slotId, int resolution, Action<CloudSaveAnswer?> onResult);

    void GetPlayerIdentities(string[] playerIds, Action<PlayerIdentitiesAnswer?> onResult);

    void GetTopEntries(string name, int maxEntries, Action<EntriesAnswer?> onResult);

    void GetMoreEntries(string name, string cursor, int maxEntries, int direction, Action<EntriesAnswer?> onResult);

    void GetEntriesAroundCurrentPlayer(string name, int maxEntries, Action<EntriesAnswer?> onResult);

    void GetCurrentPlayerEntry(string name, Action<EntryAnswer?> onResult);

    void GetLeaderboardInfo(string name, Action<LeaderboardInfoAnswer?> onResult);

    void SubmitStat(string statName, long value);

    void SubmitStatNow(string statName, long value, Action<StatAnswer?> onResult);

    void GetAggregatedStat(string statName, Action<StatAnswer?> onResult);
}
