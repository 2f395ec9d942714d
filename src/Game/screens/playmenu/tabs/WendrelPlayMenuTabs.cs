/*
 * Fills the manager's template list and default configuration with three tabs, from left to right.
 */
using KRT.Localization;
using KRT.UI;
using End = KRT.UI.KRTPlayMenuHeaderButtonEndType;

namespace Wendrel;

/// <summary>This game's play menu tabs. They have no actions yet, so the manager's <c>featureSupported</c> stays off.</summary>
public static class WendrelPlayMenuTabs
{
    /// <summary>
    /// Must run before a header is attached, because the manager reads both values at that moment;
    /// existing headers keep their old tabs. Both values are replaced, not extended.
    /// </summary>
    public static void Configure(KRTPlayMenuHeaderManager manager)
    {
        manager.layoutTemplates = [Content.Load<Template>("screens/play-menu-tabs")!];
        manager.defaultConfig = new KRTPlayMenuHeaderConfigData
        {
            backgroundColor = Color.Parse("#F6F2E9"),
            uiMatchingColor = Color.Parse("#245746"),
            headerButtonsData =
            [
                Tab("Easy", LocKey.Game.PLAY_TAB_EASY, LocKey.Game.DRAW_OPTION_1, End.Left, isSelected: true),
                Tab("Classic", LocKey.Game.PLAY_TAB_CLASSIC, LocKey.Game.DRAW_OPTION_3, End.Middle, isSelected: false),
                Tab("Vegas", LocKey.Game.SCORING_VEGAS, LocKey.Game.PLAY_TAB_STAKES, End.Right, isSelected: false),
            ],
        };
    }

    /// <summary>
    /// The name is a fixed lookup key and is not translated. The two texts are translated here,
    /// once, so they keep the language in use when Configure runs.
    /// </summary>
    private static KRTPlayMenuButtonHeaderData Tab(
        string name, LocKey.Game mainText, LocKey.Game subText, End end, bool isSelected) => new()
        {
            buttonName = name,
            mainText = KRTLocalization.Get(mainText),
            subText = KRTLocalization.Get(subText),
            buttonEndType = end,
            initiallySelected = isSelected,
        };
}
