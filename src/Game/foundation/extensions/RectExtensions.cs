namespace KRT.Extensions;

public static class RectExtensions
{
    /// <summary>Rectangles that only share an edge do not intersect.</summary>
    public static bool Intersects(this Rect rect, Rect other) => rect.Overlaps(other);

    public static float Area(this Rect rect) => rect.Width * rect.Height;

    public static float SmallerDimension(this Rect rect) => Math.Min(rect.Width, rect.Height);

    public static float LargerDimension(this Rect rect) => Math.Max(rect.Width, rect.Height);

    public static float Diagonal(this Rect rect) => rect.Size.Length();

    /// <summary>The longer side divided by the shorter one; 0 if the shorter side is 0.</summary>
    public static float AspectRatio(this Rect rect) => rect.SmallerDimension() == 0 ? 0 : rect.LargerDimension() / rect.SmallerDimension();

    /// <summary>Whether the other lies wholly inside, edges included.</summary>
    public static bool Contains(this Rect rect, Rect other) =>
        rect.X <= other.X && rect.Y <= other.Y && rect.Right >= other.Right && rect.Top >= other.Top;

    /// <summary>The overlapping area, or an empty rectangle at the origin.</summary>
    public static Rect Intersection(this Rect rect, Rect other) => rect.Overlaps(other) ? rect.Intersect(other) : default;
}
