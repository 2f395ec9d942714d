namespace KRT.UI;

/// <summary>One show of a pack: locked, still to be found, or found.</summary>
public class KRTAnimationCollectionPackItemView : Component
{
    public enum CollectionState { Locked, Uncollected, Collected }

    public Button lockedButton = null!;
    public Button uncollectedButton = null!;
    public Button collectedButton = null!;
    public Image collectedItemImage = null!;
    public Label itemNameLabel = null!;
    public ClipPlayer? animationUnlockedAnimation;
    public Image? collectedItemEffectImage;
}
