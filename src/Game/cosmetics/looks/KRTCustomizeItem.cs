namespace KRT.UI;

/// <summary>One cell of the customization picker: a design, or the button that adds a photo.</summary>
public partial class KRTCustomizeItem : Component
{
    public Image targetImage = null!;
    public KRTTextButton targetButton = null!;

    /// <summary>The rectangle that is scrolled into view for this cell.</summary>
    public RectTransform ScrollToSizer = null!;

    public SceneObject roundedNorm = null!;
    public SceneObject squaredNorm = null!;
    public SceneObject darkModeIcon = null!;
    public SceneObject? puzzlePieceIcon;
    public SceneObject? dropShadow;

    /// <summary>Rounds the corners of rectangular images; card images are already rounded.</summary>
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
    public Slider sliderDownloadProgress = null!;
}
