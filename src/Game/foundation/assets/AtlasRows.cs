namespace KRT.Common;

/// <summary>Places pictures in rows, the highest first: close to perfect for cards, which are all alike.</summary>
internal static class AtlasRows
{
    // Keeps the neighbour's edge out of a picture that is shown smaller than it is.
    private const int Gap = 4;

    /// <summary>The smallest nearly square area for pictures of these sizes, and the lower left corner of each.</summary>
    public static (int Width, int Height, Vector2[] Places) Arrange(Vector2[] sizes)
    {
        double area = sizes.Sum(static size => (size.X + Gap) * (double)(size.Y + Gap));
        int width = (int)Math.Max(Math.Ceiling(Math.Sqrt(area)), sizes.Length == 0 ? 1 : sizes.Max(static size => size.X));
        var places = new Vector2[sizes.Length];
        float x = 0, y = 0, row = 0;
        foreach (int i in Enumerable.Range(0, sizes.Length).OrderByDescending(i => sizes[i].Y))
        {
            if (x + sizes[i].X > width)
                (x, y, row) = (0, y + row + Gap, 0);
            places[i] = new Vector2(x, y);
            x += sizes[i].X + Gap;
            row = Math.Max(row, sizes[i].Y);
        }
        return (width, (int)Math.Max(1, y + row), places);
    }
}
