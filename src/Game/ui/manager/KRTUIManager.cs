using KRT.Common;
using KRT.Goals;
using KRT.Loading;

namespace KRT.UI;

/// <summary>
/// The UI manager owns the toolbar, header and play menu, and has a method that shows each view, so that features do not create or push
/// views themselves.
/// </summary>
public abstract partial class KRTUIManager : KRTUIManagerBase<KRTUIManager>
{
    public KRTToolbarController? toolBar { get; protected set; }

    public KRTHeaderController? inGameHeader { get; protected set; }

    public KRTPlayMenuController? playMenu { get; protected set; }

    public KRTToastManager? toastManager { get; protected set; }

    public KRTLoadingIndicator? loadingIndicator { get; protected set; }

    public KRTReplayController? replayController { get; protected set; }

    // Where the puzzle appears, if that feature is enabled.
    public bool shouldShowPuzzlePieceTimerOnResultsScreen = true;
    public bool shouldShowPuzzlePieceBadgeOnPlayMenu = true;

    public abstract KRTLazyLoadingDefinitions templateDefs { get; }

    protected static KRTGameManagerBase gameManager => KRTGameManagerBase.instance;

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        RemoveLeftovers();
        toolBar = templateDefs.defaultToolbarPath.LoadFromResources()!.Create<KRTToolbarController>(uiRoot.Object);
        toolBar.Object.Index = 1;
        CreateInGameHeader();
        InitPlayMenu();
        loadingIndicator = Content.Load<Template>("screens/loading-indicator")!.Create<KRTLoadingIndicator>(uiRoot.Object);
        loadingIndicator.setVisibilityDelegate = SetLoadingIndicatorVisibility;
        PrecacheProgressionUI();
        gameManager.baseSettings.handedness.onValueChanged += HandleHandednessChanged;
        toastManager = CreateToastManager();
        toastManager.DoFirstUpdate();
        // Subscribed even while goals are locked, since they may unlock during this run.
        KRTGoalsManager.instance.onNewGoalsReady += UpdateGoalsButtonBadgeIfNeeded;
        if (KRTPlayMenuHeaderManager.FeatureIsSupported)
            KRTPlayMenuHeaderManager.instance.DoFirstUpdate();
        CreateResultsScreenCrossPromoTray();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (KRTProgressionManager.IsProgressionEnabled)
            progressionBarController?.DoUpdate(argTimeVals);
        toastManager?.DoUpdate(argTimeVals);
        toolBar?.DoUpdate(argTimeVals);
        timedEventToolbar?.DoUpdate(argTimeVals);
        weeklyEventsPlayfieldButton?.DoUpdate(argTimeVals);
        if (KRTPlayMenuHeaderManager.FeatureIsSupported)
            KRTPlayMenuHeaderManager.instance.DoUpdate(argTimeVals);
    }

    public override void HandleScreenResize()
    {
        base.HandleScreenResize();
        if (KRTProgressionManager.IsInitialized)
            progressionBarController?.HandleScreenSizeChanged(currentLayout);
        playMenu?.HandleScreenSizeChanged(currentLayout);
        dailyChallengeVictoryAnimation.Live()?.HandleScreenSizeChanged(currentLayout);
        toolBar?.HandleScreenSizeChanged(currentLayout);
        inGameHeader?.HandleScreenSizeChanged(currentLayout);
        barsOnToolbar.ForEach(FitBar);
        weeklyEventsPlayfieldButton?.HandleScreenSizeChanged(currentLayout);
        // Toasts stand on the bars and take the toolbar's width.
        toastManager?.HandleScreenSizeChanged(currentLayout);
    }

    public override bool OnAndroidBackButtonPressed()
    {
        // Whatever blocks taps also blocks the back key, even before the loading indicator is on the view stack.
        if (KRTLoadingScreenController.isCoveringGame || (loadingIndicator is { IsLoading: true } spinner && !IsViewDisplayed(spinner)))
            return true;
        // The title popup belongs to the progression bar, which is above the top view.
        if (progressionBarController is { visible: true } bar && bar.IsTitlePopupVisible())
        {
            bar.currentlyDisplayedElement.HideTitlesView(true);
            return true;
        }
        // The crown animation is not on the view stack, but must not be interrupted either.
        if (dailyChallengeVictoryAnimation.Live() is { Object.ActiveInTree: true } crown)
            return crown.calendarController.HandleBackButtonPressed();
        if (KRTGameLogic.instance is not { IsGameBeingReplayed: true } logic)
            return base.OnAndroidBackButtonPressed();
        logic.StopReplay();
        return true;
    }

    /// <summary>Also hides the playfield while a view covers it.</summary>
    public override bool CheckForUIVisibility(int argStartingIndex)
    {
        bool visible = base.CheckForUIVisibility(argStartingIndex);
        if (KRTGameLogic.instance.playfieldBase.Live() is { } playfield)
            playfield.Object.Active = visible;
        return visible;
    }

    protected override void HandlePushedView(KRTIPresentableUIView argView, bool forceInstantDim)
    {
        base.HandlePushedView(argView, forceInstantDim);
        // The new view is not on the stack yet.
        if (!WillAnyViewBeShowing())
            HandleFirstViewPushed();
    }

    protected override void HandlePoppedView(KRTIPresentableUIView argView)
    {
        base.HandlePoppedView(argView);
        if (!WillAnyViewBeShowing())
            HandleLastViewPopped();
    }

    protected virtual void HandleFirstViewPushed() => StopPlayButtonGlow();

    protected virtual void HandleLastViewPopped() => gameManager.OnBlockingViewDismissed();

    // A failed first update is retried. Objects from the failed attempt would otherwise remain as duplicates below everything.
    private void RemoveLeftovers()
    {
        persistentViews.Clear();
        barsOnToolbar.Clear();
        foreach (SceneObject leftover in uiRoot.Object.Children.ToArray())
            leftover.Destroy();
    }

    protected virtual void CreateInGameHeader()
    {
        inGameHeader = templateDefs.defaultHeaderPath.LoadFromResources()!.Create<KRTHeaderController>(uiRoot.Object);
        inGameHeader.Object.Index = 2;
    }

    /// <summary>A game with its own play menu creates it before this runs.</summary>
    protected virtual void InitPlayMenu()
    {
        playMenu = playMenu.Live() ?? InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu")!);
        playMenu.SetPlayMenuButtonCallback(PlayMenuButtons.Close, DismissPlayMenu);
    }
}
