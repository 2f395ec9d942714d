/*
 * Converts deserialized leaderboard answers, in which members may be missing, into the records the
 * game uses. Each result constructor copies the status and sets the payload to null if a required
 * part is missing, so callers must check the payload even when the status is Ok.
 */
using Answer = Velquist.SerializableLeaderboardsModels;

namespace Velquist;

public sealed record LeaderboardEntry(int position, int rank, long score, PlayerIdentity playerIdentity)
{
    /// <summary>
    /// A missing player id becomes an empty string, while an empty handle becomes null.
    /// </summary>
    public LeaderboardEntry(Answer.LeaderboardEntry answer) : this(
        answer.position, answer.rank, answer.score,
        new PlayerIdentity(answer.playerIdentity?.playerId ?? "", answer.playerIdentity?.handle is { Length: > 0 } handle ? handle : null))
    { }
}

public sealed record LeaderboardEntryPage(
    string startCursor, string endCursor, bool hasMoreBeforeStart, bool hasMoreAfterEnd,
    IReadOnlyList<LeaderboardEntry> leaderboardEntries);

/// <param name="page">Null unless the response was complete.</param>
public sealed record LeaderboardEntriesResult(LeaderboardStatus status, LeaderboardEntryPage? page)
{
    /// <summary>
    /// Both cursors and the list are required: a page without an end cursor is dropped, but one
    /// with an empty list is kept.
    /// </summary>
    public LeaderboardEntriesResult(Answer.LeaderboardEntriesResult answer) : this(
        answer.status,
        answer.page is { startCursor: { } start, endCursor: { } end, leaderboardEntries: { } entries } page
            ? new LeaderboardEntryPage(
                start, end, hasMoreBeforeStart: page.hasMoreBeforeStart, hasMoreAfterEnd: page.hasMoreAfterEnd,
                [.. entries.Select(static e => new LeaderboardEntry(e))])
            : null)
    { }
}

public sealed record LeaderboardEntryResult(LeaderboardStatus status, LeaderboardEntry? entry)
{
    /// <summary>
    /// Stricter than the page conversion above: an entry without a player identity is dropped here.
    /// </summary>
    public LeaderboardEntryResult(Answer.LeaderboardEntryResult answer) : this(
        answer.status, answer.entry is { playerIdentity: not null } entry ? new LeaderboardEntry(entry) : null)
    { }
}

/// <param name="count">The number of entries in the leaderboard.</param>
public sealed record LeaderboardInfo(int count, string name);

public sealed record LeaderboardInfoResult(LeaderboardStatus status, LeaderboardInfo? leaderboardInfo)
{
    public LeaderboardInfoResult(Answer.LeaderboardInfoResult answer) : this(
        answer.status, answer.leaderboardInfo is { name: { } name } info ? new LeaderboardInfo(info.count, name) : null)
    { }
}
