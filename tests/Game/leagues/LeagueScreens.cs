/*
 * Supplies the views for the leagues tests: it builds the play menu from its template, passes
 * changes of the window on to the views of the leagues, and counts the relaxed games asked for.
 */
using KRT.UI;
using VMC;
using VMC.Leagues;

namespace Wendrel.Tests;

internal sealed class LeagueScreens : VMCUIManager
{
    public override KRTLazyLoadingDefinitions templateDefs { get; } = new WendrelLazyLoadingDefinitions();

    public int GamesDealt { get; private set; }

    public override void ShowSettingsMenu() { }

    public override IReadOnlyList<string> GetLeaderboardNames() => [];

    public override IReadOnlyList<string> GetYourBestHeaders() => [];

    public override void HandleScreenResize()
    {
        base.HandleScreenResize();
        // The base comes first, so that currentLayout is read only after it has dealt with the new
        // size.
        VMCLeaguesManager.instance.uiManager.HandleScreenResize(currentLayout);
    }

    protected override void InitSupportedOrientations() => inGameHeader!.Init(currentLayout, supportedLayouts);

    protected override bool IsToolbarButtonsActive() => true;

    protected override KRTPlayMenuController BuildPlayMenuController() =>
        InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu")!);

    /// <summary>
    /// Only counts; the state of LeagueTable stays as the test has set it.
    /// </summary>
    protected override void DealNewGameFromPlayMenu() => GamesDealt++;
}
