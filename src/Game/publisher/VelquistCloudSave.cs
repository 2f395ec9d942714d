/*
 * Forwards cloud save calls to the SDK implementation that SdkProvider returns at that moment.
 * Each result carries a status, which decides how to read the rest. When saving, reading or
 * deleting ends in SlotConflict, the caller picks a copy and passes the choice to ResolveConflict
 * with the same slot id.
 */
namespace Velquist;

/// <summary>The publisher's cloud saves, which follow the player to other devices.</summary>
public static class VelquistCloudSave
{
    /// <summary>
    /// The numbers from 1000 match StatusCode, while SlotConflict has no counterpart there.
    /// </summary>
    public enum CloudSaveStatus
    {
        Ok = 0,

        /// <summary>The slot has changed on another device: the local or the remote copy must be chosen.</summary>
        SlotConflict = 1,

        ErrorUnknown = 1000,
        ErrorUnknownSlotId = 1001,
        ErrorSlotLimitExceeded = 1002,
        ErrorNetwork = 1003,
        ErrorPlatformNotInitialized = 1004,
        ErrorUserProfileNotSelected = 1005,
        ErrorInterruptedByProfileSwitch = 1006,
        ErrorSizeLimitExceeded = 1007,
        ErrorIO = 1008,
        ErrorInternal = 1009,
        ErrorValidation = 1010,
    }

    public enum CloudSaveResolution { KeepLocal = 0, KeepRemote = 1 }

    /// <summary>
    /// Record equality compares the arrays by reference, so two slots with equal bytes can still be
    /// unequal.
    /// </summary>
    public sealed record SlotInfo(byte[]? data)
    {
        /// <summary>
        /// Returns the record's own array, so changes to it are visible through data.
        /// </summary>
        public byte[]? GetDataBytes() => data;
    }

    public sealed record ConflictResolution(SlotInfo local, SlotInfo remote);

    /// <summary>
    /// The list can be null even with status Ok, as in the offline implementation.
    /// </summary>
    public sealed record GetSlotIdsResult(CloudSaveStatus status, IReadOnlyList<string>? slotIds);

    // On a conflict, these results carry both copies of the slot.

    public sealed record SaveSlotResult(CloudSaveStatus status, ConflictResolution? conflictResolution = null);

    /// <summary>
    /// On a conflict, the online callback puts the same bytes in slotInfo as in the local copy.
    /// </summary>
    public sealed record ReadSlotResult(CloudSaveStatus status, SlotInfo? slotInfo, ConflictResolution? conflictResolution = null);

    public sealed record DeleteSlotResult(CloudSaveStatus status, ConflictResolution? conflictResolution = null);

    public sealed record ResolveConflictResult(CloudSaveStatus status);

    public static Task<GetSlotIdsResult> GetSlotIds() => SdkProvider.GetSdk().GetSlotIds();

    public static Task<SaveSlotResult> SaveSlot(string slotId, SlotInfo slotInfo) => SdkProvider.GetSdk().SaveSlot(slotId, slotInfo);

    public static Task<ReadSlotResult> ReadSlot(string slotId) => SdkProvider.GetSdk().ReadSlot(slotId);

    public static Task<DeleteSlotResult> DeleteSlot(string slotId) => SdkProvider.GetSdk().DeleteSlot(slotId);

    public static Task<ResolveConflictResult> ResolveConflict(string slotId, CloudSaveResolution resolution) =>
        SdkProvider.GetSdk().ResolveConflict(slotId, resolution);
}
