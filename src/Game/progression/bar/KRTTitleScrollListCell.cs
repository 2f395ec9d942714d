/*
 * Holds the parts of one row in the title list, with a pair of colors each for the background and
 * the text; it has no logic of its own.
 */
namespace KRT.UI;

/// <summary>One title in the list.</summary>
public class KRTTitleScrollListCell : Component
{
    public enum TitleState { Unlocked, Selected, Locked }

    public SceneObject selectedCheck = null!;
    public SceneObject newBadge = null!;
    public Image selectedCellBG = null!;
    public KRTButton buttonCell = null!;
    public Color normalBGColor = Color.White;
    public Color selectedBGColor = Color.White;
    public Color textColorNormal = Color.White;
    public Color textColorLocked = Color.White;
    public Label titleName = null!;
    public Label titleLvl = null!;
}
