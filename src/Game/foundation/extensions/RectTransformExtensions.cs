using KRT.Common;

namespace KRT.Extensions;

/// <summary>
/// Positions UI elements by anchor and pivot presets. All rectangles have their origin at the lower left, as in world space.
/// </summary>
public static class RectTransformExtensions
{
    /// <summary>Unknown presets change nothing.</summary>
    public static void SetAnchor(this RectTransform rectTransform, AnchorPreset preset)
    {
        if (preset is >= AnchorPreset.TopLeft and <= AnchorPreset.BottomRight)
        {
            rectTransform.AnchorMin = rectTransform.AnchorMax = PointOf((PivotPreset)preset);
            return;
        }
        (Vector2 min, Vector2 max)? anchors = preset switch
        {
            AnchorPreset.VerticalStretchLeft => (new Vector2(0, 0), new Vector2(0, 1)),
            AnchorPreset.VerticalStretchRight => (new Vector2(1, 0), new Vector2(1, 1)),
            AnchorPreset.VerticalStretchCenter => (new Vector2(0.5f, 0), new Vector2(0.5f, 1)),
            AnchorPreset.HorizontalStretchTop => (new Vector2(0, 1), new Vector2(1, 1)),
            AnchorPreset.HorizontalStretchMiddle => (new Vector2(0, 0.5f), new Vector2(1, 0.5f)),
            AnchorPreset.HorizontalStretchBottom => (new Vector2(0, 0), new Vector2(1, 0)),
            AnchorPreset.StretchAll => (new Vector2(0, 0), new Vector2(1, 1)),
            _ => null,
        };
        if (anchors is { } found)
            (rectTransform.AnchorMin, rectTransform.AnchorMax) = found;
    }

    /// <summary>The element moves so that its new pivot lies where the old one was. Unknown presets change nothing.</summary>
    public static void SetPivot(this RectTransform rectTransform, PivotPreset preset)
    {
        if (Enum.IsDefined(preset))
            rectTransform.Pivot = PointOf(preset);
    }

    public static void SetPivotAndKeepPosition(this RectTransform rectTransform, Vector2 pivot) =>
        rectTransform.SetPivot(pivot, keepPlace: true);

    public static void SetAnchoredPosition(this RectTransform rectTransform, float x, float y) =>
        rectTransform.AnchoredPosition = new Vector2(x, y);

    public static void SetAnchoredPositionX(this RectTransform rectTransform, float x) =>
        rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { X = x };

    public static void SetAnchoredPositionY(this RectTransform rectTransform, float y) =>
        rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { Y = y };

    public static void SetSizeDelta(this RectTransform rectTransform, float x, float y) => rectTransform.SizeDelta = new Vector2(x, y);

    public static void SetSizeDeltaX(this RectTransform rectTransform, float x) =>
        rectTransform.SizeDelta = rectTransform.SizeDelta with { X = x };

    public static void SetSizeDeltaY(this RectTransform rectTransform, float y) =>
        rectTransform.SizeDelta = rectTransform.SizeDelta with { Y = y };

    /// <summary>The element's axis-aligned bounding rectangle in world space.</summary>
    public static Rect GetWorldRect(this RectTransform rectTransform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectTransform.Corners(corners);
        return Bounds.Of(corners).Rect;
    }

    /// <summary>The element's bounding rectangle in canvas units, from the window's centre.</summary>
    public static Rect GetCanvasSpaceRect(this RectTransform rectTransform)
    {
        Rect world = rectTransform.GetWorldRect();
        float scale = KRTCoordinatesUtil.CanvasScale;
        return new Rect(world.X / scale, world.Y / scale, world.Width / scale, world.Height / scale);
    }

    /// <summary>The element's bounding rectangle in pixels, from the window's lower left corner.</summary>
    public static Rect GetScreenSpaceRect(this RectTransform rectTransform) => BoundsExtensions.ToScreen(rectTransform.GetWorldRect());

    /// <summary>The preset's point on the element, in canvas units from the window's centre.</summary>
    public static Vector2 GetCanvasSpacePivotPoint(this RectTransform rectTransform, PivotPreset preset) =>
        rectTransform.GetWorldPivotPoint(preset) / KRTCoordinatesUtil.CanvasScale;

    /// <summary>The preset's point on the element, in world space.</summary>
    public static Vector2 GetWorldPivotPoint(this RectTransform rectTransform, PivotPreset preset)
    {
        Rect area = rectTransform.GetWorldRect();
        return area.Min + area.Size * PointOf(preset);
    }

    /// <summary>The world-space offset that moves the element's preset point to <paramref name="worldPoint"/>.</summary>
    public static Vector2 AlignToPoint(this RectTransform rectTransform, Vector2 worldPoint, PivotPreset preset) =>
        worldPoint - rectTransform.GetWorldPivotPoint(preset);

    /// <summary>The world-space offset that moves the element's preset point onto the target's preset point.</summary>
    public static Vector2 AlignToContainer(
        this RectTransform rectTransform, RectTransform target, PivotPreset preset, PivotPreset targetPreset) =>
        rectTransform.AlignToPoint(target.GetWorldPivotPoint(targetPreset), preset);

    // The presets are numbered row by row from the top left.
    private static Vector2 PointOf(PivotPreset preset)
    {
        if (preset is >= PivotPreset.TopLeft and <= PivotPreset.BottomRight)
            return new Vector2((int)preset % 3 / 2f, 1 - (int)preset / 3 / 2f);
        KRTLogger.LogErrorFormat("Unable to find PivotPreset: {0}", preset);
        return new Vector2(0.5f);
    }
}
