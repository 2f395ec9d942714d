/*
 * Forwards stat calls to the object that the current SDK implementation returns from GetStats,
 * looked up anew for each call. The result records each have a second constructor that takes the
 * serialized response. It copies the status as it is and turns a stat without a name into null.
 */
using Velquist.SerializableStatModels;

namespace Velquist;

/// <summary>The publisher's stats: values that it aggregates for each player.</summary>
public sealed class Stats
{
    /// <summary>
    /// Values below 2000 have the same meaning as in StatusCode; from ErrorCustomStart (2000) up
    /// they belong to stats alone.
    /// </summary>
    public enum StatsStatus
    {
        /// <summary>
        /// Being zero, this is also the status of a serialized response created without one.
        /// </summary>
        Ok = 0,
        ErrorUnknown = 1000,
        ErrorStatValueNotFound = 1001,
        ErrorNetwork = 1003,
        ErrorPlatformNotInitialized = 1004,
        ErrorUserProfileNotSelected = 1005,
        ErrorInterruptedByProfileSwitch = 1006,
        ErrorInternal = 1009,
        ErrorTimedOut = 1011,
        ErrorUnavailable = 1012,
        ErrorUnknownStat = 2000,
        ErrorArchivedStat = 2001,
    }

    public sealed record StatItem(string name, long value);

    /// <summary>The publisher's aggregate of all submitted values.</summary>
    public sealed record AggregatedStat(string name, long value);

    public sealed record SubmitStatResult(StatsStatus status, StatItem? submittedStat, AggregatedStat? aggregatedStat)
    {
        public SubmitStatResult(SerializedSubmitStatResponse answer) : this(
            answer.status, answer.submittedStat is { name: { Length: > 0 } name } stat ? new StatItem(name, stat.value) : null,
            answer.aggregatedStat.Read())
        { }
    }

    public sealed record AggregatedStatResult(StatsStatus status, AggregatedStat? aggregatedStat)
    {
        public AggregatedStatResult(SerializedAggregatedStatResult answer) : this(answer.status, answer.aggregatedStat.Read()) { }
    }

    /// <summary>
    /// Returns nothing, so a caller that needs the outcome uses SubmitStatNow.
    /// </summary>
    public static void SubmitStat(StatItem statItem) => SdkHolder.vqsdk.GetStats().SubmitStat(statItem);

    public static Task<SubmitStatResult> SubmitStatNow(StatItem statItem) => SdkHolder.vqsdk.GetStats().SubmitStatNow(statItem);

    public static Task<AggregatedStatResult> GetAggregatedStat(string statName) => SdkHolder.vqsdk.GetStats().GetAggregatedStat(statName);
}
