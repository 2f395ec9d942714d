/*
 * Ties the game's UI to the base manager's life cycle. OnCreate publishes the instance, and
 * DoFirstUpdate sets up the toolbar, header and play menu, creates the hint elements and the deal
 * label, and then applies layout and handedness. Later updates, resizes and handedness changes run
 * the base behaviour first and are passed on to the views added here. Pushed and popped views also
 * decide whether the publisher's button shows with the settings menu.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>Klondike's UI manager: its additional views and the callbacks of the HUD's buttons.</summary>
public partial class WendrelUIManager : KRTUIManager
{
    private static readonly Static<WendrelUIManager> s_gameInstance = new();

    /// <summary>
    /// Valid only after OnCreate has run. The ! makes no check, so earlier callers would receive
    /// null.
    /// </summary>
    public static WendrelUIManager gameInstance => s_gameInstance.Value!;

    public WendrelLazyLoadingDefinitions wenTemplateDefs { get; } = new();

    /// <summary>
    /// Gives the base class the same object as wenTemplateDefs, so common and game-specific
    /// template paths come from one set of definitions.
    /// </summary>
    public override KRTLazyLoadingDefinitions templateDefs => wenTemplateDefs;

    private static GameLogic gameLogic => GameLogic.gameInstance;

    private static WendrelUserSettings settings => GameManager.AsGM.gameSettings;

    protected override void OnCreate()
    {
        base.OnCreate();
        s_gameInstance.Value = this;
    }

    public override void DoFirstUpdate()
    {
        // Comes first because the setup methods below use toolBar, inGameHeader and playMenu
        // without null checks.
        base.DoFirstUpdate();
        SetupToolbar();
        SetupHeader();
        SetupPlayMenu();
        CreateHintElements();
        CreateGameNumberText();
        persistentViews.Add(toolBar!);
        persistentViews.Add(inGameHeader!);
        // Runs once the views exist, so that the deal label and the hint banner receive the
        // current layout without waiting for a real resize. Handedness likewise needs the toolbar
        // and header in place.
        HandleScreenResize();
        ApplyHandedness(settings.handedness);
        FirstUses.PrepareLater();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        specialEventToolbar.Live()?.DoUpdate(argTimeVals);
    }

    public override void HandleScreenResize()
    {
        base.HandleScreenResize();
        hintBanner?.HandleScreenSizeChanged(currentLayout);
        dailyChallengesMenu.Live()?.HandleScreenSizeChanged(currentLayout);
        settingsMenu.Live()?.HandleScreenSizeChanged(currentLayout);
        statisticsMenu.Live()?.HandleScreenSizeChanged(currentLayout);
        gameNumberText?.HandleScreenSizeChanged(currentLayout);
        // Placed last, after the banner and the other views have taken on the new layout.
        PositionHintBanner();
    }

    public override void HandleHandednessChanged(KRTHandedness argHandedness)
    {
        base.HandleHandednessChanged(argHandedness);
        ApplyHandedness(argHandedness);
    }

    protected override void HandlePushedView(KRTIPresentableUIView argView, bool forceInstantDim)
    {
        base.HandlePushedView(argView, forceInstantDim);
        // Within this method the local settings is the menu and hides the property of the same
        // name. Pushing the menu itself shows the button, and pushing another view over the
        // displayed menu hides it. If the menu is not displayed, the button is left as it is.
        if (settingsMenu.Live() is not { } settings)
            return;
        // The publisher's button is shown only while the settings menu is the top view.
        if (argView == settings)
            KRTVelquistEventHandler.ShowVelquistButton(true);
        else if (IsViewDisplayed(settings))
            KRTVelquistEventHandler.HideVelquistButton();
    }

    protected override void HandlePoppedView(KRTIPresentableUIView argView)
    {
        base.HandlePoppedView(argView);
        // Brings the button back when a view above the settings menu closes and the menu is on top
        // again. Popping the menu itself is excluded.
        if (settingsMenu.Live() is { } settings && argView != settings && GetTopDisplayedView() == settings)
            KRTVelquistEventHandler.ShowVelquistButton(true);
    }

    /// <summary>
    /// Any orientation other than landscape is reported as portrait.
    /// </summary>
    public override string GetCurrentDeviceAndOrientationString() =>
        currentLayout.orientation == KRTLayout.LayoutOrientations.Landscape ? "landscape" : "portrait";

    /// <summary>
    /// Shared by the first update and later changes, so both give the toolbar and header the same
    /// treatment. A bar that does not exist is skipped.
    /// </summary>
    private void ApplyHandedness(KRTHandedness handedness)
    {
        toolBar?.HandleHandednessChanged(handedness);
        inGameHeader?.HandleHandednessChanged(handedness);
    }

    private static void LogEvent(AnalyticsServices services, string name) => KRTAnalyticsManager.instance.LogEvent(services, name);
}
