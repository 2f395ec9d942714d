/*
 * Turns raw cloud save responses into result records. For a single slot, the shared base class
 * replaces a missing response, decodes both copies and logs their lengths, then calls
 * OnDecodedResult, where each subclass builds its own result. The slot id callback bypasses that
 * base, because its response holds a list of ids and no data.
 */
using static Velquist.VelquistCloudSave;

namespace Velquist;

/// <summary>
/// The callback that decodes the response for one cloud save slot. The data is the player's, so only its length is logged.
/// </summary>
internal abstract class VelquistAndroidCloudSaveCallback<TResult> : VelquistRequestCallback<CloudSaveAnswer, TResult>
{
    /// <summary>
    /// Sealed so that subclasses cannot skip the decoding or the logging. A null response becomes
    /// ErrorUnknown without data.
    /// </summary>
    protected sealed override TResult ToResult(CloudSaveAnswer? answer)
    {
        answer ??= new CloudSaveAnswer();
        byte[]? data = Decode(answer.data), remoteData = Decode(answer.remoteData);
        VqLog.Log($"CloudSave onResult {answer.status}, data: {VqLog.LengthOf(data)}, remote data: {VqLog.LengthOf(remoteData)}");
        return OnDecodedResult(answer.status, data, remoteData);
    }

    protected abstract TResult OnDecodedResult(CloudSaveStatus status, byte[]? data, byte[]? remoteData);

    /// <summary>
    /// Remote data reaches the caller only through a conflict; with any other status it is dropped.
    /// </summary>
    protected static ConflictResolution? ConflictOf(CloudSaveStatus status, byte[]? data, byte[]? remoteData) =>
        status == CloudSaveStatus.SlotConflict ? new ConflictResolution(new SlotInfo(data), new SlotInfo(remoteData)) : null;

    /// <summary>
    /// Null stays null, which keeps missing data distinct from zero bytes. "AQI=" gives the bytes 1
    /// and 2, and malformed text throws a FormatException.
    /// </summary>
    private static byte[]? Decode(string? text) => text is null ? null : Convert.FromBase64String(text);
}

internal sealed class VelquistAndroidSaveSlotCallback : VelquistAndroidCloudSaveCallback<SaveSlotResult>
{
    protected override SaveSlotResult OnDecodedResult(CloudSaveStatus status, byte[]? data, byte[]? remoteData) =>
        new(status, ConflictOf(status, data, remoteData));
}

internal sealed class VelquistAndroidReadSlotCallback : VelquistAndroidCloudSaveCallback<ReadSlotResult>
{
    /// <summary>
    /// The SlotInfo is created even on failure, so callers check the status and data, not slotInfo,
    /// for null.
    /// </summary>
    protected override ReadSlotResult OnDecodedResult(CloudSaveStatus status, byte[]? data, byte[]? remoteData) =>
        new(status, new SlotInfo(data), ConflictOf(status, data, remoteData));
}

internal sealed class VelquistAndroidDeleteSlotCallback : VelquistAndroidCloudSaveCallback<DeleteSlotResult>
{
    protected override DeleteSlotResult OnDecodedResult(CloudSaveStatus status, byte[]? data, byte[]? remoteData) =>
        new(status, ConflictOf(status, data, remoteData));
}

internal sealed class VelquistAndroidResolveConflictCallback : VelquistAndroidCloudSaveCallback<ResolveConflictResult>
{
    protected override ResolveConflictResult OnDecodedResult(CloudSaveStatus status, byte[]? data, byte[]? remoteData) => new(status);
}

internal sealed class VelquistAndroidGetSlotIdsCallback : VelquistRequestCallback<SlotIdsAnswer, GetSlotIdsResult>
{
    protected override GetSlotIdsResult ToResult(SlotIdsAnswer? answer)
    {
        answer ??= new SlotIdsAnswer();
        // A missing list becomes an empty array, so slotIds is not null here.
        string[] slotIds = [.. answer.slotIds ?? []];
        VqLog.Log($"GetSlotIds onResult {(int)answer.status} {string.Concat(slotIds.Select(static id => id + ", "))}");
        return new GetSlotIdsResult(answer.status, slotIds);
    }
}
