/*
 * Mirrors the nested JSON of a server answer, with separate records for content and error
 * responses because their payloads differ in kind.
 */
namespace KRT.TimedEvents.CommunityEvents;

// The server's JSON response. The member names match its keys.

public sealed record ServerResponseContent(bool success, ServerResponsePayload? payload)
{
    public const int NO_VALUE = -1;

    /// <summary>
    /// Matches on stat_id, not id. A null at any level or a missing stat gives NO_VALUE instead of
    /// an exception.
    /// </summary>
    public int GetStatValue(int statId) => payload?.event_obj?.stats?.Find(stat => stat?.stat_id == statId)?.value ?? NO_VALUE;
}

public sealed record ServerResponsePayload(ServerResponseEvent? event_obj, int game_id, int event_id, string? platform);

public sealed record ServerResponseEvent(
    string? id, string? platform, string? description, string? start_date, string? end_date, string? created_date,
    List<ServerResponseStat?>? stats);

public sealed record ServerResponseStat(int id, int stat_id, int value);

public sealed record ServerResponseError(bool success, string? payload);
