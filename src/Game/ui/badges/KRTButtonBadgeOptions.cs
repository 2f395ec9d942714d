using KRT.Extensions;

namespace KRT.UI;

/// <summary>Where a badge sits on its element, and how large it is.</summary>
public readonly record struct KRTButtonBadgeOptions(KRTBadge.Location badgeLocation, PivotPreset pivot, Vector2 offset, float scale)
{
    public KRTButtonBadgeOptions(KRTBadge.Location badgeLocation, PivotPreset pivot) : this(badgeLocation, pivot, default, 1) { }

    public KRTButtonBadgeOptions(Vector2 offset, float scale = 1)
        : this(KRTBadge.Location.BottomRight, PivotPreset.MiddleCenter, offset, scale) { }

    public KRTButtonBadgeOptions(float scale) : this(default(Vector2), scale) { }
}
