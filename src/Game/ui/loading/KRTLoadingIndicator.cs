namespace KRT.UI;

/// <summary>Blocks the screens while something loads, and shows that it goes on.</summary>
public class KRTLoadingIndicator : Component
{
    public const float DEFAULT_DISPLAY_DELAY = 0.5f;

    public SceneObject inputBlocker = null!;
    public SceneObject visuals = null!;
    public RectTransform? safeAreaContainer;
    public Button cancelButton = null!;
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
}
