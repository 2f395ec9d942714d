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

// At most one message for each start. The first that has something to say ends the search.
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

    /// <summary>The looks of the seasons; without them none is offered.</summary>
    public KRTThemeEventSpecifications? themeEventSpecifications { get => themeEventPrompts.themeEventSpecs; set => themeEventPrompts.themeEventSpecs = value; }

    public bool seasonalPromptNotificationsEnabled => themeEventPrompts.inGameNotificationsEnabled;

    /// <summary>The designs that the player has earned.</summary>
    public KRTVisualCustomizationUnlockableRewards visualCustomizationUnlockableRewards { get; } = new();

    /// <summary>There from the start on.</summary>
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

    /// <summary>Says whether something was shown. The first run of all is left in peace.</summary>
    protected virtual bool ShowStartupPrompts()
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
            AttemptToShowDisableDarkModePopup() || AttemptToShowGetXPopup() || ShowWhatAReminderPromised() || AttemptToShowEventPrompt() ||
            AttemptToShowCampaignMessage() || AttemptToShowExperienceEvent() || AttemptToShowDailyChallengeReminder() ||
            AttemptDisplayDailyChallengeMonthExpirationPopup() || updateAppPrompt.AttemptToShow() ||
            AttemptToShowCardBackRewardPopup() || AttemptToShowNewLooks();
    }

    protected virtual void ShowBeforeStartupPrompts(Action? onPromptsDismissed)
    {
        if (!userTrackingPopup.AttemptToShow(onPromptsDismissed, shouldShowPrePopup: false))
            onPromptsDismissed?.Invoke();
    }

    public bool AttemptToShowUserTrackingPopup(Action? onPopupDismissed, bool shouldShowPrePopup) =>
        userTrackingPopup.AttemptToShow(onPopupDismissed, shouldShowPrePopup);

    /// <summary>Whether the player is free to be spoken to after coming back.</summary>
    protected virtual bool CanShowResumePrompts()
    {
        if (KRTUIManager.instance is { } ui && (ui.IsViewDisplayed() || ui.IsLoadingScreenBackgroundDummyVisible()))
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

    /// <summary>The chosen background could not be used any more.</summary>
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
        isDarkModeAvailable: gameLogicBase?.darkModeAvailable ?? false, hasShownDarkModePrompt: darkModePrompt.hasShownDarkModePrompt, isDarkModeEnabled: baseSettings.isDarkModeEnabled);

    /// <summary>Nobody can be sent to a store unless the game has an address there.</summary>
    public virtual bool CanShowAppRaterNow() => GetAppStoreID().Length > 0;

    public virtual void PrepareAppRater()
    {
        if (CanShowAppRaterNow())
            appRater.PrepareRaterIfNeeded();
    }

    public virtual bool AttemptToShowAppRater() => CanShowAppRaterNow() && appRater.Show();

    // Prompts of features; each says whether it showed.

    /// <summary>Invites to another game, not before the second day.</summary>
    public virtual bool AttemptToShowGetXPopup() => (KRTDateTime.Now - freshInstallDateTime).Days >= 1 &&
        KRTCrossPromoManager.instance is { cpxBurstConfigured: true } promotions && KRTServerTimeManager.instance is { } clock &&
        promotions.DisplayGetXPromotionForDate(clock.currentTime);

    public virtual bool AttemptToShowSurvey() => surveyPrompter?.AttemptToShowSurveyPrompt() ?? false;

    public virtual bool AttemptToShowDailyChallengeIntroPrompt() => dailyChallengesIntroPrompter.AttemptToShowDailyChallengeIntroPrompt();

    public virtual bool AttemptDisplayDailyChallengeMonthExpirationPopup() =>
        dailyChallengeMonthExpirationNotification.AttemptToShow();

    public virtual bool AttemptToShowCardBackRewardPopup() => false;

    /// <summary>The keys of the card back rewards that come with our other games; every player is granted them at load.</summary>
    public virtual IReadOnlyCollection<string> GetCrossPromoUnlockableRewardNames() => [];

    private bool ShowWhatAReminderPromised()
    {
        if (enteredFromDailyChallengeNotification && KRTDailyChallengesManager.instance is not null)
        {
            KRTUIManager.instance.ShowDailyChallengesUI();
            return true;
        }
        if (!enteredFromGoalsNotification || !KRTGoalsManager.IsGoalsEnabled)
            return false;
        KRTUIManager.instance.ShowGoalsUI();
        return true;
    }

    private bool AttemptToShowNewLooks() =>
        (themeEventSpecifications is not null && themeEventPrompts.AttemptToShowThemeEventMessageBox()) ||
        KRTDynamicContentManager.instance?.AttemptToShowDlcPromo() == true;

    private static bool AttemptToShowEventPrompt() =>
        KRTSpecialEventsManager.instance?.AttemptToShowStartupPrompt() == true || KRTTimedEventLibraryManager.instance?.ShowStartupPrompts() == true ||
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

    /// <summary>Offers a look at the maker's other games.</summary>
    public void ShowMoreGamesPopup() => KRTUIManager.instance.ShowMessageBox(KRTUIManager.instance.CreateMessageBox()
        .SetTitle(KRTLocalization.Get(LocKey.KRT.MORE_GAMES)).SetMainText(KRTLocalization.Get(LocKey.KRT.MORE_GAMES_POPUP_MESSAGE))
        .SetImage("Message Box Images/img_messagebox_new_features")
        .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), null, KRTMessageBoxController.ButtonColor.Grey)
        .SetButton2(KRTLocalization.Get(LocKey.KRT.MORE_GAMES_POPUP_CONFIRM), ShowMoreGamesStorePage, KRTMessageBoxController.ButtonColor.Blue));

    // Who played the earlier program already knows the game: a question after three days would come too soon after the change.
    private void SetUpAppRater()
    {
        if (isMigratedNativeUser)
            appRater.SetupWithListOfPromptDays(7, 365, [7, 14, 30]);
        else
            appRater.SetupWithListOfPromptDays(3, 365, [3, 7, 14]);
    }
}
