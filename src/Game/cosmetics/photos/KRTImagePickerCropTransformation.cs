namespace KRT.Common;

/// <summary>The scale, rotation and offset of a photo in its crop area.</summary>
/// <param name="scale">The photo's size relative to the area: larger values show a smaller part of it.</param>
/// <param name="rotation">0, 90, 180 or 270 degrees.</param>
/// <param name="offset">The offset of the crop area over the photo, relative to the area's size.</param>
public record struct KRTImagePickerCropTransformation(Vector2 scale, float rotation, Vector2 offset)
{
    public static readonly KRTImagePickerCropTransformation DEFAULT_TRANSFORMATION = new(Vector2.One, 0, Vector2.Zero);

    public readonly bool IsOnItsSide => (int)rotation % 180 != 0;

    /// <summary>Returns the photo's size, before rotation, in an area of this size.</summary>
    public readonly Vector2 SizeIn(Vector2 area) => scale * (IsOnItsSide ? new Vector2(area.Y, area.X) : area);

    /// <summary>Returns the photo's centre relative to the area's centre.</summary>
    public readonly Vector2 MiddleIn(Vector2 area) => -offset * area;
}
