/*
 * Writes and reads the manager's state as keyed values, along with the parts that save themselves
 * under a prefix. Values are found by key, so the two orders may differ: saving writes the parts
 * first, and loading reads them last. A key missing from the save yields the default given in
 * LoadMyData. A new saved field needs a key and a line in both methods.
 */
namespace KRT.Common;

public abstract partial class KRTDailyChallengesManager
{
    /// <summary>
    /// Renaming a key makes existing saves lose that value, because the reader then falls back to
    /// the default.
    /// </summary>
    private const string HAS_VIEWED_MENU_KEY = "HasViewedDailyChallengeMenu", MENU_LAST_SHOWN_KEY = "DailyChallengeMenuLastShown",
        CURRENT_DEAL_IS_REPLAY_KEY = "DailyChallengeCurrentDealIsReplay", FAILED_HINTS_KEY = "DailyChallengeNumConsecutiveFailedHints",
        HAS_SHOWN_STUCK_PROMPT_KEY = "DailyChallengeHasShownStuckPromptThisDeal", FIRST_TROPHY_KEY = "DailyChallengeHasViewedFirstTrophy",
        NON_JEWELED_PROMPT_KEY = "DailyChallengeNeedToSeeNonJeweledPrompt", PERFECT_PROMPT_KEY = "DailyChallengeNeedToSeePerfectPrompt",
        LAST_DEALT_KEY = "DailyChallengeLastDealtAtTime", BADGE_REMOVED_KEY = "DailyChallengeBadgeRemovedCount",
        NOTIFICATIONS_ENABLED_KEY = "DailyChallengeNotificationsEnabled", NOTIFICATION_HOUR_KEY = "DailyChallengeNotificationTime_Hour",
        NOTIFICATION_MINUTE_KEY = "DailyChallengeNotificationTime_Minute", SCHEDULED_DATE_KEY = "DailyChallengeNotificationScheduledDate";

    /// <summary>
    /// Serves both saving and loading, so a part listed here is covered by both under the same
    /// prefix. Changing a prefix cuts the part off from its saved data.
    /// </summary>
    private (KRTISaveable Part, string Prefix)[] SavedParts =>
    [
        (archives, "DailyChallengesArchives"), (notificationPrompt, "DailyChallengeNotificationPrompt"),
        (inGameReminder, "DailyChallengeInGameReminder"), (stuckPrompt, "DailyChallengeStuckPrompt"),
        (dailyChallengeCampaign, "DailyChallengeCampaign"),
    ];

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        // The archives are written before the values that change often, because a save is re-encrypted only from its first change on.
        foreach ((KRTISaveable part, string prefix) in SavedParts)
            argWriter.SaveMyDataWithPrefix(part, prefix);
        base.SaveMyData(argWriter);
        argWriter.SetBool(HAS_VIEWED_MENU_KEY, hasViewedDailyChallengeMenu);
        argWriter.SetDateTime(MENU_LAST_SHOWN_KEY, uiLastShown);
        argWriter.SetBool(CURRENT_DEAL_IS_REPLAY_KEY, currentDailyChallengeIsReplay);
        // Saved so that a streak of failed hints continues after a restart.
        argWriter.SetInt(FAILED_HINTS_KEY, numConsecutiveFailedHints);
        argWriter.SetBool(HAS_SHOWN_STUCK_PROMPT_KEY, hasShownStuckPromptThisDeal);
        argWriter.SetBool(FIRST_TROPHY_KEY, hasViewedFirstTrophy);
        argWriter.SetBool(NON_JEWELED_PROMPT_KEY, needsToSeeNonJeweledPrompt);
        argWriter.SetBool(PERFECT_PROMPT_KEY, needsToShowNonPerfectPrompt);
        argWriter.SetDateTime(LAST_DEALT_KEY, lastDailyChallengeDealtAtTime);
        argWriter.SetInt(BADGE_REMOVED_KEY, numTimesBadgeRemoved);
        argWriter.SetBool(NOTIFICATIONS_ENABLED_KEY, notificationsEnabled);
        argWriter.SetInt(NOTIFICATION_HOUR_KEY, notificationHour);
        argWriter.SetInt(NOTIFICATION_MINUTE_KEY, notificationMinute);
        argWriter.SetDateTime(SCHEDULED_DATE_KEY, notificationsScheduledDate);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        base.LoadMyData(argReader);
        hasViewedDailyChallengeMenu = argReader.GetBool(HAS_VIEWED_MENU_KEY, defaultValue: false);
        uiLastShown = argReader.GetDateTime(MENU_LAST_SHOWN_KEY, default);
        currentDailyChallengeIsReplay = argReader.GetBool(CURRENT_DEAL_IS_REPLAY_KEY, defaultValue: false);
        numConsecutiveFailedHints = argReader.GetInt(FAILED_HINTS_KEY, 0);
        hasShownStuckPromptThisDeal = argReader.GetBool(HAS_SHOWN_STUCK_PROMPT_KEY, defaultValue: false);
        hasViewedFirstTrophy = argReader.GetBool(FIRST_TROPHY_KEY, defaultValue: false);
        needsToSeeNonJeweledPrompt = argReader.GetBool(NON_JEWELED_PROMPT_KEY, defaultValue: false);
        // The prompt starts out pending if the game supports perfect games. Once it has been
        // shown, the saved false keeps it from returning.
        needsToShowNonPerfectPrompt = argReader.GetBool(PERFECT_PROMPT_KEY, doesGameSupportPerfectGames);
        // Without a saved value this is DateTime.MinValue, far more than 7 days ago, so
        // ShouldBadgeFeature then depends on its other conditions, such as the install date.
        lastDailyChallengeDealtAtTime = argReader.GetDateTime(LAST_DEALT_KEY, default);
        numTimesBadgeRemoved = argReader.GetInt(BADGE_REMOVED_KEY, 0);
        notificationsEnabled = argReader.GetBool(NOTIFICATIONS_ENABLED_KEY, defaultValue: false);
        // A save without a time falls back to 20:00.
        notificationHour = argReader.GetInt(NOTIFICATION_HOUR_KEY, DEFAULT_NOTIFICATION_HOUR);
        notificationMinute = argReader.GetInt(NOTIFICATION_MINUTE_KEY, DEFAULT_NOTIFICATION_MINUTE);
        // The default lies so far back that even the 30-day offset is past, so no reminder is
        // listed until RefreshNotifications sets the date.
        notificationsScheduledDate = argReader.GetDateTime(SCHEDULED_DATE_KEY, default);
        foreach ((KRTISaveable part, string prefix) in SavedParts)
            argReader.LoadMyDataWithPrefix(part, prefix);
    }
}
