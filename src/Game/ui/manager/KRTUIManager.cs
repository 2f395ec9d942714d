using KRT.Common;
using KRT.Goals;
using KRT.Loading;

namespace KRT.UI;

/// <summary>
/// The one place that other parts ask for a screen. It owns the table's furniture (toolbar, header, play menu), shows and hides
/// it as one, and has an operation for each screen, so that no feature makes or pushes a view itself.
/// </summary>
public abstract partial class KRTUIManager : KRTUIManagerBase<KRTUIManager>
{
    public KRTToolbarController? toolBar { get; protected set; }

    public KRTHeaderController? inGameHeader { get; protected set; }

    public KRTPlayMenuController? playMenu { get; protected set; }

    public KRTToastManager? toastManager { get; protected set; }

    public KRTLoadingIndicator? loadingIndicator { get; protected set; }

    public KRTReplayController? replayController { get; protected set; }

    // Where the puzzle shows itself while it is switched on.
    public bool shouldShowPuzzlePieceTimerOnResultsScreen = true;
    public bool shouldShowPuzzlePieceBadgeOnPlayMenu = true;

    public abstract KRTLazyLoadingDefinitions templateDefs { get; }

    protected static KRTGameManagerBase? gameManager => KRTGameManagerBase.instance;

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
        if (gameManager is { } manager)
            manager.baseSettings.handedness.onValueChanged += HandleHandednessChanged;
        toastManager = CreateToastManager();
        toastManager.DoFirstUpdate();
        // Also while goals are still locked: they may open during this run.
        if (KRTGoalsManager.instance is { } goals)
            goals.onNewGoalsReady += UpdateGoalsButtonBadgeIfNeeded;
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
        toastManager?.HandleScreenSizeChanged(currentLayout);
        playMenu?.HandleScreenSizeChanged(currentLayout);
        dailyChallengeVictoryAnimation.Live()?.HandleScreenSizeChanged(currentLayout);
        toolBar?.HandleScreenSizeChanged(currentLayout);
        inGameHeader?.HandleScreenSizeChanged(currentLayout);
        barsOnToolbar.ForEach(FitBar);
        weeklyEventsPlayfieldButton?.HandleScreenSizeChanged(currentLayout);
    }

    public override bool OnAndroidBackButtonPressed()
    {
        // What blocks the clicks blocks the key, also before there is a spinner to take it.
        if (KRTLoadingScreenController.isCoveringGame || (loadingIndicator is { IsLoading: true } spinner && !IsViewDisplayed(spinner)))
            return true;
        // The titles drop from a bar above the view that is open.
        if (progressionBarController is { visible: true } bar && bar.IsTitlePopupVisible())
        {
            bar.currentlyDisplayedElement.HideTitlesView(true);
            return true;
        }
        // A crown on its way is no view, but it is not interrupted either.
        if (dailyChallengeVictoryAnimation.Live() is { Object.ActiveInTree: true } crown)
            return crown.calendarController.HandleBackButtonPressed();
        if (KRTGameLogic.instance is not { IsGameBeingReplayed: true } logic)
            return base.OnAndroidBackButtonPressed();
        logic.StopReplay();
        return true;
    }

    /// <summary>The cards are not drawn below a view that covers them.</summary>
    public override bool CheckForUIVisibility(int argStartingIndex)
    {
        bool visible = base.CheckForUIVisibility(argStartingIndex);
        if (KRTGameLogic.instance?.playfieldBase.Live() is { } playfield)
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

    protected virtual void HandleLastViewPopped() => gameManager?.OnBlockingViewDismissed();

    // A first update that failed is repeated: what it had made until then would stand below everything and twice.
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

    /// <summary>A game that has a menu of its own makes it before.</summary>
    protected virtual void InitPlayMenu()
    {
        playMenu = playMenu.Live() ?? InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu")!);
        playMenu.SetPlayMenuButtonCallback(PlayMenuButtons.Close, DismissPlayMenu);
    }
}
