/*
 * Sends leaderboard requests to the services and returns at once with a task for the response.
 * Each method logs its request, creates a callback, hands over its onResult and returns its
 * future. The callback is created per request because its future belongs to that response alone,
 * and before the service call because the answer may come at any time after it.
 */
namespace Velquist;

/// <summary>The leaderboards of the publisher's services.</summary>
public sealed class VelquistAndroidLeaderboard(VelquistServices services) : SdkApi.Leaderboards
{
    /// <summary>
    /// The name and maxEntries are passed on unchecked, so their valid range is up to the services.
    /// </summary>
    public Task<LeaderboardEntriesResult> GetTopEntries(string leaderboardName, int maxEntries)
    {
        VqLog.Log($"GetTopEntries {leaderboardName} {maxEntries}");
        var callback = new VelquistAndroidLeaderboardEntriesCallback();
        services.GetTopEntries(leaderboardName, maxEntries, callback.onResult);
        return callback.future;
    }

    public Task<LeaderboardEntriesResult> GetMoreEntries(string leaderboardName, int maxEntries, string cursor, FetchDirection direction)
    {
        VqLog.Log($"GetMoreEntries {leaderboardName} {maxEntries} {cursor}");
        var callback = new VelquistAndroidLeaderboardEntriesCallback();
        // The service expects the cursor before maxEntries, unlike this method. The last two
        // numbers are both int, so swapping them would still compile.
        services.GetMoreEntries(leaderboardName, cursor, maxEntries, (int)direction, callback.onResult);
        return callback.future;
    }

    public Task<LeaderboardEntriesResult> GetEntriesAroundCurrentPlayer(string leaderboardName, int maxEntries)
    {
        VqLog.Log($"GetEntriesAroundCurrentPlayer {leaderboardName} {maxEntries}");
        var callback = new VelquistAndroidLeaderboardEntriesCallback();
        services.GetEntriesAroundCurrentPlayer(leaderboardName, maxEntries, callback.onResult);
        return callback.future;
    }

    public Task<LeaderboardEntryResult> GetCurrentPlayerEntry(string leaderboardName)
    {
        VqLog.Log($"GetCurrentPlayerEntry {leaderboardName}");
        // A single entry needs its own callback type, as the result holds one entry instead of a
        // page.
        var callback = new VelquistAndroidLeaderboardEntryCallback();
        services.GetCurrentPlayerEntry(leaderboardName, callback.onResult);
        return callback.future;
    }

    public Task<LeaderboardInfoResult> GetLeaderboardInfo(string leaderboardName)
    {
        VqLog.Log($"GetLeaderboardInfo {leaderboardName}");
        var callback = new VelquistAndroidLeaderboardInfoCallback();
        services.GetLeaderboardInfo(leaderboardName, callback.onResult);
        return callback.future;
    }
}
