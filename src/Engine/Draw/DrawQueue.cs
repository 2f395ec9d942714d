using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// The queue of draw calls for one target, prepared for a software renderer, where every pixel costs time. Calls are split where the tint
/// changes, and large opaque quads, such as a dialog's panel, are recorded as occluders of what lies behind them.
/// </summary>
internal sealed class DrawQueue
{
    // A draw call costs more than the fast path saves on a small triangle, and particles are thousands of those, each in its own color.
    private const float LeastPixelsForACall = 64 * 64;

    // Each piece that an occluder leaves visible is a draw call of its own.
    private const float LeastOccluderShare = 1 / 32f;
    private const int MostPieces = 16;

    private readonly List<Range> _ranges = new(512);
    private readonly List<Occluder> _occluders = new(64);
    private readonly List<Vertex> _vertices = new(16384);
    private readonly List<ushort> _indices = new(32768);
    private readonly List<Vector2> _places = new(16384);
    private readonly Region _visible = new();

    /// <summary>
    /// A range of triangles from one call that share a tint, or use their vertex colors when it is null. The bounds are whole pixels within
    /// the clip. Upright means that the range consists only of axis-aligned quads.
    /// </summary>
    public readonly record struct Range(
        DrawCall Call, int FirstVertex, int FirstIndex, int Indices, uint? Tint, Rect Bounds, bool IsUpright);

    private readonly record struct Occluder(int Range, Rect Area);

    /// <summary>The target's size in pixels.</summary>
    public Vector2 Size { get; set; }

    public ReadOnlySpan<Range> Ranges => CollectionsMarshal.AsSpan(_ranges);

    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(_indices);

    public bool NeedsDepth { get; private set; }

    private Rect Whole => Rect.Between(Vector2.Zero, Size);

    public void Clear()
    {
        _ranges.Clear();
        _occluders.Clear();
        _vertices.Clear();
        _indices.Clear();
        NeedsDepth = false;
    }

    public void Add(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles, OpaqueParts opaque)
    {
        NeedsDepth |= call.Perspective;
        bool isInFront = Project(vertices, call.View), needsColors = call.Perspective || call.Glow;
        Rect clip = call.Clip is { } cut ? Rect.Between(Vector2.Round(cut.Min), Vector2.Round(cut.Max)) : Whole;
        int firstIndex = _indices.Count;
        if (call.BothSides || call.Perspective)
            _indices.AddRange(triangles);
        else
            AddFrontFaces(triangles);
        triangles = Indices[firstIndex..];
        for (int first = 0, count; first < triangles.Length; first += count)
        {
            ReadOnlySpan<ushort> rest = triangles[first..];
            uint? tint = !needsColors && (first == 0 || IsWorthACall(vertices, rest)) ? EvenTint(vertices, rest) : null;
            count = needsColors ? rest.Length : CountAlike(vertices, rest, tint);
            ReadOnlySpan<ushort> own = rest[..count];
            if (!call.Perspective)
                FindOccluders(vertices, own, opaque, clip, call.BothSides);
            Rect bounds = isInFront ? BoundsOf(own).Intersect(clip) : clip;
            bool isUpright = !call.Perspective && AreUpright(own);
            _ranges.Add(new Range(call, _vertices.Count, firstIndex + first, count, tint, bounds, isUpright));
        }
        _vertices.AddRange(vertices);
    }

    /// <summary>The part of a region in which a range has to be drawn. The result is reused by the next call.</summary>
    public Region Visible(int range, Region within) => Uncovered(within, _ranges[range].Bounds, after: range);

    /// <summary>The part of a region in which the clear color stays visible. The result is reused by the next call.</summary>
    public Region VisibleClearArea(Region within) => Uncovered(within, Whole, after: -1);

    private Region Uncovered(Region within, Rect bounds, int after)
    {
        _visible.Set(within, bounds);
        foreach (Occluder occluder in _occluders)
        {
            if (occluder.Range > after && _visible.Pieces.Length < MostPieces)
                _visible.Remove(occluder.Area);
        }
        return _visible;
    }

    // False if a vertex lies behind the camera: its triangles may reach anywhere.
    private bool Project(ReadOnlySpan<Vertex> vertices, in Matrix4x4 view)
    {
        bool isInFront = true;
        _places.Clear();
        foreach (ref readonly Vertex vertex in vertices)
        {
            Vector4 at = Vector4.Transform(vertex.Position, view);
            _places.Add((at.AsVector2() / at.W + Vector2.One) / 2 * Size);
            isInFront &= at.W > 0;
        }
        return isInFront;
    }

    // Half of a card's triangles face away. The renderer would cull them too, but again for each visible piece. Those that are nearly
    // edge-on are left to it.
    private void AddFrontFaces(ReadOnlySpan<ushort> triangles)
    {
        for (int i = 0; i < triangles.Length; i += 3)
        {
            ReadOnlySpan<ushort> triangle = triangles.Slice(i, 3);
            if (SignedPixels(triangle) > -1)
                _indices.AddRange(triangle);
        }
    }

    private int CountAlike(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles, uint? tint)
    {
        for (int count = 3; count < triangles.Length; count += 3)
        {
            ReadOnlySpan<ushort> next = triangles[count..];
            if (tint is null ? IsWorthACall(vertices, next) : EvenTint(vertices, next) != tint)
                return count;
        }
        return triangles.Length;
    }

    private bool IsWorthACall(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangle) =>
        MathF.Abs(SignedPixels(triangle)) >= LeastPixelsForACall && EvenTint(vertices, triangle) is not null;

    private static uint? EvenTint(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangle)
    {
        uint color = vertices[triangle[0]].Color;
        return color == vertices[triangle[1]].Color && color == vertices[triangle[2]].Color ? color : null;
    }

    // The triangle's area in pixels; positive when it is clockwise, that is, front-facing.
    private float SignedPixels(ReadOnlySpan<ushort> triangle)
    {
        Vector2 a = _places[triangle[0]], b = _places[triangle[1]], c = _places[triangle[2]];
        return Vector2.Cross(c - a, b - a) / 2;
    }

    private Rect BoundsOf(ReadOnlySpan<ushort> triangles)
    {
        Vector2 low = Size, high = Vector2.Zero;
        foreach (ushort index in triangles)
            (low, high) = (Vector2.MinNumber(low, _places[index]), Vector2.MaxNumber(high, _places[index]));
        low = Vector2.Round(Vector2.Max(low, Vector2.Zero), MidpointRounding.ToNegativeInfinity);
        return Rect.Between(low, Vector2.Round(Vector2.Min(high, Size), MidpointRounding.ToPositiveInfinity));
    }

    private bool AreUpright(ReadOnlySpan<ushort> triangles)
    {
        for (int i = 0; i < triangles.Length; i += 6)
        {
            if (!IsUprightQuad(triangles[i..]))
                return false;
        }
        return true;
    }

    // Tests the first two triangles.
    private bool IsUprightQuad(ReadOnlySpan<ushort> triangles) =>
        triangles is [var a, var b, var c, var again, var opposite, var d, ..] && again == a && opposite == c
        && IsUpright(_places[a], _places[b], _places[c], _places[d]);

    private static bool IsUpright(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => a.X == b.X && b.Y == c.Y && c.X == d.X && d.Y == a.Y;

    // Quads that join from left to right make one occluder, so that the narrow borders of a nine-slice count with its middle.
    private void FindOccluders(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles, OpaqueParts opaque, Rect clip, bool bothSides)
    {
        (Vector2 Low, Vector2 High) row = default;
        for (int i = 0; i < triangles.Length; i += 6)
        {
            ReadOnlySpan<ushort> quad = triangles[i..];
            if (!CanOcclude(quad, bothSides))
                continue;
            (Vector2 low, Vector2 high) = OpaqueCorners(vertices, quad, opaque);
            if ((low.X, low.Y, high.Y) != (row.High.X, row.Low.Y, row.High.Y))
            {
                AddOccluder(row.Low, row.High, clip);
                row.Low = low;
            }
            row.High = high;
        }
        AddOccluder(row.Low, row.High, clip);
    }

    // A quad of less height would be too small even in a row as wide as the target.
    private bool CanOcclude(ReadOnlySpan<ushort> quad, bool bothSides) =>
        MathF.Abs(_places[quad[2]].Y - _places[quad[0]].Y) >= Size.Y * LeastOccluderShare
        && IsUprightQuad(quad) && (bothSides || SignedPixels(quad) > 0);

    private void AddOccluder(Vector2 low, Vector2 high, Rect clip)
    {
        // A pixel is filled when its center is covered. Half of that margin is reserved for the renderer's rounding.
        var margin = new Vector2(0.25f);
        low = Vector2.Round(low - margin, MidpointRounding.ToPositiveInfinity);
        high = Vector2.Round(high + margin, MidpointRounding.ToNegativeInfinity);
        Rect area = Rect.Between(low, high).Intersect(clip);
        if (area.Width * area.Height >= Size.X * Size.Y * LeastOccluderShare)
            _occluders.Add(new Occluder(_ranges.Count, area));
    }

    private (Vector2 Low, Vector2 High) OpaqueCorners(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> quad, OpaqueParts opaque)
    {
        Vertex a = vertices[quad[0]], b = vertices[quad[1]], c = vertices[quad[2]], d = vertices[quad[5]];
        Rect uvs = opaque.Around((a.Uv + c.Uv) / 2);
        if (uvs.IsEmpty || (a.Color & b.Color & c.Color & d.Color) >> 24 != 255 || !IsUpright(a.Uv, b.Uv, c.Uv, d.Uv))
            return default;
        Vector2 from = _places[quad[0]], to = _places[quad[2]];
        // A plain color quad has a single uv, so no part of it lies outside the opaque uvs.
        if (a.Uv != c.Uv)
        {
            Vector2 first = (Vector2.Clamp(a.Uv, uvs.Min, uvs.Max) - a.Uv) / (c.Uv - a.Uv);
            Vector2 last = (Vector2.Clamp(c.Uv, uvs.Min, uvs.Max) - a.Uv) / (c.Uv - a.Uv);
            (from, to) = (Vector2.Lerp(from, to, first), Vector2.Lerp(from, to, last));
        }
        return (Vector2.Min(from, to), Vector2.Max(from, to));
    }
}
