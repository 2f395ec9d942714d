using KRT.UI;

namespace Wendrel;

/// <summary>This game's tabs. They have no meaning yet, so the manager's <c>featureSupported</c> stays off.</summary>
public static class WendrelPlayMenuTabs
{
    public static void Configure(KRTPlayMenuHeaderManager manager)
    {
        manager.layoutTemplates = [Content.Load<Template>("screens/play-menu-tabs")!];
        manager.defaultConfig = new KRTPlayMenuHeaderConfigData
        {
            backgroundColor = Color.Parse("#F6F2E9"),
            uiMatchingColor = Color.Parse("#245746"),
            headerButtonsData =
            [
                Tab("Easy", "Draw 1", KRTPlayMenuHeaderButtonEndType.Left, isSelected: true),
                Tab("Classic", "Draw 3", KRTPlayMenuHeaderButtonEndType.Middle, isSelected: false),
                Tab("Vegas", "For stakes", KRTPlayMenuHeaderButtonEndType.Right, isSelected: false),
            ],
        };
    }

    private static KRTPlayMenuButtonHeaderData Tab(string name, string subText, KRTPlayMenuHeaderButtonEndType end, bool isSelected) =>
        new() { buttonName = name, mainText = name, subText = subText, buttonEndType = end, initiallySelected = isSelected };
}
