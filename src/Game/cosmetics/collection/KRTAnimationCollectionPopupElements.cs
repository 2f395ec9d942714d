namespace KRT.UI;

/// <summary>One layout of the box for a new show.</summary>
public class KRTAnimationCollectionPopupElements : KRTMultiLayoutElementBase
{
    public KRTAnimationCollectionPackView packView = null!;
    public Label headerText = null!;
}
