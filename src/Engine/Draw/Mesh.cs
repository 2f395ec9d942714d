using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// A mesh of vertices and triangles; front faces are clockwise. The spans expose the mesh's own storage: after writing to one, call <see
/// cref="Changed"/>. The setters copy their values.
/// </summary>
public sealed class Mesh
{
    private readonly List<Vector3> _positions = [];
    private readonly List<Vector2> _uvs = [];
    private readonly List<Color> _colors = [];
    private readonly List<ushort> _triangles = [];
    private Bounds? _bounds;

    public Span<Vector3> Positions { get => CollectionsMarshal.AsSpan(_positions); set => Set(_positions, value); }

    /// <summary>Texture coordinates; (0, 0) is the lower left corner.</summary>
    public Span<Vector2> Uvs { get => CollectionsMarshal.AsSpan(_uvs); set => Set(_uvs, value); }

    /// <summary>One color per vertex, or empty for white.</summary>
    public Span<Color> Colors { get => CollectionsMarshal.AsSpan(_colors); set => Set(_colors, value); }

    /// <summary>Three vertex indices per triangle.</summary>
    public Span<ushort> Triangles { get => CollectionsMarshal.AsSpan(_triangles); set => Set(_triangles, value); }

    public Bounds Bounds => _bounds ??= Bounds.Of(Positions);

    /// <summary>
    /// Creates a rectangle around the origin, mapped to the whole texture. With both sides it is also visible from behind.
    /// </summary>
    public static Mesh Quad(float width, float height, bool bothSides = false)
    {
        var mesh = new Mesh();
        mesh.Add(new Rect(-width / 2, -height / 2, width, height), new Rect(0, 0, 1, 1));
        if (bothSides)
            mesh.Triangles = [0, 1, 2, 0, 2, 3, 0, 2, 1, 0, 3, 2];
        return mesh;
    }

    public void Clear()
    {
        _positions.Clear();
        _uvs.Clear();
        _colors.Clear();
        _triangles.Clear();
        Changed();
    }

    /// <summary>Adds a rectangle as four vertices: lower left, upper left, upper right, lower right.</summary>
    public void Add(Rect area, Rect uv)
    {
        int first = _positions.Count;
        AddVertex(area.X, area.Y, uv.X, uv.Y);
        AddVertex(area.X, area.Top, uv.X, uv.Top);
        AddVertex(area.Right, area.Top, uv.Right, uv.Top);
        AddVertex(area.Right, area.Y, uv.Right, uv.Y);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);

        void AddVertex(float x, float y, float u, float v)
        {
            _positions.Add(new Vector3(x, y, 0));
            _uvs.Add(new Vector2(u, v));
        }
    }

    /// <summary>
    /// Adds a rectangle with one color for its four vertices. Either all rectangles of a mesh have a color, or none does.
    /// </summary>
    public void Add(Rect area, Rect uv, Color color)
    {
        Add(area, uv);
        for (int i = 0; i < 4; i++)
            _colors.Add(color);
    }

    /// <summary>Adds a vertex and returns its index.</summary>
    public int Add(Vector3 position, Vector2 uv, Color color)
    {
        _positions.Add(position);
        _uvs.Add(uv);
        _colors.Add(color);
        _bounds = null;
        return _positions.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        _triangles.Add((ushort)a);
        _triangles.Add((ushort)b);
        _triangles.Add((ushort)c);
        _bounds = null;
    }

    /// <summary>Call this after writing to one of the spans.</summary>
    public void Changed()
    {
        _bounds = null;
        Painter.Invalidate();
    }

    private void Set<T>(List<T> list, ReadOnlySpan<T> values)
    {
        CollectionsMarshal.SetCount(list, values.Length);
        values.CopyTo(CollectionsMarshal.AsSpan(list));
        Changed();
    }
}
