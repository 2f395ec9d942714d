/*
 * Holds the image and the size of one carousel cell.
 */
namespace KRT.UI;

/// <summary>One avatar.</summary>
public class KRTAvatarSelectorCell : KRTCarouselScrollerCellView
{
    public float cellSize = 420;
    public Image avatarImage = null!;
}
