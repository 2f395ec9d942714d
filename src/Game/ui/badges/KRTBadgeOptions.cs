using KRT.Extensions;

namespace KRT.UI;

/// <summary>The badge options of this element: position and scale.</summary>
public class KRTBadgeOptions : Component
{
    public KRTBadge.Location badgeLocation = KRTBadge.Location.BottomRight;
    public PivotPreset pivotLocation = PivotPreset.MiddleCenter;
    public Vector2 offset;
    public float scale = 1;

    public KRTButtonBadgeOptions badgeOptions => new(badgeLocation, pivotLocation, offset, scale);
}
