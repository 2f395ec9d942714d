/*
 * Plays the part of the publisher's services and its crash reporter for tests, with cloud slots
 * kept in a dictionary. Requests that take a callback go through Answer, which chooses between the
 * given answer and Forced, and then through OnForeignThread, which runs the callback on a new
 * thread and waits for it. Events sent by a test and crash reports take the same way. Calls
 * records set-up calls and breadcrumbs in order, so tests can check the sequence.
 */
using Velquist;
using static Velquist.VelquistCloudSave;

namespace Wendrel.Tests;

/// <summary>Services and crash reporter in memory. They answer on threads that know nothing of the program, as a library's would.</summary>
internal sealed class MemoryServices : VelquistServices, VelquistCrashReporter, VelquistCrashReporter.Report
{
    private readonly Dictionary<string, string?> _slots = [];
    private readonly List<string> _metadata = [];
    /// <summary>
    /// Set by RegisterCallback; Send must not be used before that.
    /// </summary>
    private Action<string> _onEvent = null!;
    /// <summary>
    /// Set by Start, which must come before Notify.
    /// </summary>
    private Action<VelquistCrashReporter.Report> _beforeSending = null!;

    public List<string> Calls { get; } = [];

    public string User { get; set; } = "ben";

    /// <summary>Takes the place of the answers; a request that expects another type gets none.</summary>
    public object? Forced { get; set; }

    /// <summary>
    /// Holds the metadata of the latest report only, as tab.key=value in the order in which it was
    /// added.
    /// </summary>
    public string LastReport => string.Join(' ', _metadata);

    public void Send(string message) => OnForeignThread(() => _onEvent(message));

    public void Init() => Calls.Add("init");

    public void RegisterCallback(Action<string> onVqEvent)
    {
        Calls.Add("register");
        _onEvent = onVqEvent;
    }

    public void ShowVelquistMenu(int location) { }

    public void HideVelquistMenu() { }

    public void ShowVelquistAccessButton() { }

    public void HideVelquistAccessButton() { }

    public void SetLocale(string? language, string? country, string? variant) => Calls.Add($"{language} {country} {variant ?? "null"}");

    public CrashReporterConfigAnswer GetCrashReporterConfig() => new("secret-" + User, User, [("t2", "c"), ("t1", "d")]);

    public string GetVqgSdkVersion() => "1.0";

    public string GetEngineSdkVersion() => "2.0";

    public void OnPushToken(string token) { }

    public void OnMessagingEvent(int eventType, string json) { }

    public void OnDeeplinkReceived(string link, bool processedByGame) { }

    public void SendCLEvent(string typeName, string dataJson) { }

    /// <summary>
    /// Answers directly on the caller's thread, and with null unless Forced holds a PlayerAnswer.
    /// </summary>
    public PlayerAnswer? GetCurrentPlayer() => Forced as PlayerAnswer;

    public void GetSlotIds(Action<SlotIdsAnswer?> onResult) => Answer(onResult, new(CloudSaveStatus.Ok, [.. _slots.Keys]));

    /// <summary>
    /// The data is stored even when Forced replaces the answer, so a test can let a save seem to
    /// fail and still find the slot filled.
    /// </summary>
    public void SaveSlot(string slotId, string? data, Action<CloudSaveAnswer?> onResult)
    {
        _slots[slotId] = data;
        Answer(onResult, new(CloudSaveStatus.Ok));
    }

    /// <summary>
    /// A slot that was never saved is answered with Ok and null data, not with an error status.
    /// </summary>
    public void ReadSlot(string slotId, Action<CloudSaveAnswer?> onResult) =>
        Answer(onResult, new(CloudSaveStatus.Ok, _slots.GetValueOrDefault(slotId)));

    public void DeleteSlot(string slotId, Action<CloudSaveAnswer?> onResult) => Answer(onResult);

    public void ResolveConflict(string slotId, int resolution, Action<CloudSaveAnswer?> onResult) => Answer(onResult);

    public void GetPlayerIdentities(string[] playerIds, Action<PlayerIdentitiesAnswer?> onResult) => Answer(onResult);

    public void GetTopEntries(string name, int maxEntries, Action<EntriesAnswer?> onResult) => Answer(onResult);

    public void GetMoreEntries(string name, string cursor, int maxEntries, int direction, Action<EntriesAnswer?> onResult) =>
        Answer(onResult);

    public void GetEntriesAroundCurrentPlayer(string name, int maxEntries, Action<EntriesAnswer?> onResult) => Answer(onResult);

    public void GetCurrentPlayerEntry(string name, Action<EntryAnswer?> onResult) => Answer(onResult);

    public void GetLeaderboardInfo(string name, Action<LeaderboardInfoAnswer?> onResult) => Answer(onResult);

    public void SubmitStat(string statName, long value) { }

    public void SubmitStatNow(string statName, long value, Action<StatAnswer?> onResult) => Answer(onResult);

    public void GetAggregatedStat(string statName, Action<StatAnswer?> onResult) => Answer(onResult);

    public void Start(string projectKey, int maxBreadcrumbs, bool capturesLogMessages, Action<VelquistCrashReporter.Report> beforeSending)
    {
        Calls.Add($"start {projectKey} {maxBreadcrumbs} {capturesLogMessages}");
        _beforeSending = beforeSending;
    }

    /// <summary>
    /// Empties the metadata and passes this object as the report, so that the program's handler
    /// fills it through AddMetadata. The exception itself is not looked at.
    /// </summary>
    public void Notify(Exception exception)
    {
        _metadata.Clear();
        OnForeignThread(() => _beforeSending(this));
    }

    public void LeaveBreadcrumb(string text) => Calls.Add(text);

    public void AddMetadata(string tab, string key, string value) => _metadata.Add($"{tab}.{key}={value}");

    /// <summary>
    /// Without Forced the caller gets own, which is null for requests that have no answer here.
    /// With Forced the cast decides: a CloudSaveAnswer reaches SaveSlot's callback, while
    /// GetSlotIds gets null.
    /// </summary>
    private void Answer<T>(Action<T?> onResult, T? own = null) where T : class =>
        OnForeignThread(() => onResult(Forced is null ? own : Forced as T));

    /// <summary>
    /// UnsafeStart does not pass on the caller's execution context, so async-local values are
    /// missing in the callback. Join makes the call synchronous: the callback has finished when the
    /// request returns. A callback that waits for the calling thread would therefore hang, and an
    /// exception in it is not passed to the caller.
    /// </summary>
    private static void OnForeignThread(ThreadStart action)
    {
        var thread = new Thread(action);
        thread.UnsafeStart();
        thread.Join();
    }
}
