using KRT.Common;

namespace KRT.UI;

/// <summary>Gives an element other anchors in wide and in tall windows, and if wanted others again on tablets.</summary>
public class KRTOrientationAnchors : Component
{
    private bool _isLandscape;

    // Left, bottom, right, top, as fractions of the parent.
    public Vector4 landscape = new(0, 0, 1, 1);
    public Vector4 portrait = new(0, 0, 1, 1);
    public Vector4? tabletLandscape;
    public Vector4? tabletPortrait;

    public KRTOrientationChangeEvent? orientationReference;

    public bool isTablet => KRTUtil.IsDeviceTablet();

    private bool IsLandscape => orientationReference.Live() is { } reference
        ? reference.currentScreenOrientation == KRTLayout.LayoutOrientations.Landscape
        : !Window.IsPortrait;

    protected override void OnEnable() => UpdateOrientationAnchors();

    // The element itself need not change its size when the window turns.
    protected override void OnLateFrame()
    {
        if (IsLandscape != _isLandscape)
            UpdateOrientationAnchors();
    }

    public void UpdateOrientationAnchors()
    {
        _isLandscape = IsLandscape;
        if (_isLandscape)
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
