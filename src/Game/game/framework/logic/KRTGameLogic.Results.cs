/*
 * Leads the player from a won game to the next one. ShowCongrats opens the popup or the results
 * screen, and the handlers of its buttons first call OnEndGameFlowFinished to dismiss the results,
 * then open a menu or deal. CheckForEndGamePrompts runs once the screen is shown, or after a
 * skipped screen when the play menu is opened. The flag showedAfterGamePrompt limits the prompts
 * until ShowPromptForDeal clears it at the start of a new day.
 */
using KRT.Loading;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.TimedEvents;
using KRT.UI;

namespace KRT.Common;

// The results screen, and the one prompt that may follow a game.
public abstract partial class KRTGameLogic
{
    /// <summary>At most one after-game prompt is shown per run of the program and day.</summary>
    private bool showedAfterGamePrompt;

    public abstract void ConfigureResultsScreen(KRTGameWonResult result, KRTResultsController screen);

    public virtual void ShowCongrats(KRTGameWonResult? result)
    {
        if (result is null || !presenter.hasWindow || currDealBase is not { } deal)
            return;
        KRTUIManager ui = uiManager;
        // The weekly event popup takes only two callbacks. ConfigureCongrats, and with it the
        // subclass's ConfigureResultsScreen, runs just for the other types.
        if (deal.type == KRTDealBase.Type.WeeklyEvent)
            ui.ShowWeeklyEventsGameWonPopup(OnCongratsScreenShown, OnResultsScreenMenuButtonPressed);
        else
            ConfigureCongrats(ui.ShowResultsUI(argPerformNewRecordAnimations: true, OnCongratsScreenShown), deal, result, ui);
        ui.ShowHUD(true);
        LogEvent(AnalyticsServices.FlurryAndTD, "CongratsShown");
    }

    /// <summary>
    /// An override can leave out a button by returning an empty text for it, which
    /// ConfigureCongrats skips. Daily and Numbered share the label for the next deal, but only
    /// Daily gets the daily handler.
    /// </summary>
    public virtual ((string Text, Action Action) First, (string Text, Action Action) Second) GetResultScreenButtonConfigs(KRTDealBase deal)
    {
        string menu = KRTLocalization.Get(LocKey.KRT.MENU);
        string next = KRTLocalization.Get(
            deal.type is KRTDealBase.Type.Daily or KRTDealBase.Type.Numbered ? LocKey.KRT.NEXT_DEAL : LocKey.KRT.NEW_DEAL);
        return ((menu, OnResultsScreenMenuButtonPressed),
            (next, deal.type == KRTDealBase.Type.Daily ? OnResultScreenDailyNextButtonPressed : OnResultScreenNewDealButtonPressed));
    }

    public virtual void OnEndGameFlowFinished() => presenter.DismissResults();

    public virtual void OnResultScreenCalendarButtonPressed()
    {
        OnEndGameFlowFinished();
        uiManager.ShowDailyChallengesUI();
    }

    /// <summary>
    /// Unlike the handler for a new deal, this one logs no event.
    /// </summary>
    public virtual void OnResultScreenDailyNextButtonPressed()
    {
        OnEndGameFlowFinished();
        DealNextGame();
    }

    public virtual void OnResultsScreenMenuButtonPressed()
    {
        OnEndGameFlowFinished();
        uiManager.ShowPlayMenu();
        LogCongratsEvent("CongratsNewDealDone");
    }

    public virtual void OnResultScreenDoneButtonPressed()
    {
        OnEndGameFlowFinished();
        LogCongratsEvent("CongratsNewDealDone");
    }

    public virtual void OnResultScreenNewDealButtonPressed()
    {
        OnEndGameFlowFinished();
        // Logged before dealing, because the event's type is read from the current deal, which the
        // next deal can replace.
        LogCongratsEvent("CongratsNewDeal");
        DealNextGame();
    }

    public virtual void OnResultsScreenSkipped(bool showPlayMenu)
    {
        LogEvent(AnalyticsServices.Flurry, "CongratsNotShown");
        OnEndGameFlowFinished();
        // Without the play menu no prompt is checked here. With it, the check waits for the menu's
        // callback.
        if (showPlayMenu)
            presenter.ShowPlayMenu(() => CheckForEndGamePrompts());
    }

    public virtual void OnCongratsScreenShown() => CheckForEndGamePrompts();

    public virtual bool CheckForEndGamePrompts()
    {
        // These two return before the flag is touched, so they do not use up the day's after-game
        // prompt.
        if (CheckForNicknamePromptOnGameWon() || CheckForAnimationCollectionPopupOnGameWon())
            return true;
        // A souvenir is a reward, so it is shown even if today's after-game prompt has already been shown.
        if (CheckForSouvenirOnGameWon())
            showedAfterGamePrompt = true;
        else if (!showedAfterGamePrompt)
            showedAfterGamePrompt = ShowAfterGamePrompts();
        // True can also mean that a prompt was shown after an earlier game today, not that one has
        // just opened.
        return showedAfterGamePrompt;
    }

    public virtual bool CheckForNicknamePromptOnGameWon()
    {
        // Every condition must hold: the results screen is open, the player has no valid nickname,
        // the win is a new best on the leaderboards, and the deal has a manager. A missing
        // nickname manager counts as nothing to ask.
        if (uiManager.IsShowingUI<KRTResultsController>() != true || gameManager.nicknameManager is not { HasValidNickname: false } ||
            currDealBase is not { } deal || gameWonResultBase is not { winningDealLeaderboardResults.newBestOnLeaderboards: true } result ||
            GetWinningDealManagerForDeal(deal) is not { } manager)
            return false;
        // Hands the result to the deal's manager and opens nothing itself. Returning true stops
        // CheckForEndGamePrompts from trying other prompts.
        manager.ReportWinningDealResults(deal, result);
        return true;
    }

    /// <summary>Shows the first after-game prompt that is due. Returns whether one was shown.</summary>
    public virtual bool ShowAfterGamePrompts()
    {
        KRTGameManagerBase game = gameManager;
        // The order is the priority: the chain stops at the first call that returns true, and the
        // later ones are not attempted.
        return KRTTimedEventLibraryManager.instance?.ShowAfterGamePrompts() == true ||
            ShowPuzzlePrompts(game) ||
            KRTDailyChallengesManager.instance.inGameReminder.AttemptToShow() ||
            game.AttemptToShowGetXPopup() ||
            ShowDailyChallengePrompts() ||
            game.AttemptDisplayDailyChallengeMonthExpirationPopup() ||
            game.AttemptToShowSurvey() ||
            (currDealBase?.type != KRTDealBase.Type.WeeklyEvent && game.AttemptToShowDailyChallengeIntroPrompt()) ||
            game.AttemptToShowAppRater();
    }

    /// <summary>
    /// Shows the first prompt that is due at the start of a deal. None is shown while the loading screen covers the game: startup has its
    /// own prompts.
    /// </summary>
    public virtual bool ShowPromptForDeal(bool advertShown)
    {
        // Returns before BeginNewDay, so the daily flags are not reset here either.
        if (KRTLoadingScreenController.isCoveringGame)
            return false;
        bool isShown = gameManager.tapMovePrompt?.AttemptToShow() == true ||
            KRTDailyChallengesManager.instance.AttemptToShowStuckPromptOnDeal() ||
            KRTSpecialEventsManager.instance.AttemptToShowStartupPrompt() ||
            KRTTimedEventLibraryManager.instance?.ShowPromptForDeal() == true ||
            gameManager.AttemptToShowCardBackRewardPopup();
        // Kept out of the chain above, since a prompt that was shown would otherwise skip this
        // call and the resets that depend on it.
        bool isNewDay = gameManager.BeginNewDay();
        if (!isNewDay)
            return isShown;
        // Clearing holdUndoPromptedThisSession lets the hold-to-undo prompt appear again on a new
        // day, as long as its total count allows it.
        showedAfterGamePrompt = holdUndoPromptedThisSession = revertedBgToDefault = false;
        return isShown || gameManager.ShowStartupPrompts();
    }

    private void ConfigureCongrats(KRTResultsController screen, KRTDealBase deal, KRTGameWonResult result, KRTUIManager ui)
    {
        // A daily challenge shows its status icon even if the game also earned a puzzle piece,
        // because the puzzle branch is then not reached.
        if (deal.type == KRTDealBase.Type.Daily)
        {
            KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
            screen.SetResultIcon(KRTResultsElements.DailyChallengeStatusToIcon(daily.archives.GetStatusForDay(deal.date)));
        }
        else if (result.puzzleResult is { pieceAdded: true } && KRTPuzzleManager.instance is { ShouldShowPuzzlePieceVisuals: true })
        {
            screen.SetResultIcon(KRTResultIcons.PuzzlePiece);
            screen.SetupPuzzlePieceButton(() => ui.ShowPuzzleGallery("PuzzleGalleryResults"));
        }
        else
        {
            screen.SetResultIcon(KRTResultIcons.Stars);
        }
        var (first, second) = GetResultScreenButtonConfigs(deal);
        if (first.Text.Length > 0)
            screen.SetupButtonOne(first.Text, first.Action);
        if (second.Text.Length > 0)
            screen.SetupButtonTwo(second.Text, second.Action);
        if (result.winningDealLeaderboardResults is { } ranks && deal.ShouldShowLeaderboardButton())
        {
            screen.SetupLeaderboardButton(
                ranks.numRankedLeaderboards, ui.OnResultsLeaderboardButtonPressed,
                deal.type == KRTDealBase.Type.Daily ? LeaderboardImages.Daily : LeaderboardImages.Winning);
        }
        // Comes last, so that a subclass can change the icon and buttons set above.
        ConfigureResultsScreen(result, screen);
    }

    // If the results screen is showing, the souvenir popup opens later, when the marker on the special event's map has arrived.
    private static bool CheckForSouvenirOnGameWon() =>
        KRTSpecialEventsManager.instance is { activeEvent: { } specialEvent } events && specialEvent.ShouldShowSouvenirPopup() &&
        (uiManager.IsResultsUIShowing() || events.AttemptToShowSouvenirPopup(specialEvent));

    private bool CheckForAnimationCollectionPopupOnGameWon()
    {
        // Without a collection the pattern does not match and there is no prompt. Players who skip
        // the winning animations do not get it either, and as the flag stays unset, it can still
        // come later.
        if (!ShouldShowWinningAnimationPopup() ||
            winningAnimations is not { hasShownWinningAnimationCollectionNewFeaturePrompt: false } collection ||
            userSettings.skipWinningCardAnimations)
            return false;
        // Set before the prompt opens, so that the next check finds it already done.
        collection.hasShownWinningAnimationCollectionNewFeaturePrompt = true;
        uiManager.ShowWinningAnimationCollectionNewFeaturePrompt();
        return true;
    }

    /// <summary>
    /// The explanation of the first piece is tried only if this game added a piece. If it is not
    /// shown, the prompt for the end of the content gets its turn.
    /// </summary>
    private bool ShowPuzzlePrompts(KRTGameManagerBase game) =>
        game.PuzzleFeaturesEnabled() && KRTPuzzleManager.instance is { ShouldShowPuzzlePieceVisuals: true } puzzle &&
        ((gameWonResultBase?.puzzleResult is { pieceAdded: true } && puzzle.AttemptToShowFirstPieceEarnedExplanationPopup()) ||
            puzzle.AttemptToShowEndOfContentPrompt());

    private bool ShowDailyChallengePrompts()
    {
        if (currDealBase is not { type: KRTDealBase.Type.Daily } deal)
            return false;
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        // The crown prompts need a crown from this game, and the late one goes first. If neither
        // is shown, the notification prompt is tried, with or without a crown.
        return (dailyChallengeResults.DidEarnCrown() &&
                (daily.AttemptToShowLateCrownPrompt(deal.date) || daily.AttemptToShowNonPerfectCrownPrompt(deal.date))) ||
            daily.notificationPrompt.AttemptToShow();
    }

    /// <summary>
    /// Without a current deal the enum's default value is logged as the type.
    /// </summary>
    private void LogCongratsEvent(string name) =>
        LogEvent(AnalyticsServices.FlurryAndTD, name, new Dictionary<string, string>
        {
            ["Type"] = (currDealBase?.type ?? default).ToString(),
        });
}
