/*
 * Translates the table's requests into calls on the scene's singletons: the UI, touch input,
 * audio, analytics and game managers. It keeps no state: a query reads the current value from a
 * manager, and a command is passed straight on. Calls that need the header, toolbar or toast
 * manager do nothing while that object is null, so the table may make them early, but the text or
 * setting is not kept for later. The margins fall back to the base values, with the real bottom
 * bar height, until there is a header.
 */
using System.Text;
using KRT.Audio;
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>Connects the table to the managers of <see cref="GameScene"/>.</summary>
public sealed class WendrelTablePresenter : TablePresenter
{
    /// <summary>
    /// Looked up on every access instead of being cached, so the presenter can be constructed
    /// before the managers exist. A member may be used only once the instance behind it is set.
    /// </summary>
    private static WendrelUIManager UI => WendrelUIManager.gameInstance;

    private static KRTTouchInputManager Pointer => KRTTouchInputManager.instance;

    private static GameManager Game => GameManager.AsGM;

    /// <summary>
    /// KlondikeTable.Create reads this to decide whether to make the background, the suit effects
    /// and the hint glow material.
    /// </summary>
    public override bool hasWindow => true;

    // Views.

    public override Margins margins => UI.inGameHeader is { } header
        ? new Margins(
            header.GetTopPanelSize(), header.GetLeftPanelSize(), header.GetRightPanelSize(), UI.GetBottomBarHeight(),
            header.currentlyDisplayedElement?.buttonPosition1?.Area.Height ?? 0)
        : base.margins with { Bottom = UI.GetBottomBarHeight() };

    public override bool isViewDisplayed => UI.displayedViews.Count > 0;

    public override bool willAnyViewBeShowing => UI.WillAnyViewBeShowing();

    /// <summary>
    /// The pattern also covers a missing indicator: null counts as not loading.
    /// </summary>
    public override bool isLoading => UI.loadingIndicator is { IsLoading: true };

    public override bool usesQuickVictoryAnimation => UI.ShouldUseQuickVictoryAnimation();

    /// <summary>
    /// Adds the handler without offering a way to remove it, so pass a handler once: adding it
    /// twice would run it twice per change.
    /// </summary>
    public override void ListenToScreenSize(Action changed) => UI.DelHandleScreenSizeChanged += changed;

    /// <summary>
    /// The box that the callback returns is the one shown, so the callback has to return it after
    /// setting it up.
    /// </summary>
    public override void ShowMessageBox(Func<KRTMessageBoxController, KRTMessageBoxController> configure) =>
        UI.ShowMessageBox(configure(UI.CreateMessageBox()));

    public override void DismissAllViews() => UI.DismissAllViewsImmediately();

    public override void DismissResults()
    {
        UI.DismissResultsUI();
        UI.SetUIForAfterGame();
    }

    public override void ShowPlayMenu(Action onShown) => UI.ShowPlayMenu(onShown);

    public override void ShowDailyChallengeToast() => UI.ShowDailyChallengeToast();

    /// <summary>
    /// Toasts of other types stay on screen.
    /// </summary>
    public override void DismissGoalToasts() => UI.toastManager?.DismissToastsOfType(KRTToastManager.ToastType.GoalProgress);

    public override void ShowReplayControls(Action<KRTReplayController> configure)
    {
        // The callback is skipped when the UI returns no controls, so callers must not rely on it
        // having run.
        if (UI.ShowReplayControls() is { } controls)
            configure(controls);
    }

    public override void HideReplayControls() => UI.HideReplayControls();

    public override void ShowReplayTable()
    {
        UI.ShowHUD(false);
        UI.FadeTableauBackgrounds(true);
    }

    // Header and toolbar: the UI manager makes them in its first update, after the save is loaded.

    public override void ShowHUD() => UI.ShowHUD(true);

    public override void ShowDealBasedUI() => UI.ShowDealBasedUI();

    public override void ShowScore(string text) => UI.inGameHeader?.SetScoreText(text);

    public override void ShowMoves(string text) => UI.inGameHeader?.SetMovesText(text);

    public override void ShowTime(StringBuilder text) => UI.inGameHeader?.SetTimeTextSB(text);

    public override void ShowToolbar() => UI.SetToolbarShowing(true);

    public override void ShowSpecialEventToolbar(bool show) => UI.UpdateSpecialEventToolbarVisibility(show);

    public override void AllowButton(KRTToolbarButtons button, bool allow) => UI.toolBar?.SetInteractionWithToolbarButton(button, allow);

    public override void AllowButtons(bool allow) => UI.SetUIButtonInteraction(allow);

    public override void UpdateAutoCompleteButton() => UI.UpdateAutoCompleteToolbarButtonVisibility();

    public override void StartPlayButtonGlow() => UI.StartPlayButtonGlow();

    public override void StopPlayButtonGlow() => UI.StopPlayButtonGlow();

    // Pointer.

    public override bool isTouchingCards => Pointer.IsTouchingCardGroup();

    public override bool isDraggingCards => Pointer.IsDraggingCardGroup();

    public override bool IsTouching(KRTCard card) => Pointer.IsTouchingCard(card);

    public override void LetGoOfCards() => Pointer.LetGoOfCards();

    // Sound and analytics.

    public override void Play<THooks>(Func<THooks, KRTAudioHook> pick) => pick((THooks)KRTCoreAudioHooks.instance).Play();

    /// <summary>
    /// The result is the length of the shuffle sound alone. The flourish starts at the same time
    /// and is not counted, and a missing clip gives 0, so a caller that waits for the result does
    /// not wait at all.
    /// </summary>
    public override float PlayShuffle()
    {
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        sounds.shuffleSound.Play();
        sounds.playGameFlourish.Play();
        return sounds.shuffleSound.clip?.Length ?? 0;
    }

    public override void LogEvent(AnalyticsServices services, string name, Dictionary<string, string>? parameters = null) =>
        KRTAnalyticsManager.instance.LogEvent(services, name, parameters);

    // Game manager.

    public override KRTCardLoader? cardLoader => Game.cardLoader;

    public override Camera? camera => Game.gameCamera;

    public override bool isMigratedNativeUser => Game.isMigratedNativeUser;

    public override IReadOnlyList<KRTDealDataAsset> tutorialDeals => Game.tutorialDeals;

    public override void SaveSoon() => Game.SaveSoon();

    public override void NoteUnsavedMove() => Game.NoteUnsavedMove();

    public override void KeepFullFrameRate(float seconds) => Game.ResetFrameRateLimiterTimer(seconds);

    public override void ScheduleMemoryCleanup() => Game.ScheduleMemoryCleanup(1);
}
