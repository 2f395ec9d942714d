using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the box for a new level.</summary>
public class KRTLevelUpElements : KRTMultiLayoutElementBase
{
    public CanvasGroup showHideCanvasGroup = null!;
    public LocalizeText txtLevel = null!;
    public LocalizeText? txtLevelShadow;

    /// <summary>The bare number, on the coin.</summary>
    public Label? levelNumber;

    public Label txtReward = null!;

    /// <summary>Celebrates the round levels.</summary>
    public SceneObject significantLevelObject = null!;

    public float significantLevelAnimationLength = 7;

    /// <summary>Closes the box.</summary>
    public KRTTextButton doneButton = null!;
}
