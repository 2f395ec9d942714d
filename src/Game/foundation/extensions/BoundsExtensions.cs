namespace KRT.Extensions;

public static class BoundsExtensions
{
    /// <summary>Grows the bounds just enough to have the origin as their centre.</summary>
    public static Bounds ExpandToZeroCenter(this Bounds bounds)
    {
        Vector3 most = Vector3.Max(Vector3.Abs(bounds.Min), Vector3.Abs(bounds.Max));
        return new Bounds(-most, most);
    }
}
