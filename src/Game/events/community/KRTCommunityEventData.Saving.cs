/*
 * Stores and restores a community event's progress, and derives from it which popup or playfield
 * message is due. Loading and saving both handle the completed flag first and stop there if
 * ShouldIgnoreEvent says so. The ShouldShow methods only read state, so whoever shows a popup must
 * record that separately, while TakeTierUnlockedMessage marks messages as it answers. The per-tier
 * arrays start empty and get their size in loading, which therefore has to come before any method
 * that indexes them.
 */
using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

// Saving and loading, and which popups are due. Once an event is completed, its progress is no longer saved.
public sealed partial class KRTCommunityEventData
{
    /// <summary>
    /// These strings are the storage keys, so changing one loses the value saved under it. The key
    /// "HasShownVariantPopup" holds the selected variant as a string, not a flag.
    /// </summary>
    private const string EVENT_HAS_COMPLETED = "HasCompletedEvent", EVENT_VARIANT_SELECTED = "HasShownVariantPopup",
        EVENT_PLAYER_WINS = "PlayerWins",
        EVENT_HELPER_PERCENTAGE_MAX = "MaxHelperPercentage", EVENT_HAS_SHOW_EVENT_START_POPUP = "HasShownEventStartPopup",
        EVENT_HAS_SHOWN_EVENT_END_POPUP = "HasShownEventEndPopup", EVENT_HAS_SHOWN_STARTING_SOON = "HasShownStartingSoon",
        EVENT_HAS_SHOWN_UNLOCKED_TIER_ARRAY = "HasShownUnlockedTier-Array",
        EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_INTRO = "HasShownPlayfieldMessage-Intro",
        EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_TIER_UNLOCKED_ARRAY = "HasShownPlayfieldMessage-TierUnlockedArray",
        EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_EXPIRING = "HasShownPlayfieldMessage-Expiring";

    // One flag per tier. A skipped message counts as shown.
    private bool[] hasShownUnlockedPopupForTier = [], hasShownPlayfieldMessage_TierUnlocked = [];

    public bool hasShownEventStartPopup { get; set; }

    public bool hasShownEventEndPopup { get; set; }

    public bool hasShownEventStartingSoonPopup { get; set; }

    public bool hasShownPlayfieldMessage_Intro { get; set; }

    public bool hasShownPlayfieldMessage_Expiring { get; set; }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        hasCompletedEvent = reader.GetBool(EVENT_HAS_COMPLETED, defaultValue: false);
        // Runs after the completed flag is restored, so the status update and the
        // ShouldIgnoreEvent check both see the loaded value.
        SetTimedEventStatus();
        if (ShouldIgnoreEvent())
            return;
        LoadDataRelevantToNonCompletedEvents(reader);
        serverData.LoadEventData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetBool(EVENT_HAS_COMPLETED, hasCompletedEvent);
        if (ShouldIgnoreEvent())
            return;
        SaveDataRelevantToNonCompletedEvents(writer);
        serverData.SaveEventData(writer);
    }

    public bool ShouldShowStartingSoonPopup() =>
        !hasShownEventStartingSoonPopup && currentEventStatus == KRTTimedEventStatus.BeforePlayable;

    /// <summary>
    /// The "or" belongs to the pattern, so the missing variant is required in both statuses, not
    /// just in BeforePlayable.
    /// </summary>
    public bool ShouldShowChoicePopup() =>
        variantSelected.Length == 0 && currentEventStatus is KRTTimedEventStatus.BeforePlayable or KRTTimedEventStatus.Playable;

    public bool ShouldShowStartPopup() => !hasShownEventStartPopup && currentEventStatus == KRTTimedEventStatus.Playable;

    /// <summary>
    /// Due once the event is past Playable, or earlier if all tiers are done: with 5 tiers, the
    /// fifth completion is enough. The &gt; comparison relies on the order of the
    /// KRTTimedEventStatus values.
    /// </summary>
    public bool ShouldShowEndPopup() => hasParticipatedInEvent && !hasShownEventEndPopup &&
        (currentEventStatus > KRTTimedEventStatus.Playable || GetNumberOfTiersCompleted() == Tiers.Count);

    /// <summary>
    /// With flags [true, false, false] and two tiers completed, the search covers the first two
    /// entries and finds tier 1. With one tier completed it finds none and gives -1.
    /// </summary>
    public bool ShouldShowUnlockedPopup() => GetTierForNextUnlockPopup() >= 0;

    /// <summary>The first completed tier whose unlock popup has not been shown, or -1.</summary>
    public int GetTierForNextUnlockPopup() =>
        Array.FindIndex(hasShownUnlockedPopupForTier, 0, GetNumberOfTiersCompleted(), static shown => !shown);

    /// <summary>
    /// Expects a tier found by GetTierForNextUnlockPopup; -1 would throw. Once it is marked, the
    /// next search moves on to the following tier.
    /// </summary>
    public void MarkUnlockedPopupShown(int tier) => hasShownUnlockedPopupForTier[tier] = true;

    /// <summary>
    /// Marks the playfield messages of all completed tiers as shown. Returns whether the last tier's had not been shown yet.
    /// </summary>
    public bool TakeTierUnlockedMessage(out int lastCompletedTier)
    {
        int completed = GetNumberOfTiersCompleted();
        lastCompletedTier = completed - 1;
        // Read before the fill below, which would otherwise make each message look shown. With no
        // completed tier the index is -1, and the first condition keeps it from being used.
        bool isNew = completed > 0 && !hasShownPlayfieldMessage_TierUnlocked[lastCompletedTier];
        // Earlier tiers are marked too, so going from one to three completed tiers yields only the
        // message for the third.
        Array.Fill(hasShownPlayfieldMessage_TierUnlocked, true, 0, completed);
        return isNew;
    }

    /// <summary>A player who joins late gets no popups or messages for the tiers completed earlier.</summary>
    public void MarkCompletedTiersAsShown()
    {
        // Called only for its marking; the answer is of no use here.
        TakeTierUnlockedMessage(out _);
        Array.Fill(hasShownUnlockedPopupForTier, true, 0, GetNumberOfTiersCompleted());
    }

    private void LoadDataRelevantToNonCompletedEvents(KRTIStorageReader reader)
    {
        hasShownEventStartPopup = reader.GetBool(EVENT_HAS_SHOW_EVENT_START_POPUP, defaultValue: false);
        hasShownEventEndPopup = reader.GetBool(EVENT_HAS_SHOWN_EVENT_END_POPUP, defaultValue: false);
        variantSelected = reader.GetString(EVENT_VARIANT_SELECTED, "");
        playerWins = reader.GetInt(EVENT_PLAYER_WINS, 0);
        maxHelperPercentage = reader.GetFloat(EVENT_HELPER_PERCENTAGE_MAX, 0);
        hasShownEventStartingSoonPopup = reader.GetBool(EVENT_HAS_SHOWN_STARTING_SOON, defaultValue: false);
        // The array returned has at least Tiers.Count entries, so each tier index is valid even
        // when nothing usable was stored.
        hasShownUnlockedPopupForTier = LoadTierBoolArrayForKey(reader, EVENT_HAS_SHOWN_UNLOCKED_TIER_ARRAY);
        hasShownPlayfieldMessage_Intro = reader.GetBool(EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_INTRO, defaultValue: false);
        hasShownPlayfieldMessage_TierUnlocked = LoadTierBoolArrayForKey(reader, EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_TIER_UNLOCKED_ARRAY);
        hasShownPlayfieldMessage_Expiring = reader.GetBool(EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_EXPIRING, defaultValue: false);
    }

    private void SaveDataRelevantToNonCompletedEvents(KRTIStorageWriter writer)
    {
        // Each key written here is read back in LoadDataRelevantToNonCompletedEvents, so a new
        // field has to be added to both methods.
        writer.SetBool(EVENT_HAS_SHOW_EVENT_START_POPUP, hasShownEventStartPopup);
        writer.SetBool(EVENT_HAS_SHOWN_EVENT_END_POPUP, hasShownEventEndPopup);
        writer.SetString(EVENT_VARIANT_SELECTED, variantSelected);
        writer.SetInt(EVENT_PLAYER_WINS, playerWins);
        writer.SetFloat(EVENT_HELPER_PERCENTAGE_MAX, maxHelperPercentage);
        writer.SetBool(EVENT_HAS_SHOWN_STARTING_SOON, hasShownEventStartingSoonPopup);
        writer.SetString(EVENT_HAS_SHOWN_UNLOCKED_TIER_ARRAY, KRTUtil.SerializeBoolArrayToString(hasShownUnlockedPopupForTier));
        writer.SetBool(EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_INTRO, hasShownPlayfieldMessage_Intro);
        writer.SetString(
            EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_TIER_UNLOCKED_ARRAY,
            KRTUtil.SerializeBoolArrayToString(hasShownPlayfieldMessage_TierUnlocked));
        writer.SetBool(EVENT_HAS_SHOWN_PLAYFIELD_MESSAGE_EXPIRING, hasShownPlayfieldMessage_Expiring);
    }

    // An updated definition may have more tiers than the saved array.
    private bool[] LoadTierBoolArrayForKey(KRTIStorageReader reader, string key) =>
        KRTUtil.DeserializeStringToBoolArray(reader.GetString(key, "")) is var stored && stored.Length >= Tiers.Count
            ? stored
            : new bool[Tiers.Count];
}
