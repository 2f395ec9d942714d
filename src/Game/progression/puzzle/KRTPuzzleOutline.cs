namespace KRT.Common;

/// <summary>The outlines of puzzle pieces, by index. A cell of the puzzle is 1 unit wide, with the origin at its center.</summary>
public static class KRTPuzzleOutline
{
    public enum Side { Flat, Knob, Hole }

    private const int KINDS = 3, ARC_STEPS = 9;
    private const float KNOB_HEIGHT = 0.13f, KNOB_RADIUS = 0.105f, KNOB_OPENING = 42, SHOULDER = 0.13f;

    public static int IndexOf(Side top, Side right, Side bottom, Side left) =>
        (int)top + KINDS * ((int)right + KINDS * ((int)bottom + KINDS * (int)left));

    /// <summary>The vertices of an outline, clockwise from the upper left.</summary>
    public static Vector2[] GetPoints(int index)
    {
        List<Vector2> points = [];
        for (int side = 0; side < 4; side++, index /= KINDS)
        {
            var (sine, cosine) = MathF.SinCos(-side * MathF.PI / 2);
            foreach (Vector2 point in GetSide((Side)(index % KINDS)))
                points.Add(new Vector2(point.X * cosine - point.Y * sine, point.X * sine + point.Y * cosine));
        }
        return [.. points];
    }

    /// <summary>Triangulates an outline by ear clipping.</summary>
    public static List<(int A, int B, int C)> Triangulate(ReadOnlySpan<Vector2> points)
    {
        List<(int, int, int)> triangles = [];
        List<int> left = [.. Enumerable.Range(0, points.Length)];
        for (int i = 0, misses = 0; left.Count > 3 && misses <= left.Count;)
        {
            int a = left[i % left.Count], b = left[(i + 1) % left.Count], c = left[(i + 2) % left.Count];
            if (IsEar(points, left, a, b, c))
            {
                triangles.Add((a, b, c));
                left.Remove(b);
                misses = 0;
            }
            else
            {
                misses++;
                i++;
            }
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    // The vertices of the top side from left to right, without the last one.
    private static IEnumerable<Vector2> GetSide(Side side)
    {
        yield return new Vector2(-0.5f, 0.5f);
        if (side == Side.Flat)
            yield break;
        float way = side == Side.Knob ? 1 : -1;
        yield return new Vector2(-SHOULDER, 0.5f);
        for (int i = 0; i <= ARC_STEPS; i++)
        {
            float angle = float.Lerp(180 + KNOB_OPENING, -KNOB_OPENING, i / (float)ARC_STEPS) * MathF.PI / 180;
            yield return new Vector2(KNOB_RADIUS * MathF.Cos(angle), 0.5f + way * (KNOB_HEIGHT + KNOB_RADIUS * MathF.Sin(angle)));
        }
        yield return new Vector2(SHOULDER, 0.5f);
    }

    private static bool IsEar(ReadOnlySpan<Vector2> points, List<int> left, int a, int b, int c)
    {
        if (Turn(points[a], points[b], points[c]) >= 0)
            return false;
        foreach (int other in left)
        {
            if (other != a && other != b && other != c && Turn(points[a], points[b], points[other]) <= 0 &&
                Turn(points[b], points[c], points[other]) <= 0 && Turn(points[c], points[a], points[other]) <= 0)
                return false;
        }
        return true;
    }

    // The cross product, which is negative for a clockwise turn.
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - b.Y) - (b.Y - a.Y) * (c.X - b.X);
}
