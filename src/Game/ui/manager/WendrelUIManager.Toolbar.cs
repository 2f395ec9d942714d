/*
 * Connects the toolbar and header buttons to their actions. SetupToolbar and SetupHeader register
 * the callbacks and set the first visibility of the buttons. The settings, help, play, hint, undo
 * and auto-complete handlers first ask IsToolbarButtonsActive and ignore the press if it is false,
 * so they cannot interfere with dealing or the winning sequence. Accepted presses go to gameLogic
 * or open a view, and several are then logged to analytics.
 */
using KRT.Audio;
using KRT.Common;
using KRT.CrossPromotion;
using KRT.Goals;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The callbacks of the toolbar's buttons.
public partial class WendrelUIManager
{
    /// <summary>False while cards are being dealt, during the winning sequence, and while "How to Play" is about to open.</summary>
    public bool IsToolbarButtonsActive() =>
        gameLogic is { gameState: not KRTGameLogic.State.Dealing, waitingForHowToPlayToShow: false } logic &&
        !logic.IsDoingWinningSequence();

    public void OnSettingButtonPressed()
    {
        if (!IsToolbarButtonsActive())
            return;
        // Settings cannot be opened in the middle of a match. The player gets a warning instead,
        // and the press is not logged.
        if (gameLogic.IsPlayingMultiplayerMatch)
        {
            ShowMessageBox(CreateMessageBox()
                .SetTitle(KRTLocalization.Get(LocKey.KRT.WARNING))
                .SetMainText(KRTLocalization.Get(LocKey.KRT.MULTIPLAYER_SETTINGS_DISABLED))
                .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
                .SetButton2Active(false));
            return;
        }
        ShowSettingsMenu();
        // The two analytics services receive different names for the same press, so a rename in
        // one leaves the other unaffected.
        LogEvent(AnalyticsServices.Flurry, "ToolbarSettings");
        LogEvent(AnalyticsServices.TreasureData, "SettingsEnter");
    }

    public void OnGoalsButtonPressed()
    {
        // While goals are disabled the button stays usable and explains when they unlock. This
        // path leaves the entry point unchanged and logs nothing.
        if (!KRTGoalsManager.IsGoalsEnabled)
        {
            ShowGoalsLockedMessagePopup();
            return;
        }
        ShowGoalsUI();
        gameLogic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.Goal;
        LogEvent(AnalyticsServices.FlurryAndTD, "ToolbarGoals");
    }

    public void OnHelpButtonPressed()
    {
        if (!IsToolbarButtonsActive())
            return;
        GameManager.ShowHowToPlay(0);
        LogEvent(AnalyticsServices.FlurryAndTD, "ToolbarHelp");
    }

    public void OnPlayButtonPressed()
    {
        if (!IsToolbarButtonsActive())
            return;
        // Stops the glow before the menu opens, and also when ShowPlayMenu ends up asking about a
        // forfeit.
        StopPlayButtonGlow();
        ShowPlayMenu();
        LogEvent(AnalyticsServices.Flurry, "ToolbarPlay");
    }

    public void OnHintButtonPressed()
    {
        if (!IsToolbarButtonsActive())
            return;
        // True means that the out of moves message took the place of a hint, so neither hints nor
        // their sound follow. The entry point is then set to TryNow, for a deal started from that
        // message. The press is logged in both cases.
        if (gameLogic.AttemptToShowOutOfMovesMessage())
        {
            gameLogic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.TryNow;
        }
        else
        {
            gameLogic.PerformHints();
            KRTCoreAudioHooks.instance.hintButtonSound.PlayNullCheck();
        }
        LogEvent(AnalyticsServices.Flurry, "ToolbarHint");
    }

    public void OnUndoButtonClicked()
    {
        // A click that arrives while a hold undo is running is dropped, so it does not add a step
        // of its own to those of the hold.
        if (IsToolbarButtonsActive() && !gameLogic.isPerformingHoldUndo)
            gameLogic.PerformUndo();
    }

    public void OnUndoButtonDown()
    {
        if (IsToolbarButtonsActive())
            gameLogic.StartHoldUndoBehavior();
    }

    /// <summary>
    /// Has no check for active buttons: a hold begun while they were active must still stop if, for
    /// example, the winning sequence starts before the release.
    /// </summary>
    public void OnUndoButtonRelease() => gameLogic.StopHoldUndoBehavior();

    public void OnAutoCompleteButtonPressed()
    {
        if (!IsToolbarButtonsActive())
            return;
        gameLogic.StartAutoComplete();
        LogEvent(AnalyticsServices.Flurry, "ToolbarComplete");
    }

    public void OnMoreGamesButtonPressed() => toolBar!.ToggleCrossPromoTray();

    /// <summary>Badges the "More Games" button if the cross-promotion tray has something new.</summary>
    public void BadgeMoreGamesButtonIfNeeded(bool argSuccessful)
    {
        // Comparing with true makes a missing manager count as no badge. The tray is not asked at
        // all if argSuccessful is false.
        if (argSuccessful && KRTCrossPromoManager.instance?.ShouldBadgeCrossPromoTray() == true)
            toolBar?.AttachBadgeToMoreGames();
    }

    public override void ShowDealBasedToolbarButtons()
    {
        base.ShowDealBasedToolbarButtons();
        // Runs after the base call, so Goals ends up visible whatever the base chose for it.
        toolBar?.ShowToolbarButton(KRTToolbarButtons.Goals, show: true);
    }

    protected void SetupToolbar()
    {
        // Needs an existing toolbar. DoFirstUpdate calls this after its base call and before the
        // toolbar joins the persistent views.
        KRTToolbarController bar = toolBar!;
        bar.Init(currentLayout, supportedLayouts);
        bar.SetupCrossPromoTray(argScrolling: true);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.MoreGames, OnMoreGamesButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Settings, OnSettingButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Goals, OnGoalsButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Help, OnHelpButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Winning, OnLocalLeaderboardButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.DailyChallenge, () => ShowDailyChallengesUI());
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Play, OnPlayButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Hint, OnHintButtonPressed);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.Undo, OnUndoButtonClicked);
        // Undo has two kinds of callback: the click undoes once, while press and release start and
        // stop the continuous undo. OnUndoButtonClicked keeps them apart.
        bar.SetPressReleaseToolbarButtonCallbacks(KRTToolbarButtons.Undo, OnUndoButtonDown, OnUndoButtonRelease);
        bar.SetToolbarButtonCallback(KRTToolbarButtons.AutoComplete, OnAutoCompleteButtonPressed);
        // Starts hidden although its callback is already registered, so showing it later takes no
        // further setup.
        bar.ShowToolbarButton(KRTToolbarButtons.MoreGames, show: false);
        bar.ShowToolbarButton(KRTToolbarButtons.Help, show: true);
        bar.ShowToolbarButton(KRTToolbarButtons.Goals, show: true);
    }

    private void SetupHeader()
    {
        KRTHeaderController header = inGameHeader!;
        header.Init(currentLayout, supportedLayouts);
        // The toolbar has its own settings button, so the header's is hidden.
        header.SetSettingsButtonVisible(false);
        header.SetDealTypeButtonCallback(OnHeaderLeaderboardButtonPressed);
        header.SetDealTypeButtonVisible(false);
        header.SetScoreVisibility(settings.showScoreText);
        // Moves and time share one setting and appear or vanish together, while the score has its
        // own.
        header.SetMovesVisibility(settings.showTimeMovesText);
        header.SetTimeVisibility(settings.showTimeMovesText);
    }
}
