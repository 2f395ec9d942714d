using KRT.CrossPromotion;
using KRT.Goals;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.TimedEvents;
using KRT.Timer;
using KRT.UI;
using KRT.UI.Popups;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Startup prompts. At most one is shown per launch: the first that applies. While the window stays open, each day counts as a launch.
public abstract partial class KRTGameManagerBase
{
    public KRTAppRater appRater { get; private set; } = null!;

    public KRTTermsOfServiceUpdatePrompt termsOfServicePrompt { get; } = new();

    public KRTPrivacyPolicy privacyPolicyPrompt { get; } = new();

    public KRTDarkModePrompt darkModePrompt { get; } = new();

    public KRTDisableDarkModePrompt disableDarkModePrompt { get; } = new();

    public KRTUpdateAppPrompt updateAppPrompt { get; } = new();

    public KRTUserTrackingPopup userTrackingPopup { get; } = new();

    public KRTThemeEvents themeEventPrompts { get; } = new();

    /// <summary>The seasonal theme events; if null, none is offered.</summary>
    public KRTThemeEventSpecifications? themeEventSpecifications
    {
        get => themeEventPrompts.themeEventSpecs;
        set => themeEventPrompts.themeEventSpecs = value;
    }

    public bool seasonalPromptNotificationsEnabled => themeEventPrompts.inGameNotificationsEnabled;

    /// <summary>The customization rewards that the player has unlocked.</summary>
    public KRTVisualCustomizationUnlockableRewards visualCustomizationUnlockableRewards { get; } = new();

    /// <summary>Null until <see cref="OnStart"/>.</summary>
    public KRTSurveyPrompter? surveyPrompter { get; private set; }

    public KRTDailyChallengesIntroPrompter dailyChallengesIntroPrompter { get; } = new();

    public KRTDailyChallengeMonthExpirationNotification dailyChallengeMonthExpirationNotification { get; } = new();

    public void AttemptToShowStartupPrompts()
    {
        if (isInitialized)
            ShowStartupPrompts();
        else
            KRTTimerManager.instance.StartFrameTimer(1, _ => ShowStartupPrompts());
    }

    /// <summary>Returns whether a prompt was shown. A fresh install shows none.</summary>
    protected internal virtual bool ShowStartupPrompts()
    {
        if (isFreshInstall)
            return false;
        if (termsOfServicePrompt.AttemptToShow())
            return true;
        if (ShouldShowPrivacyPolicyPrompt())
        {
            privacyPolicyPrompt.ShowPrivacyPolicyMessageBox(() => AttemptToShowNewFeaturesPopups());
            return true;
        }
        return AttemptToShowRevertedCustomizationPopup() || AttemptToShowNewFeaturesPopups() || AttemptToShowDarkModePopup() ||
            AttemptToShowDisableDarkModePopup() || AttemptToShowGetXPopup() ||
            AttemptToShowNotificationTarget() || AttemptToShowEventPrompt() ||
            AttemptToShowCampaignMessage() || AttemptToShowExperienceEvent() || AttemptToShowDailyChallengeReminder() ||
            AttemptDisplayDailyChallengeMonthExpirationPopup() || updateAppPrompt.AttemptToShow() ||
            AttemptToShowCardBackRewardPopup() || AttemptToShowNewCustomizationPrompt();
    }

    protected virtual void ShowBeforeStartupPrompts(Action? onPromptsDismissed)
    {
        if (!userTrackingPopup.AttemptToShow(onPromptsDismissed, shouldShowPrePopup: false))
            onPromptsDismissed?.Invoke();
    }

    public bool AttemptToShowUserTrackingPopup(Action? onPopupDismissed, bool shouldShowPrePopup) =>
        userTrackingPopup.AttemptToShow(onPopupDismissed, shouldShowPrePopup);

    /// <summary>Whether a prompt can be shown on resume without interrupting the player.</summary>
    protected virtual bool CanShowResumePrompts()
    {
        if (KRTUIManager.instance.IsViewDisplayed() || KRTUIManager.instance.IsLoadingScreenBackgroundDummyVisible())
            return false;
        return gameLogicBase is not { } logic || (logic.gameState == KRTGameLogic.State.Normal && !logic.IsDoingWinningSequence() &&
            !logic.IsGameBeingReplayed && !logic.isAutoCompleteRunning);
    }

    public bool ShowResumePrompts() => AttemptToShowCardBackRewardPopup();

    public bool AttemptToShowCrossPromoRewardPopups() => AttemptToShowCardBackRewardPopup();

    protected virtual void InitializePrivacyPolicyPrompt(KRTIStorageReader reader)
    {
        privacyPolicyPrompt.LoadMyData(reader);
        if (isFreshInstall)
            privacyPolicyPrompt.OnFreshInstall();
    }

    protected virtual bool ShouldShowPrivacyPolicyPrompt() => privacyPolicyPrompt.ShouldShowPrivacyPolicyMessageBox();

    protected virtual bool AttemptToShowNewFeaturesPopups() => false;

    /// <summary>Tells the player if the chosen background was no longer usable and was reset to the default.</summary>
    public bool AttemptToShowRevertedCustomizationPopup()
    {
        if (gameLogicBase is not { revertedBgToDefault: true })
            return false;
        KRTUIManager.instance.ShowCustomizationOptionsReset();
        return true;
    }

    public bool AttemptToShowDarkModePopup() =>
        darkModePrompt.AttemptToShowDarkModeMessageBox(isDarkModeAvailable: gameLogicBase?.darkModeAvailable ?? false, isExistingUser);

    public bool AttemptToShowDisableDarkModePopup() => disableDarkModePrompt.AttemptShowDisableDarkModeMessageBox(
        isDarkModeAvailable: gameLogicBase?.darkModeAvailable ?? false, hasShownDarkModePrompt: darkModePrompt.hasShownDarkModePrompt,
        isDarkModeEnabled: baseSettings.isDarkModeEnabled);

    /// <summary>The app rater needs a store page to open.</summary>
    public virtual bool CanShowAppRaterNow() => GetAppStoreID().Length > 0;

    public virtual void PrepareAppRater()
    {
        if (CanShowAppRaterNow())
            appRater.PrepareRaterIfNeeded();
    }

    public virtual bool AttemptToShowAppRater() => CanShowAppRaterNow() && appRater.Show();

    // The features' prompts. Each returns whether it was shown.

    /// <summary>Shows a cross-promotion for another game, at the earliest one day after installation.</summary>
    public virtual bool AttemptToShowGetXPopup() => (KRTDateTime.Now - freshInstallDateTime).Days >= 1 &&
        KRTCrossPromoManager.instance is { cpxBurstConfigured: true } promotions &&
        promotions.DisplayGetXPromotionForDate(KRTServerTimeManager.instance.currentTime);

    public virtual bool AttemptToShowSurvey() => surveyPrompter?.AttemptToShowSurveyPrompt() ?? false;

    public virtual bool AttemptToShowDailyChallengeIntroPrompt() => dailyChallengesIntroPrompter.AttemptToShowDailyChallengeIntroPrompt();

    public virtual bool AttemptDisplayDailyChallengeMonthExpirationPopup() =>
        dailyChallengeMonthExpirationNotification.AttemptToShow();

    public virtual bool AttemptToShowCardBackRewardPopup() => false;

    /// <summary>The keys of the card back rewards that come with our other games; every player is granted them at load.</summary>
    public virtual IReadOnlyCollection<string> GetCrossPromoUnlockableRewardNames() => [];

    // The prompts below test for their feature's manager: a game on this framework may leave any of these features out.
    private bool AttemptToShowNotificationTarget()
    {
        if (enteredFromDailyChallengeNotification && KRTDailyChallengesManager.instance is not null)
        {
            // The calendar opens on the challenge in progress, which may be yesterday's.
            if (KRTUIManager.instance.ShowDailyChallengesUI() is { } calendar)
            {
                calendar.SelectDay(KRTServerTimeManager.instance.currentTime.Date);
                calendar.RefreshCalendar();
            }
            return true;
        }
        if (!enteredFromGoalsNotification || !KRTGoalsManager.IsGoalsEnabled)
            return false;
        KRTUIManager.instance.ShowGoalsUI();
        return true;
    }

    private bool AttemptToShowNewCustomizationPrompt() =>
        (themeEventSpecifications is not null && themeEventPrompts.AttemptToShowThemeEventMessageBox()) ||
        KRTDynamicContentManager.instance?.AttemptToShowDlcPromo() == true;

    private static bool AttemptToShowEventPrompt() =>
        KRTSpecialEventsManager.instance?.AttemptToShowStartupPrompt() == true ||
        KRTTimedEventLibraryManager.instance?.ShowStartupPrompts() == true ||
        (KRTWeeklyEventsManager.IsFeatureAvailable && KRTWeeklyEventsManager.instance.AttemptToShowStartupPrompt());

    private static bool AttemptToShowCampaignMessage()
    {
        if (KRTDailyChallengesManager.instance?.dailyChallengeCampaign is not { } campaign || !campaign.ShouldShowCampaignMessage())
            return false;
        campaign.ShowCampaignMessage();
        return true;
    }

    private static bool AttemptToShowExperienceEvent()
    {
        if (KRTProgressionManager.instance?.progressionEvent is not { } days || !days.ShouldShowEventMessage())
            return false;
        days.ShowEventMessage();
        return true;
    }

    private bool AttemptToShowDailyChallengeReminder() =>
        gameLogicBase is not { IsGameInProgress: true } && KRTDailyChallengesManager.instance?.inGameReminder.AttemptToShow() == true;

    /// <summary>Offers to open the store page with the publisher's other games.</summary>
    public void ShowMoreGamesPopup() => KRTUIManager.instance.ShowMessageBox(KRTUIManager.instance.CreateMessageBox()
        .SetTitle(KRTLocalization.Get(LocKey.KRT.MORE_GAMES)).SetMainText(KRTLocalization.Get(LocKey.KRT.MORE_GAMES_POPUP_MESSAGE))
        .SetImage("Message Box Images/img_messagebox_new_features")
        .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Grey)
        .SetButton2(
            KRTLocalization.Get(LocKey.KRT.MORE_GAMES_POPUP_CONFIRM), ShowMoreGamesStorePage, KRTMessageBoxController.ButtonColor.Blue));

    // Migrated users are asked later: three days would be too soon after the switch from the earlier program.
    private void SetUpAppRater()
    {
        if (isMigratedNativeUser)
            appRater.SetupWithListOfPromptDays(7, 365, [7, 14, 30]);
        else
            appRater.SetupWithListOfPromptDays(3, 365, [3, 7, 14]);
    }
}
