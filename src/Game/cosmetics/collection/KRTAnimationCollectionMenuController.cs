/*
 * Drives the menu of collected card shows and the preview of one on the table. A tapped item
 * reaches StartAnimationPreview, which prepares the table, hides the surrounding UI, fades the
 * menu and plays the show through a queue of its own. DoUpdate advances it until a tap, the end of
 * the show, a new screen size or the closing of the menu leads to StopAnimationPreview. That
 * brings back only the menu; the cards, HUD and shared dimmer are restored in ViewWillBeDismissed.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The winning animation collection: lists all winning animations by pack. A tap previews one on the table, and another tap ends the
/// preview.
/// </summary>
public class KRTAnimationCollectionMenuController
    : KRTMultiLayoutUI<KRTAnimationCollectionMenuElements>, KRTIDimmableView, KRTIFullScreenCover
{
    public const string SETTINGS_MENU_ENTRY_ID = "WINNING_ANIMATION_COLLECTION";
    /// <summary>
    /// Serves both as the length of the fade and as the time after a start in which taps are
    /// ignored, so a change affects both.
    /// </summary>
    public const float PREVIEW_TRANSITION_DURATION = 0.2f;

    private const float PREVIEW_TIME_LIMIT = 5, RETURN_DELAY = 0.1f;

    private readonly KRTWinningSequenceQueue previewSequenceQueue = new();
    private KRTTweenSequenceController? transitionTweenSequence;
    private Action? onDoneButtonPressed;
    /// <summary>
    /// The first flag is cleared by each stop. The second stays set, so the table is restored on
    /// closing even if the preview ended long before.
    /// </summary>
    private bool previewAnimationRunning, wasPreviewAnimationShown;
    private float previewElapsedTime;

    public KRTBackgroundDimmer _dimmer = null!;

    /// <summary>Faded out during a preview.</summary>
    public CanvasGroup dimmerCanvasGroup = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => true;

    public virtual bool clickingDimmerDismissesView => KRTUIManager.instance.isTablet;

    /// <summary>
    /// Covers the fades as well as the show, so no new preview starts while the menu is still
    /// coming back.
    /// </summary>
    private bool IsBusy => previewAnimationRunning || transitionTweenSequence is { isPlaying: true };

    private static KRTWinningAnimations? collection => KRTGameLogic.instance.winningAnimations;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(static e => e.Init());
        ForEachLayout(e => e.SetOnDoneButtonPressed(OnDoneButtonPressed));
    }

    public void SetAnimationCollectionPacks(IReadOnlyList<KRTWinningAnimationPack> argPacks)
    {
        // Without a collection, index 0 counts as the current pack.
        int current = collection?.GetCurrentWinningAnimationPackIndex() ?? 0;
        ForEachLayout(e => e.SetAnimationCollectionPacks(argPacks, current));
        ForEachLayout(e => e.SetOnCollectedItemButtonPressedCallback(OnCollectedItemButtonPressed));
    }

    /// <summary>Sets the callback that runs when the menu begins to close.</summary>
    public void SetOnDoneButtonPressed(Action? argAction) => onDoneButtonPressed = argAction;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (!previewAnimationRunning)
            return;
        // The show may end within this call; a tap in the same update then finds the flag cleared
        // in StopAnimationPreview and changes nothing.
        previewSequenceQueue.DoUpdate(argTimeVals);
        // With a threshold of 0.2, a tap released at 0.15 is ignored and one released at 0.25 ends
        // the preview.
        previewElapsedTime += argTimeVals.deltaGameTime;
        // The tap that started the preview must not end it.
        if (previewElapsedTime >= PREVIEW_TRANSITION_DURATION && Input.Pointer.Phase == PointerPhase.Ended)
            StopAnimationPreview(true);
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        StopAnimationPreview(false);
        ScrollToCurrentPack();
    }

    public virtual void ViewWillBeShown() => ScrollToCurrentPack();

    public virtual void ViewWillBeDismissed()
    {
        StopAnimationPreview(false);
        // Without a preview the table and the HUD were not touched, so there is nothing to
        // restore.
        if (!wasPreviewAnimationShown)
            return;
        KRTGameLogic.instance.ResetCardsAfterWinningAnimationPreview();
        KRTUIManager.instance.ShowHUD(true);
        KRTUIManager.instance.SetSharedDimmerViewActive(true);
        ShowResultsCrossPromoTray(show: true);
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }

    // The tap that ends a preview also hits the dimmer.
    public virtual void ViewDismissedByClickingDimmer()
    {
        if (!IsBusy)
            OnDoneButtonPressed();
    }

    private static void ShowResultsCrossPromoTray(bool show)
    {
        KRTUIManager ui = KRTUIManager.instance;
        // The tray is touched only while the results screen is showing, and it comes back only if
        // that screen supports it in the current layout.
        if (ui.GetShowingUI<KRTResultsController>() is { } results && ui.resultsScreenCrossPromoTray.Live() is { } tray)
            tray.UpdateCrossPromoTrayVisibility(show && results.LayoutSupportsTray(KRTUIManager.currentLayout));
    }

    public void OnDoneButtonPressed()
    {
        bool dismissed = KRTUIManager.instance.DismissView(
            this, argOnViewTweenComplete: static () => KRTGameManagerBase.instance.OnBlockingViewDismissed());
        // The callback runs only if the dismissal was accepted.
        if (dismissed)
            onDoneButtonPressed?.Invoke();
    }

    public void OnCollectedItemButtonPressed(KRTWinningAnimationObject animation) => StartAnimationPreview(animation);

    public void StartAnimationPreview(KRTWinningAnimationObject animation)
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        // Checked before anything is changed, so leaving here, be it for a running preview, a fade
        // or a missing deck, needs no clean-up.
        if (IsBusy || logic.playfieldBase is not { deck: { } deck } playfield)
            return;
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "SettingSelected", new Dictionary<string, string> { ["SettingSelection"] = animation.name });
        playfield.Object.Active = true;
        logic.PrepareCardsForWinningAnimationPreview();
        KRTUIManager.instance.ShowHUD(false);
        logic.hintManagerBase!.ClearHints();
        KRTUIManager.instance.SetSharedDimmerViewActive(false);
        ShowResultsCrossPromoTray(show: false);
        ForEachLayout(static e => e.SetAnimationPreviewMode(true));
        StartPreviewModeTransition(showPreview: true, 0);

        IReadOnlyList<KRTCardStack>? foundations = playfield.GetWinningAnimationFoundationCardStacks();
        Rect area = playfield.GetWinningRect(), window = playfield.GetCameraRect(), card = playfield.GetCurrentCardRect();
        KRTWinningAnimationBase preview = animation.GetWinningAnimation(deck, area, window, card);
        preview.Initialize(foundations, deck, area, window, card);
        // Makes the queue's SkipSequence leave the preview alone; a tap ends it through
        // StopAnimationPreview instead.
        preview.canBeSkipped = false;
        preview.timeLimit = PREVIEW_TIME_LIMIT;
        preview.isDisplayingPreview = true;
        preview.centerOnRectParameters = true;
        // Set before BeginSequences: a show that completes at once calls StopAnimationPreview,
        // which returns early without this flag and would leave the menu faded.
        previewAnimationRunning = wasPreviewAnimationShown = true;
        previewElapsedTime = 0;
        previewSequenceQueue.Enqueue([preview]);
        previewSequenceQueue.BeginSequences(() => StopAnimationPreview(true), null, null);
    }

    public void StopAnimationPreview(bool animate)
    {
        if (!previewAnimationRunning)
            return;
        // Cleared first, so a call that leads back here during the cancel returns at the check
        // above.
        previewAnimationRunning = false;
        // The queue's completion callback is this method, so the queue is cancelled without
        // calling it.
        previewSequenceQueue.CancelAllSequences(false);
        // The fade into the preview may still be running, for example when the screen size changes
        // right after the start, and must not work against the values set below.
        transitionTweenSequence?.CancelSequence();
        ForEachLayout(static e => e.SetAnimationPreviewMode(false));
        // A cancelled fade can leave the dimmer partly transparent, and without animate no later
        // fade would correct it.
        dimmerCanvasGroup.Alpha = 1;
        if (animate)
            StartPreviewModeTransition(showPreview: false, RETURN_DELAY);
    }

    private void StartPreviewModeTransition(bool showPreview, float delay)
    {
        transitionTweenSequence = new KRTTweenSequenceController();
        // Both tweeners get the same duration and delay, so the menu and its dimmer change
        // together.
        transitionTweenSequence.AddTweener(
            currentlyDisplayedElement.GetPreviewModeTransitionTweener(showPreview, PREVIEW_TRANSITION_DURATION, delay));
        transitionTweenSequence.AddTweener(
            KRTAnimationCollectionMenuElements.CreatePreviewFade(dimmerCanvasGroup, showPreview, PREVIEW_TRANSITION_DURATION, delay));
        transitionTweenSequence.StartSequence();
    }

    private void ScrollToCurrentPack() =>
        currentlyDisplayedElement.SetScrollToPackIndex(collection?.GetCurrentWinningAnimationPackIndex() ?? 0);
}
