using KRT.Common;

namespace KRT.UI;

/// <summary>Gives an element other anchors in wide and in tall windows, and if wanted others again on tablets.</summary>
public class KRTOrientationAnchors : Component
{
    // Left, bottom, right, top, as fractions of the parent.
    public Vector4 landscape = new(0, 0, 1, 1);
    public Vector4 portrait = new(0, 0, 1, 1);
    public Vector4? tabletLandscape;
    public Vector4? tabletPortrait;

    public KRTOrientationChangeEvent? orientationReference;

    public bool isTablet => KRTUtil.IsDeviceTablet();

    protected override void OnEnable() => UpdateOrientationAnchors();

    public void UpdateOrientationAnchors()
    {
        bool isLandscape = orientationReference.Live() is { } reference
            ? reference.currentScreenOrientation == KRTLayout.LayoutOrientations.Landscape
            : !Window.IsPortrait;
        if (isLandscape)
            SetLandscapeOrientation();
        else
            SetPortraitOrientation();
    }

    public void SetLandscapeOrientation() => Apply(isTablet && tabletLandscape is { } tablet ? tablet : landscape);

    public void SetPortraitOrientation() => Apply(isTablet && tabletPortrait is { } tablet ? tablet : portrait);

    private void Apply(Vector4 anchors)
    {
        if (!IsRunning)
            return;
        Rect.AnchorMin = new Vector2(anchors.X, anchors.Y);
        Rect.AnchorMax = new Vector2(anchors.Z, anchors.W);
    }
}
