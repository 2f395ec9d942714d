using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>A recording of one frame's draw calls, held back until it is known whether and where the frame differs from the last.</summary>
internal sealed class Recording
{
    private readonly record struct Entry(DrawCall Call, int FirstVertex, int Vertices, int FirstIndex, int Indices);

    private readonly List<Entry> _entries = [];
    private readonly List<Vertex> _vertices = [];
    private readonly List<ushort> _indices = [];
    private Color _clear;

    /// <summary>Drops all calls recorded so far, since the clear color covers them.</summary>
    public void Clear(Color color)
    {
        _clear = color;
        _entries.Clear();
        _vertices.Clear();
        _indices.Clear();
    }

    public void Add(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        _entries.Add(new Entry(call, _vertices.Count, vertices.Length, _indices.Count, triangles.Length));
        _vertices.AddRange(vertices);
        _indices.AddRange(triangles);
    }

    /// <summary>Returns the areas in which this frame differs from the last one that the tiles hashed.</summary>
    public ReadOnlySpan<Rect> Compare(ChangedTiles tiles, Dictionary<int, long> textureVersions)
    {
        tiles.Begin(new Vector2(Window.Width, Window.Height), _clear);
        foreach (ref readonly Entry entry in CollectionsMarshal.AsSpan(_entries))
            tiles.Add(entry.Call, textureVersions.GetValueOrDefault(entry.Call.Texture), VerticesOf(entry), TrianglesOf(entry));
        return tiles.End();
    }

    public void Play(IRenderer renderer, int target, int width, int height)
    {
        renderer.Begin(target, width, height, _clear);
        foreach (ref readonly Entry entry in CollectionsMarshal.AsSpan(_entries))
            renderer.Draw(entry.Call, VerticesOf(entry), TrianglesOf(entry));
    }

    private ReadOnlySpan<Vertex> VerticesOf(in Entry entry) =>
        CollectionsMarshal.AsSpan(_vertices).Slice(entry.FirstVertex, entry.Vertices);

    private ReadOnlySpan<ushort> TrianglesOf(in Entry entry) =>
        CollectionsMarshal.AsSpan(_indices).Slice(entry.FirstIndex, entry.Indices);
}
