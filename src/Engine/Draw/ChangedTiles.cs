using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// Finds the changed tiles of a frame without drawing it. Each tile of the window has a hash of the triangles that touch it, in their
/// order: while the hash is unchanged, so are its pixels.
/// </summary>
internal sealed class ChangedTiles
{
    private const int TileSize = 64;

    // All draw calls are sent once per area, so many small areas cost more than a large one.
    private const int MostAreas = 4;

    private readonly List<Rect> _areas = new(MostAreas + 1);
    private ulong[] _hashes = [], _lastHashes = [];
    private ScreenVertex[] _projected = new ScreenVertex[1024];
    private Vector2 _size;
    private int _columns, _rows;

    /// <summary>A vertex in window pixels. One behind the camera spans the whole window, since its triangles may reach anywhere.</summary>
    private readonly record struct ScreenVertex(Vector2 Low, Vector2 High, ulong Hash);

    /// <summary>Makes all tiles of the next frame count as changed.</summary>
    public void Forget() => Array.Clear(_hashes);

    public void Begin(Vector2 size, Color clear)
    {
        if (size != _size)
        {
            _size = size;
            _columns = (int)MathF.Ceiling(size.X / TileSize);
            _rows = (int)MathF.Ceiling(size.Y / TileSize);
            _hashes = new ulong[_columns * _rows];
            _lastHashes = new ulong[_columns * _rows];
        }
        (_hashes, _lastHashes) = (_lastHashes, _hashes);
        Array.Fill(_hashes, Mix(1, clear.Premultiplied()));
    }

    public void Add(in DrawCall call, long textureVersion, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        if (_projected.Length < vertices.Length)
            _projected = new ScreenVertex[vertices.Length * 2];
        for (int i = 0; i < vertices.Length; i++)
            _projected[i] = Project(vertices[i], call.View);

        Rect clip = call.Clip ?? new Rect(0, 0, _size.X, _size.Y);
        Vector2 least = Vector2.Max(clip.Min, Vector2.Zero), most = Vector2.Min(clip.Max, _size - Vector2.One);
        ulong state = Mix(Mix((ulong)call.Texture, (ulong)textureVersion), Hash(clip) ^ Hash(call.View));
        state = Mix(state, (call.Perspective ? 1u : 0) | (call.BothSides ? 2u : 0));
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            ScreenVertex a = _projected[triangles[i]], b = _projected[triangles[i + 1]], c = _projected[triangles[i + 2]];
            Vector2 low = Vector2.Max(least, Vector2.Min(a.Low, Vector2.Min(b.Low, c.Low)));
            Vector2 high = Vector2.Min(most, Vector2.Max(a.High, Vector2.Max(b.High, c.High)));
            if (low.X <= high.X && low.Y <= high.Y)
                Mark(low, high, Mix(Mix(Mix(state, a.Hash), b.Hash), c.Hash));
        }
    }

    /// <summary>Returns a few areas, in pixels, that contain all changed tiles. They may overlap.</summary>
    public ReadOnlySpan<Rect> End()
    {
        _areas.Clear();
        for (int i = 0; i < _hashes.Length; i++)
        {
            if (_hashes[i] == _lastHashes[i])
                continue;
            _areas.Add(new Rect(i % _columns * TileSize, i / _columns * TileSize, TileSize, TileSize));
            MergeAreas();
        }
        return CollectionsMarshal.AsSpan(_areas);
    }

    private ScreenVertex Project(in Vertex vertex, in Matrix4x4 view)
    {
        Vector4 at = Vector4.Transform(vertex.Position, view);
        if (at.W <= 0)
            return new ScreenVertex(Vector2.Zero, _size, Hash(vertex));
        Vector2 pixel = (new Vector2(at.X, at.Y) / at.W + Vector2.One) / 2 * _size;
        return new ScreenVertex(pixel, pixel, Hash(vertex));
    }

    private void Mark(Vector2 low, Vector2 high, ulong triangle)
    {
        int left = (int)low.X / TileSize, right = (int)high.X / TileSize, top = (int)high.Y / TileSize;
        for (int row = (int)low.Y / TileSize; row <= top; row++)
        {
            foreach (ref ulong hash in _hashes.AsSpan(row * _columns + left, right - left + 1))
                hash = Mix(hash, triangle);
        }
    }

    // Merges areas where that adds no pixels, and the cheapest pair while there are too many.
    private void MergeAreas()
    {
        while (_areas.Count > 1)
        {
            (int first, int second, float least) = (0, 0, float.MaxValue);
            for (int i = 0; i < _areas.Count; i++)
            {
                for (int j = i + 1; j < _areas.Count; j++)
                {
                    float waste = Pixels(_areas[i].Union(_areas[j])) - Pixels(_areas[i]) - Pixels(_areas[j]);
                    if (waste < least)
                        (first, second, least) = (i, j, waste);
                }
            }
            if (least > 0 && _areas.Count <= MostAreas)
                return;
            _areas[first] = _areas[first].Union(_areas[second]);
            _areas.RemoveAt(second);
        }

        static float Pixels(Rect area) => area.Width * area.Height;
    }

    private static ulong Hash<T>(in T value) where T : unmanaged
    {
        ulong hash = 1;
        foreach (uint word in MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in value)))
            hash = Mix(hash, word);
        return hash;
    }

    // System.HashCode has only 32 bits: over years of use, two tile hashes would collide.
    private static ulong Mix(ulong hash, ulong value) => BitOperations.RotateLeft((hash ^ value) * 0x9E3779B97F4A7C15, 29) + 1;
}
