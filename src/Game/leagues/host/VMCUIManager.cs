/*
 * Adapts the play menu, the undo button and the leaving of a game to whether leagues are enabled
 * and whether the current deal belongs to them. The undo button is configured at the first update
 * and whenever the deal-based buttons are shown, the play menu before each showing. A menu press
 * dismisses the menu, sets contextForAttemptedForfeit and hands its action to
 * AttemptForfeitWarningBeforeAction, which runs it at once or after a confirmation. Subclasses
 * supply the orientations, the menu controller and the dealing of an ordinary game.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;
using VMC.Leagues;

namespace VMC;

/// <summary>
/// The UI manager of a game with leagues. The play menu offers the leagues, the toolbar's undo button opens the hub during a leagues game,
/// and forfeiting a game needs confirmation.
/// </summary>
public abstract class VMCUIManager : KRTUIManager
{
    private const string FORFEIT_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Privacy_";

    /// <summary>
    /// Kept so that the button can get its normal picture back after a leagues deal; null until
    /// InitToolbar has run.
    /// </summary>
    private Sprite? toolbarButtonUndoSprite;

    public Sprite? toolbarButtonLeaguesSprite;

    /// <summary>The context for the next call of <see cref="AttemptForfeitWarningBeforeAction"/>.</summary>
    public ForfeitWarningContext contextForAttemptedForfeit { get; set; }

    public static VMCUIManager? VMCInstance => instance as VMCUIManager;

    private static VMCLeaguesManager? Leagues => VMCLeaguesManager.instance;

    /// <summary>
    /// Null when the game manager is no VMCGameManager or its game logic does not implement the
    /// interface, so callers choose their own fallback.
    /// </summary>
    private static VMCIGameLogic? Logic => VMCGameManager.vmcInstance?.GetGameLogic<VMCIGameLogic>();

    /// <summary>
    /// Needs a running VMCGameManager; unlike Logic, it has no null result to fall back on.
    /// </summary>
    private static VMCLocStringConfiguration Texts => VMCGameManager.vmcInstance!.GetLocStrings();

    private static bool IsLeaguesDeal => Leagues?.IsCurrentDealLeaguesGame() == true;

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        InitSupportedOrientations();
        InitToolbar();
    }

    public override void ShowDealBasedToolbarButtons()
    {
        base.ShowDealBasedToolbarButtons();
        ConfigureUndoToolbarButton();
    }

    public override void ShowPlayMenu(Action? argOnShown = null)
    {
        ConfigurePlayMenuBeforeShowing();
        base.ShowPlayMenu(argOnShown);
    }

    protected abstract void InitSupportedOrientations();

    protected virtual void InitToolbar()
    {
        toolBar!.Init(currentLayout, supportedLayouts);
        // Read the default picture before configuring the button, which writes this field back to
        // the toolbar for an ordinary deal.
        toolbarButtonUndoSprite = toolBar.GetDefaultUndoButtonSprite();
        ConfigureUndoToolbarButton();
    }

    /// <summary>
    /// In a leagues deal the button opens the hub, so it stays enabled even when there is nothing
    /// to undo. Without game logic it is disabled.
    /// </summary>
    public virtual void UpdateToolbarUndoButtonInteractionForCurrentGameState() => toolBar?.SetInteractionWithToolbarButton(
        KRTToolbarButtons.Undo, IsLeaguesDeal || Logic?.IsUndoAvailableForCurrentState() == true);

    public virtual void ConfigureUndoToolbarButton()
    {
        if (IsLeaguesDeal)
            SetUndoToolbarButtonAsLeagues();
        else
            SetUndoToolbarButtonAsUndo();
    }

    public virtual void OnUndoButtonPressed()
    {
        if (IsToolbarButtonsActive())
            KRTGameLogic.instance.PerformUndo();
    }

    /// <summary>Whether the toolbar may be used now.</summary>
    protected abstract bool IsToolbarButtonsActive();

    protected abstract KRTPlayMenuController BuildPlayMenuController();

    protected override void InitPlayMenu()
    {
        // The controller must exist first, because the configuration below dereferences playMenu.
        playMenu = BuildPlayMenuController();
        base.InitPlayMenu();
        ConfigurePlayMenuBeforeShowing();
    }

    protected virtual void ConfigurePlayMenuBeforeShowing()
    {
        // Everything is hidden first so that no button from an earlier state remains. For example,
        // the leagues button shown before would otherwise still be there in a tutorial.
        foreach (PlayMenuButtons button in (ReadOnlySpan<PlayMenuButtons>)
            [
                PlayMenuButtons.Multiplayer, PlayMenuButtons.DailyChallenge, PlayMenuButtons.NumberedDeal, PlayMenuButtons.RandomDeal,
                PlayMenuButtons.ReplayDeal, PlayMenuButtons.WinningDeal,
            ])
            playMenu!.SetPlayMenuButtonVisible(button, visible: false);
        if (!AttemptToConfigureTutorialOnlyPlayMenuButtons())
            ConfigureDefaultPlayMenuButtons();
    }

    protected virtual bool AreNonTutorialPlayMenuFeaturesEnabled() => !IsTutorialGameActive();

    /// <summary>During the tutorial the play menu offers only a new game. Returns whether that is the case.</summary>
    protected virtual bool AttemptToConfigureTutorialOnlyPlayMenuButtons()
    {
        if (AreNonTutorialPlayMenuFeaturesEnabled())
            return false;
        ShowPlayMenuButton(PlayMenuButtons.NumberedDeal, OnPlayMenuNewGamePressed, Texts.playMenuDuringFTUE);
        return true;
    }

    /// <summary>
    /// The stock buttons serve as slots with new captions and callbacks: NumberedDeal starts an
    /// ordinary game and RandomDeal opens the leagues. The caption of the first depends on whether
    /// there is a leagues game to tell it apart from.
    /// </summary>
    protected virtual void ConfigureDefaultPlayMenuButtons()
    {
        bool hasLeagues = VMCLeaguesManager.IsLeaguesEnabled();
        ShowPlayMenuButton(
            PlayMenuButtons.NumberedDeal, OnPlayMenuNewGamePressed,
            hasLeagues ? Texts.playMenuRelaxedGame : Texts.playMenuNewGameWithoutCompetitive);
        if (hasLeagues)
            ShowPlayMenuButton(PlayMenuButtons.RandomDeal, OnPlayMenuLeaguesPressed, Texts.playMenuCompetitiveGame);
    }

    /// <summary>Deals an ordinary game.</summary>
    protected abstract void DealNewGameFromPlayMenu();

    /// <summary>Whether the current game can be left without a forfeit warning.</summary>
    protected virtual bool ShouldSuppressForfeitWarning() => contextForAttemptedForfeit switch
    {
        ForfeitWarningContext.ForceWarning => false,
        ForfeitWarningContext.ForceNoWarning => true,
        _ when Logic?.IsGameCompleted() != false => true,
        _ when !VMCLeaguesManager.IsLeaguesEnabled() || !Leagues!.IsLeaguesGameActive() => false,
        // A leagues game is suspended rather than forfeited, unless the player asks for another leagues game.
        ForfeitWarningContext.PlayMenuLeagues => !Leagues.CanForfeitLeaguesGame(),
        _ => true,
    };

    /// <summary>
    /// A completed tutorial deal no longer counts, so the full menu returns as soon as it is
    /// finished.
    /// </summary>
    protected virtual bool IsTutorialGameActive() => Logic is { } logic && logic.IsTutorialDeal() && !logic.IsGameCompleted();

    /// <summary>Runs an action that ends the current game, after a forfeit confirmation if one is needed.</summary>
    public void AttemptForfeitWarningBeforeAction(Action argAction)
    {
        // The first matching case decides. With an ordinary game in progress, PlayMenuNewGame
        // leads to the dialog; with an active leagues game it does not. A missing game logic
        // counts as a completed game and needs no warning.
        if (ShouldSuppressForfeitWarning())
        {
            argAction();
        }
        else
        {
            ShowForfeitConfirmationDialog(isAgreed =>
            {
                if (isAgreed)
                    argAction();
            });
        }
        // The context applies to one attempt, so it is cleared even while the dialog is still
        // open; the decision has been made by then. A context set inside an action that ran at
        // once is cleared as well.
        contextForAttemptedForfeit = ForfeitWarningContext.Invalid;
    }

    /// <param name="argOnClosed">Receives true if the player confirmed the forfeit.</param>
    public void ShowForfeitConfirmationDialog(Action<bool> argOnClosed) => ShowMessageBox(CreateMessageBox()
        .SetTitle(Texts.forfeitDialogTitle.Get())
        .SetMainText(Texts.forfeitDialogMessage.Get())
        .SetImage(FORFEIT_IMAGE)
        .SetButton1(Texts.forfeitDialogButtonNo.Get(), () => argOnClosed(false), KRTMessageBoxController.ButtonColor.Grey)
        .SetButton2(Texts.forfeitDialogButtonYes.Get(), () => argOnClosed(true), KRTMessageBoxController.ButtonColor.Blue));

    public void OnPlayMenuNewGamePressed()
    {
        DismissPlayMenu();
        // The context must be set before the attempt, which reads it and then resets it.
        contextForAttemptedForfeit = ForfeitWarningContext.PlayMenuNewGame;
        AttemptForfeitWarningBeforeAction(DealNewGameFromPlayMenu);
    }

    public void OnPlayMenuLeaguesPressed()
    {
        DismissPlayMenu();
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_BAR_CLICK);
        contextForAttemptedForfeit = ForfeitWarningContext.PlayMenuLeagues;
        // Leagues is not checked for null because this button is shown only while leagues are
        // enabled.
        AttemptForfeitWarningBeforeAction(Leagues!.OpenLeaguesFromPlayMenu);
    }

    /// <summary>
    /// The KRT key wins if both keys are set. With neither, the button keeps its previous caption
    /// and an error is logged.
    /// </summary>
    public void SetPlayMenuButtonLocalizationByLocString(PlayMenuButtons argButton, LocString argText)
    {
        if (argText.KRTKey != LocKey.KRT.INVALID_KEY)
            playMenu!.SetPlayMenuButtonLocalization(argButton, argText.KRTKey);
        else if (argText.GameKey != LocKey.Game.INVALID_KEY)
            playMenu!.SetPlayMenuButtonLocalization(argButton, argText.GameKey);
        else
            KRTLogger.LogErrorFormat("LocString is not set for menu button: {0}", argButton);
    }

    private void ShowPlayMenuButton(PlayMenuButtons button, Action action, LocString text)
    {
        playMenu!.SetPlayMenuButtonCallback(button, action);
        playMenu.SetPlayMenuButtonVisible(button, visible: true);
        SetPlayMenuButtonLocalizationByLocString(button, text);
    }

    /// <summary>
    /// Visibility and interaction are forced on, because an earlier deal may have left the undo
    /// button hidden or disabled.
    /// </summary>
    private void SetUndoToolbarButtonAsLeagues()
    {
        toolBar!.ShowToolbarButton(KRTToolbarButtons.Undo, show: true);
        toolBar.SetInteractionWithToolbarButton(KRTToolbarButtons.Undo, allow: true);
        SetUndoButton(static () => Leagues!.uiManager.ShowLeaguesHubUI(), toolbarButtonLeaguesSprite, Texts.toolbarButtonCompetitiveGame);
    }

    /// <summary>
    /// Leaves visibility and interaction alone;
    /// UpdateToolbarUndoButtonInteractionForCurrentGameState sets the latter from the game state.
    /// </summary>
    private void SetUndoToolbarButtonAsUndo() =>
        SetUndoButton(OnUndoButtonPressed, toolbarButtonUndoSprite, new LocString(LocKey.KRT.UNDO));

    /// <summary>
    /// Callback, picture and caption change together, so that switching modes leaves nothing of the
    /// other mode behind.
    /// </summary>
    private void SetUndoButton(Action action, Sprite? sprite, LocString text)
    {
        toolBar!.SetToolbarButtonCallback(KRTToolbarButtons.Undo, action);
        toolBar.SetUndoButtonSprite(sprite);
        toolBar.SetUndoButtonLabel(text);
    }
}
