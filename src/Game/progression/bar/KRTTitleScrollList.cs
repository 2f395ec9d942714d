namespace KRT.UI;

/// <summary>The titles that were earned, and the next one.</summary>
public class KRTTitleScrollList : Component
{
    public const int NUM_LOCKED_TITLES_TO_DISPLAY = 1;

    public RectTransform? tabAreaParent;

    /// <summary>Queen or king.</summary>
    public KRTToggleGroup? toggleGender;

    public RectTransform scrollAreaParent = null!;
    public ListView scroller = null!;
    public Template cellTemplate = null!;
    public RectTransform resizeTransform = null!;

    /// <summary>The panel's height without rows and tabs.</summary>
    public float minimumHeight;

    public float tabAreaHeight;
    public int maxItemsBeforeScrolling = 6;

    /// <summary>How much of one more row shows that the list goes on.</summary>
    public float nextItemTeasePercentage = 0.5f;
}
