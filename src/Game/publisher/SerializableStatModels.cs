/*
 * Nullable intermediate forms of stat responses, which the result records in Stats convert to
 * their public counterparts.
 */
namespace Velquist.SerializableStatModels;

// The responses as deserialized: missing members take their default values.

public sealed record SerializedStatItem(string? name = null, long value = 0);

public sealed record SerializedAggregatedStat(string? name = null, long value = 0);

public sealed record SerializedSubmitStatResponse(
    Stats.StatsStatus status = default, SerializedStatItem? submittedStat = null, SerializedAggregatedStat? aggregatedStat = null);

public sealed record SerializedAggregatedStatResult(Stats.StatsStatus status = default, SerializedAggregatedStat? aggregatedStat = null);

internal static class SerializedStats
{
    /// <summary>
    /// A null stat, a null name and an empty name each give null, so callers see no aggregate
    /// instead of a nameless one.
    /// </summary>
    public static Stats.AggregatedStat? Read(this SerializedAggregatedStat? stat) =>
        stat is { name: { Length: > 0 } name } ? new Stats.AggregatedStat(name, stat.value) : null;
}
