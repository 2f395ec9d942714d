/*
 * Picks one of four sets of anchors and writes it to the element's rect. OnEnable applies the set
 * for the current orientation; after that, OnLateFrame compares the orientation with the one last
 * applied and applies again only when they differ. A change to the public fields alone therefore
 * shows only after the next call of UpdateOrientationAnchors or the next turn.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>Gives an element different anchors in landscape and portrait, and optionally separate ones on tablets.</summary>
public class KRTOrientationAnchors : Component
{
    private bool _isLandscape;

    // Fractions of the parent.
    public float landscapeXMinimum, landscapeYMinimum, landscapeXMaximum = 1, landscapeYMaximum = 1;
    public float portraitXMinimum, portraitYMinimum, portraitXMaximum = 1, portraitYMaximum = 1;

    public bool useTabletLandscapeValues;
    public float tabletLandscapeXMinimum, tabletLandscapeYMinimum, tabletLandscapeXMaximum = 1, tabletLandscapeYMaximum = 1;

    public bool useTabletPortraitValues;
    public float tabletPortraitXMinimum, tabletPortraitYMinimum, tabletPortraitXMaximum = 1, tabletPortraitYMaximum = 1;

    public KRTOrientationChangeEvent? orientationReference;

    public bool isTablet => KRTUtil.IsDeviceTablet();

    /// <summary>
    /// A live reference decides with its last reported orientation, which is portrait until its
    /// first report; without one, the window's shape decides.
    /// </summary>
    private bool IsLandscape => orientationReference.Live() is { } reference
        ? reference.currentScreenOrientation == KRTLayout.LayoutOrientations.Landscape
        : !Window.IsPortrait;

    protected override void OnEnable() => UpdateOrientationAnchors();

    // Polled, because the element's own size may not change with the orientation.
    protected override void OnLateFrame()
    {
        if (IsLandscape != _isLandscape)
            UpdateOrientationAnchors();
    }

    public void UpdateOrientationAnchors()
    {
        // Stored before the anchors are applied, so that OnLateFrame sees no difference and does
        // not apply them again in each frame.
        _isLandscape = IsLandscape;
        if (_isLandscape)
            SetLandscapeOrientation();
        else
            SetPortraitOrientation();
    }

    public void SetLandscapeOrientation()
    {
        // A tablet without its flag set falls back to the plain landscape values.
        if (isTablet && useTabletLandscapeValues)
            Apply(tabletLandscapeXMinimum, tabletLandscapeYMinimum, tabletLandscapeXMaximum, tabletLandscapeYMaximum);
        else
            Apply(landscapeXMinimum, landscapeYMinimum, landscapeXMaximum, landscapeYMaximum);
    }

    public void SetPortraitOrientation()
    {
        if (isTablet && useTabletPortraitValues)
            Apply(tabletPortraitXMinimum, tabletPortraitYMinimum, tabletPortraitXMaximum, tabletPortraitYMaximum);
        else
            Apply(portraitXMinimum, portraitYMinimum, portraitXMaximum, portraitYMaximum);
    }

    private void Apply(float left, float bottom, float right, float top)
    {
        if (!IsRunning)
            return;
        Rect.AnchorMin = new Vector2(left, bottom);
        Rect.AnchorMax = new Vector2(right, top);
    }
}
