namespace KRT.UI;

/// <summary>The elements of one layout of a paginated popup.</summary>
public partial class KRTPaginatedPopupElements : KRTMultiLayoutElementBase
{
    public const float PAGE_ANIMATION_DURATION = 0.35f;

    public CanvasGroup rootGroup = null!;
    public Label header = null!;
    public Button closeButton = null!;
    public Button prevButton = null!;
    public Button nextButton = null!;

    [Unbound("Our popups show no page number.")]
    public Label? pageCount;

    public Template? pageDotTemplate;
    public Color pageDotActiveColor = Color.White;
    public Color pageDotInactiveColor = Color.White;
    public LayoutGroup? pageDotGroup;

    // How far a drag must go, in 1/160 of an inch.
    public float pageTurnDragThreshold = 10;
    public float pageTurnDragDistance = 75;

    public List<KRTPaginatedPopupPage> pages = [];
}
