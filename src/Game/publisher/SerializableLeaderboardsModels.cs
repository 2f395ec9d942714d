/*
 * Holds leaderboard answers in a loose form, with nullable references, until the constructors of
 * the result records in Velquist check them and build the stricter form.
 */
namespace Velquist.SerializableLeaderboardsModels;

// The responses as deserialized: any member may be missing.

public sealed record LeaderboardPlayerIdentity(string? playerId, string? handle);

public sealed record LeaderboardEntry(int position, int rank, long score, LeaderboardPlayerIdentity? playerIdentity);

/// <summary>
/// If either cursor or the list is null, the conversion drops the whole page.
/// </summary>
public sealed record LeaderboardEntryPage(
    string? startCursor, string? endCursor, bool hasMoreBeforeStart, bool hasMoreAfterEnd,
    IReadOnlyList<LeaderboardEntry>? leaderboardEntries);

public sealed record LeaderboardEntriesResult(LeaderboardStatus status, LeaderboardEntryPage? page);

public sealed record LeaderboardEntryResult(LeaderboardStatus status, LeaderboardEntry? entry);

public sealed record LeaderboardInfo(int count, string? name);

public sealed record LeaderboardInfoResult(LeaderboardStatus status, LeaderboardInfo? leaderboardInfo);

public sealed record PageInfo(bool hasNextPage, bool hasPrevPage, string? startCursor, string? endCursor);
