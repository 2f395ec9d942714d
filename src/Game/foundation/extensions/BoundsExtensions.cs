namespace KRT.Extensions;

public static class BoundsExtensions
{
    /// <summary>The bounds in screen space: pixels from the window's lower left corner.</summary>
    public static Rect ToScreenSpace(this Bounds bounds) => ToScreen(bounds.Rect);

    internal static Rect ToScreen(Rect world) => Rect.Between(Window.ToScreen(world.Min), Window.ToScreen(world.Max));

    /// <summary>Grows the bounds just enough to have the origin as their centre.</summary>
    public static Bounds ExpandToZeroCenter(this Bounds bounds)
    {
        Vector3 most = Vector3.Max(Vector3.Abs(bounds.Min), Vector3.Abs(bounds.Max));
        return new Bounds(-most, most);
    }
}
