namespace KRT.Common;

/// <summary>How a photo lies in an area that it fills.</summary>
/// <param name="scale">The photo's size by the area's: larger numbers show a smaller part.</param>
/// <param name="rotation">0, 90, 180 or 270 degrees.</param>
/// <param name="offset">How far the view has moved over the photo, by the area's size.</param>
public record struct KRTImagePickerCropTransformation(Vector2 scale, float rotation, Vector2 offset)
{
    public static readonly KRTImagePickerCropTransformation DEFAULT_TRANSFORMATION = new(Vector2.One, 0, Vector2.Zero);

    public readonly bool IsOnItsSide => (int)rotation % 180 != 0;

    /// <summary>The photo's own size in an area of this size.</summary>
    public readonly Vector2 SizeIn(Vector2 area) => scale * (IsOnItsSide ? new Vector2(area.Y, area.X) : area);

    /// <summary>Where the photo's middle lies, from the area's.</summary>
    public readonly Vector2 MiddleIn(Vector2 area) => -offset * area;

    /// <summary>Lays a picture into its parent.</summary>
    public readonly void Apply(Image image, Vector2 area)
    {
        RectTransform rect = image.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = SizeIn(area);
        rect.AnchoredPosition = MiddleIn(area);
        rect.LocalAngles = new Vector3(0, 0, -rotation);
    }
}
