namespace KRT.UI;

/// <summary>One look to choose, or the cell for an own photo.</summary>
public partial class KRTCustomizeItem : Component
{
    public Image targetImage = null!;
    public KRTTextButton targetButton = null!;

    /// <summary>What is scrolled into view for it.</summary>
    public RectTransform ScrollToSizer = null!;

    public SceneObject roundedNorm = null!;
    public SceneObject squaredNorm = null!;
    public SceneObject darkModeIcon = null!;
    public SceneObject? puzzlePieceIcon;
    public SceneObject? dropShadow;

    /// <summary>Rounds pictures that have corners; cards have round ones.</summary>
    public SceneObject? corners;

    public Image progressCountImage = null!;
    public Label progressCountText = null!;
    public SceneObject lockedIcon = null!;
    public SceneObject customView = null!;
    public Image customViewAddIcon = null!;
    public Fitter customViewAddIconRatio = null!;
    public Image customViewBG = null!;
    public Sprite? customViewBGSquare;
    public Sprite? customViewBGRounded;
    public SceneObject? downloadIcon;
    public SceneObject? parentDownloadingOverlay;
    public Label? lblDownloadStatus;
    public Slider? sliderDownloadProgress;
}
