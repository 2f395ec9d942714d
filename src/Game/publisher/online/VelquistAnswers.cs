using static Velquist.Stats;
using static Velquist.VelquistCloudSave;

namespace Velquist;

// The raw responses of the services. Any member may be missing; a missing status means failure.

public sealed record CrashReporterConfigAnswer(
    string? projectId = null, string? guid = null, IReadOnlyList<(string TestNumber, string CellNumber)>? abTests = null)
{
    /// <summary>Omits the project key, which is a secret.</summary>
    public override string ToString() => $"{nameof(CrashReporterConfigAnswer)} {guid}";
}

/// <param name="data">Base64-encoded, as is the remote data.</param>
public sealed record CloudSaveAnswer(CloudSaveStatus status = CloudSaveStatus.ErrorUnknown, string? data = null, string? remoteData = null);

public sealed record SlotIdsAnswer(CloudSaveStatus status = CloudSaveStatus.ErrorUnknown, IReadOnlyList<string>? slotIds = null);

public sealed record PlayerAnswer(
    PlayerIdentityStatus status = PlayerIdentityStatus.Unavailable, string? playerId = null, string? handle = null);

public sealed record PlayerIdentitiesAnswer(
    RequestStatus status = RequestStatus.ErrorUnknown, string? description = null, IReadOnlyList<PlayerAnswer?>? playerIdentities = null);

/// <param name="status">Only meaningful when the entry is the whole response.</param>
public sealed record EntryAnswer(
    LeaderboardStatus status = LeaderboardStatus.ErrorUnknown, int position = 0, int rank = 0, long score = 0, string? playerId = null,
    string? handle = null);

public sealed record EntriesAnswer(
    LeaderboardStatus status = LeaderboardStatus.ErrorUnknown, string? startCursor = null, string? endCursor = null,
    bool hasMoreBeforeStart = false, bool hasMoreAfterEnd = false, IReadOnlyList<EntryAnswer?>? entries = null);

public sealed record LeaderboardInfoAnswer(LeaderboardStatus status = LeaderboardStatus.ErrorUnknown, int count = 0, string? name = null);

public sealed record StatAnswer(
    StatsStatus status = StatsStatus.ErrorUnknown, string? statName = null, long submittedStatValue = 0, long aggregatedStatValue = 0);
