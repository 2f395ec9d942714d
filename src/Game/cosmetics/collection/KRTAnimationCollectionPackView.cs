namespace KRT.UI;

/// <summary>A pack of winning shows.</summary>
public class KRTAnimationCollectionPackView : Component
{
    public Label packHeaderLabel = null!;
    public Label? packSubheaderLabel;
    public Grid itemCollectionContainer = null!;
    public Template packItemViewTemplate = null!;
}
