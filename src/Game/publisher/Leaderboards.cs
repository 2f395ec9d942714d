/*
 * Forwards each leaderboard request to the SDK implementation in use and returns its task
 * unchanged.
 */
namespace Velquist;

/// <summary>The publisher's leaderboards.</summary>
public static class Leaderboards
{
    public static Task<LeaderboardEntriesResult> GetTopEntries(string leaderboardName, int maxEntries) =>
        Api.GetTopEntries(leaderboardName, maxEntries);

    /// <param name="cursor">The start or end cursor of the page to continue from.</param>
    public static Task<LeaderboardEntriesResult> GetMoreEntries(
        string leaderboardName, int maxEntries, string cursor, FetchDirection direction) =>
        Api.GetMoreEntries(leaderboardName, maxEntries, cursor, direction);

    public static Task<LeaderboardEntriesResult> GetEntriesAroundCurrentPlayer(string leaderboardName, int maxEntries) =>
        Api.GetEntriesAroundCurrentPlayer(leaderboardName, maxEntries);

    public static Task<LeaderboardEntryResult> GetCurrentPlayerEntry(string leaderboardName) => Api.GetCurrentPlayerEntry(leaderboardName);

    public static Task<LeaderboardInfoResult> GetLeaderboardInfo(string leaderboardName) => Api.GetLeaderboardInfo(leaderboardName);

    /// <summary>
    /// Looked up on every call. The first use can create the implementation, after which
    /// SdkProvider.RegisterServices throws, so any services must be registered before a leaderboard
    /// is requested.
    /// </summary>
    private static SdkApi.Leaderboards Api => SdkHolder.vqsdk.GetLeaderboards();
}
