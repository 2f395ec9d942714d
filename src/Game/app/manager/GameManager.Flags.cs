/*
 * Keeps the small values that belong to the game manager itself: which prompts were shown, the
 * chosen avatar and which one-time jobs are done. SaveFlags and LoadFlags are registered as a pair
 * in AddSaveParts, so they run with the other save parts. The field values set here and in
 * OnFreshInstall hold until a load replaces them.
 */
using KRT.Common;

namespace Wendrel;

// The game manager's own saved flags.
public sealed partial class GameManager
{
    /// <summary>
    /// These strings are the keys in the player's save. Changing one makes LoadFlags miss the
    /// stored value and fall back to its default, so a prompt could appear again or a one-time job
    /// could run twice.
    /// </summary>
    private const string LAST_NEW_FEATURES = "LastShownNewFeaturesPromptDate", MULTIPLAYER_POPUP = "ShowedMultiplayerFeaturePopup";
    private const string ZUVO_POPUP = "ZUVO_CardFacePopupSeen", LARGE_RANK_PROMPT = "SHOULD_SHOW_LARGE_RANK_CARD_FACE_NEW_FEATURE_PROMPT";
    private const string AVATAR_ID = "AvatarID", FIXED_MIGRATION = "fixedMigrationIssues";
    private const string WINNING_DEALS_MIGRATION = "handledWinningDealsSettingMigration";
    private const string CARD_SPOT_MIGRATION = "handledCardSpotSettingMigration", CUMULATIVE_REPORTED = "reportedNativeCumulativeScore";
    private const string CHANNELS_DELETED = "hasDeletedAndroidNotificationChannels";

    private string lastShownNewFeaturesPopup = "0.0.0";
    private bool showedMultiplayerFeaturePopup, hasSeenZuvoCardPopup, shouldShowLargeRankCardFaceNewFeaturePrompt = true;

    // Flags of earlier versions, loaded and saved unchanged.
    private bool fixedMigrationIssues, handledWinningDealsSettingMigration, handledCardSpotSettingMigration;
    private bool hasReportedNativeCumulativeScore;
    private bool hasDeletedAndroidNotificationChannels;

    /// <summary>The chosen avatar, or -1.</summary>
    public int avatarID { get; private set; } = -1;

    public bool IsMultiplayerAvatarSet => avatarID != -1;

    public override int GetAvatarOffsetIndex() => avatarID;

    /// <summary>Called when the player has found the large-rank card face without the prompt.</summary>
    public void PreventLargeRankCardFaceNewFeaturePrompt() => shouldShowLargeRankCardFaceNewFeaturePrompt = false;

    /// <summary>
    /// A new player has the card face prompt marked as seen. LoadFlags passes the field's current
    /// value as the default, so this mark survives a later load that finds no stored key.
    /// </summary>
    protected override void OnFreshInstall()
    {
        base.OnFreshInstall();
        hasSeenZuvoCardPopup = true;
    }

    private void DeleteNotificationChannelsOnce()
    {
        if (hasDeletedAndroidNotificationChannels)
            return;
        WendrelNotificationManager.gameInstance.DeleteNativeNotificationChannels();
        // Set only after the call returns, so if the deletion throws, the flag stays false and a
        // later start tries again.
        hasDeletedAndroidNotificationChannels = true;
    }

    /// <summary>
    /// Each key written here needs a matching read in LoadFlags, with the same type; otherwise the
    /// value is lost at the next start.
    /// </summary>
    private void SaveFlags(KRTIStorageWriter writer)
    {
        writer.SetString(LAST_NEW_FEATURES, lastShownNewFeaturesPopup);
        writer.SetBool(MULTIPLAYER_POPUP, showedMultiplayerFeaturePopup);
        writer.SetBool(ZUVO_POPUP, hasSeenZuvoCardPopup);
        writer.SetBool(LARGE_RANK_PROMPT, shouldShowLargeRankCardFaceNewFeaturePrompt);
        writer.SetInt(AVATAR_ID, avatarID);
        writer.SetBool(FIXED_MIGRATION, fixedMigrationIssues);
        writer.SetBool(WINNING_DEALS_MIGRATION, handledWinningDealsSettingMigration);
        writer.SetBool(CARD_SPOT_MIGRATION, handledCardSpotSettingMigration);
        writer.SetBool(CUMULATIVE_REPORTED, hasReportedNativeCumulativeScore);
        writer.SetBool(CHANNELS_DELETED, hasDeletedAndroidNotificationChannels);
    }

    private void LoadFlags(KRTIStorageReader reader)
    {
        lastShownNewFeaturesPopup = reader.GetString(LAST_NEW_FEATURES, "0.0.0");
        showedMultiplayerFeaturePopup = reader.GetBool(MULTIPLAYER_POPUP, defaultValue: false);
        // The default is the current field, not a constant, to keep what OnFreshInstall set.
        hasSeenZuvoCardPopup = reader.GetBool(ZUVO_POPUP, hasSeenZuvoCardPopup);
        shouldShowLargeRankCardFaceNewFeaturePrompt = reader.GetBool(LARGE_RANK_PROMPT, defaultValue: true);
        // A save without an avatar gives -1, which IsMultiplayerAvatarSet reads as not chosen; 0
        // counts as a chosen avatar.
        avatarID = reader.GetInt(AVATAR_ID, -1);
        hasReportedNativeCumulativeScore = reader.GetBool(CUMULATIVE_REPORTED, defaultValue: false);
        fixedMigrationIssues = reader.GetBool(FIXED_MIGRATION, defaultValue: false);
        handledWinningDealsSettingMigration = reader.GetBool(WINNING_DEALS_MIGRATION, defaultValue: false);
        handledCardSpotSettingMigration = reader.GetBool(CARD_SPOT_MIGRATION, defaultValue: false);
        hasDeletedAndroidNotificationChannels = reader.GetBool(CHANNELS_DELETED, defaultValue: false);
    }
}
