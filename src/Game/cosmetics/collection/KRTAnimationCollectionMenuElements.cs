namespace KRT.UI;

/// <summary>One layout of the collection.</summary>
public class KRTAnimationCollectionMenuElements : KRTMultiLayoutElementBase
{
    public ScrollView scrollRect = null!;
    public KRTTextButton doneButton = null!;
    public LayoutGroup packCollectionContainer = null!;
    public Template packViewTemplate = null!;
    public CanvasGroup packCollectionCanvasGroup = null!;
}
