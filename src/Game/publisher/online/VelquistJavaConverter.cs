/*
 * Converts each raw response in steps: a null response is replaced by a default record whose
 * status is an error, the status decides which values are kept, and a serialized model carries
 * them to the constructor of the public result. Player identities skip the serialized model, and
 * the crash reporter config has no status and must not be null.
 */
using Velquist.SerializableStatModels;
using Serialized = Velquist.SerializableLeaderboardsModels;

namespace Velquist;

/// <summary>Converts the services' responses to result records. A missing response becomes an unknown error.</summary>
public static class VelquistJavaConverter
{
    /// <summary>
    /// Missing strings become empty and missing tests an empty list, so the config has no nulls.
    /// </summary>
    public static SdkApi.CrashReporterConfig ToCrashReporterConfig(CrashReporterConfigAnswer answer) => new(
        answer.projectId ?? "", answer.guid ?? "",
        [.. (answer.abTests ?? []).Select(static test => new SdkApi.CrashReporterConfig.AbInfo(test.TestNumber, test.CellNumber))]);

    public static Stats.AggregatedStatResult ToAggregatedStatResult(StatAnswer? answer)
    {
        answer ??= new StatAnswer();
        // With status Ok, name "wins" and aggregate 12, the result holds AggregatedStat("wins",
        // 12).
        return new Stats.AggregatedStatResult(new SerializedAggregatedStatResult(answer.status, ToAggregatedStat(answer)));
    }

    public static Stats.SubmitStatResult ToSubmitStatResult(StatAnswer? answer)
    {
        answer ??= new StatAnswer();
        // Built whatever the status, so a failed submission can still name its stat. If the name
        // is missing, SubmitStatResult turns it into null.
        var submitted = new SerializedStatItem(answer.statName, answer.submittedStatValue);
        return new Stats.SubmitStatResult(new SerializedSubmitStatResponse(answer.status, submitted, ToAggregatedStat(answer)));
    }

    /// <summary>Players without an id are skipped. For duplicate ids the last one wins.</summary>
    public static GetPlayerIdentitiesResult ToGetPlayerIdentitiesResult(PlayerIdentitiesAnswer? answer)
    {
        answer ??= new PlayerIdentitiesAnswer();
        VqLog.Log($"GetPlayerIdentities {answer.status} {answer.description}");
        // A missing list stays null, which keeps it distinct from a response with no players.
        if (answer.playerIdentities is not { } players)
            return new GetPlayerIdentitiesResult(answer.status, answer.description, identities: null);
        // Ids that differ only in case are different players.
        var identities = new Dictionary<string, PlayerIdentityResult>(players.Count, StringComparer.Ordinal);
        foreach (PlayerAnswer? player in players)
        {
            if (player is not { playerId: { } id })
                continue;
            VqLog.Log($"{player.status} {id} {player.handle}");
            // A player with another status still gets an entry, so the caller can see why that
            // identity is missing.
            PlayerIdentity? identity = player.status == PlayerIdentityStatus.Ok ? new PlayerIdentity(id, player.handle) : null;
            // The indexer overwrites an earlier entry, where Add would throw on a duplicate id.
            identities[id] = new PlayerIdentityResult(player.status, identity);
        }
        return new GetPlayerIdentitiesResult(answer.status, answer.description, identities);
    }

    public static LeaderboardEntriesResult ToLeaderboardEntriesResult(EntriesAnswer? answer)
    {
        answer ??= new EntriesAnswer();
        VqLog.Log($"LeaderboardEntries {answer.status}");
        // On failure the page is null, even if the response has entries.
        if (answer.status != LeaderboardStatus.Ok)
            return new LeaderboardEntriesResult(answer.status, page: null);
        var entries = new List<Serialized.LeaderboardEntry>();
        // The index counts null entries too: for [a, null, b] the log shows 0, 1 and 2, but the
        // page gets two entries.
        foreach ((int index, EntryAnswer? entry) in (answer.entries ?? []).Index())
        {
            VqLog.Log($"[{index}]");
            if (entry is not null)
                entries.Add(ToLeaderboardEntry(entry));
        }
        var page = new Serialized.LeaderboardEntryPage(
            answer.startCursor, answer.endCursor,
            hasMoreBeforeStart: answer.hasMoreBeforeStart, hasMoreAfterEnd: answer.hasMoreAfterEnd, entries);
        return new LeaderboardEntriesResult(new Serialized.LeaderboardEntriesResult(answer.status, page));
    }

    /// <summary>
    /// Ignores the entry's own status, because entries within a page do not set it meaningfully.
    /// </summary>
    public static Serialized.LeaderboardEntry ToLeaderboardEntry(EntryAnswer? answer) => answer is null
        ? new(position: 0, rank: 0, score: 0, playerIdentity: null)
        : new(answer.position, answer.rank, answer.score, new Serialized.LeaderboardPlayerIdentity(answer.playerId, answer.handle));

    public static LeaderboardEntryResult ToLeaderboardEntryResult(EntryAnswer? answer)
    {
        answer ??= new EntryAnswer();
        // Here the entry is the whole response, so its status counts. Without this check a failure
        // would look like an entry with rank 0 and score 0.
        Serialized.LeaderboardEntry? entry = answer.status == LeaderboardStatus.Ok ? ToLeaderboardEntry(answer) : null;
        return new LeaderboardEntryResult(new Serialized.LeaderboardEntryResult(answer.status, entry));
    }

    public static LeaderboardInfoResult ToLeaderboardInfoResult(LeaderboardInfoAnswer? answer)
    {
        answer ??= new LeaderboardInfoAnswer();
        // Null on failure, so that the default count of 0 is not taken for an empty leaderboard.
        Serialized.LeaderboardInfo? info = answer.status == LeaderboardStatus.Ok ? new(answer.count, answer.name) : null;
        return new LeaderboardInfoResult(new Serialized.LeaderboardInfoResult(answer.status, info));
    }

    /// <summary>
    /// On failure the value may be just the default 0, so it is withheld instead of being shown as
    /// a real total.
    /// </summary>
    private static SerializedAggregatedStat? ToAggregatedStat(StatAnswer answer) =>
        answer.status == Stats.StatsStatus.Ok ? new(answer.statName, answer.aggregatedStatValue) : null;
}
