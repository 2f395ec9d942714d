using System.Numerics;

namespace Felt;

/// <summary>
/// The batch collects meshes in drawing order and sends them to the renderer in as few draw calls as the textures and masks allow.
/// </summary>
public sealed class Batch
{
    private readonly IRenderer _renderer;
    private readonly int _blank;
    private Vertex[] _vertices = new Vertex[4096];
    private ushort[] _triangles = new ushort[6144];
    private int _vertexCount, _triangleCount;
    private DrawCall _call;
    private Rect _area;

    internal Batch(IRenderer renderer)
    {
        _renderer = renderer;
        _blank = renderer.Create(1, 1, target: false);
        renderer.Upload(_blank, 0, 0, 1, 1, [255, 255, 255, 255]);
        renderer.SetOpaque(_blank, written: new Rect(0, 0, 1, 1), opaque: new Rect(0, 0, 1, 1));
    }

    /// <summary>Receives the draw calls instead of the renderer while the window's frame is recorded.</summary>
    internal Recording? Recording { get; set; }

    /// <summary>
    /// Adds a mesh. Its uvs are relative to the patch, so they need no change when a sprite moves in its atlas. The tint multiplies the
    /// vertex colors; the glow is added where the texture is opaque and fades with the tint's alpha. The clip is in world units.
    /// </summary>
    public void Add(Mesh mesh, in Matrix4x4 world, in Patch patch, Color tint, Color glow = default, Rect? clip = null)
    {
        ReadOnlySpan<Vector3> positions = mesh.Positions;
        ReadOnlySpan<ushort> triangles = mesh.Triangles;
        if (triangles.IsEmpty || tint.A <= 0 || patch.Texture is { IsAlive: false })
            return;
        if (_vertexCount + positions.Length > ushort.MaxValue)
            Flush();
        Reserve(positions.Length, triangles.Length);

        Span<Vertex> vertices = _vertices.AsSpan(_vertexCount, positions.Length);
        // The glow has no alpha: it brightens the texture without covering more of what lies behind.
        uint light = glow.A <= 0 ? 0 : glow.WithAlpha(glow.A * Math.Min(tint.A, 1)).Premultiplied() & 0xFFFFFF;
        Write(mesh, world, patch, tint, light, vertices);
        if (light == 0 && AreClear(vertices))
            return;
        Rect? mask = null;
        if (!_call.Perspective && !IsVisible(vertices, clip, out mask))
            return;
        if (!_call.Perspective && patch.Texture is null)
            CropToView(vertices);
        if (mask is { } cut)
            mask = new Rect(cut.X * Magnification, cut.Y * Magnification, cut.Width * Magnification, cut.Height * Magnification);

        int texture = patch.Texture?.Id ?? _blank;
        DrawCall call = _call with { Texture = texture, Clip = mask, Glow = light != 0 };
        if (_triangleCount > 0 && call != _call)
        {
            // The new vertices follow the pending ones in the buffer, and move to the front once those are flushed.
            int from = _vertexCount;
            Flush();
            _vertices.AsSpan(from, positions.Length).CopyTo(_vertices);
        }
        _call = call;

        Span<ushort> target = _triangles.AsSpan(_triangleCount, triangles.Length);
        for (int i = 0; i < triangles.Length; i++)
            target[i] = (ushort)(triangles[i] + _vertexCount);
        _vertexCount += positions.Length;
        _triangleCount += triangles.Length;
    }

    /// <summary>Begins a pass. The area is the part of the world that an orthographic view shows.</summary>
    internal void Begin(in Matrix4x4 view, Rect area, bool perspective, bool bothSides)
    {
        Flush();
        _area = area;
        _call = new DrawCall(view, 0, null, Perspective: perspective, BothSides: bothSides);
    }

    /// <summary>Target pixels per window pixel. Only clip rectangles depend on it.</summary>
    internal float Magnification { get; set; } = 1;

    internal void Flush()
    {
        if (_triangleCount > 0 && Recording is not null)
            Recording.Add(_call, _vertices.AsSpan(0, _vertexCount), _triangles.AsSpan(0, _triangleCount));
        else if (_triangleCount > 0)
            _renderer.Draw(_call, _vertices.AsSpan(0, _vertexCount), _triangles.AsSpan(0, _triangleCount));
        _vertexCount = _triangleCount = 0;
    }

    private static void Write(Mesh mesh, in Matrix4x4 world, in Patch patch, Color tint, uint light, Span<Vertex> vertices)
    {
        ReadOnlySpan<Vector3> positions = mesh.Positions;
        ReadOnlySpan<Vector2> uvs = mesh.Uvs;
        ReadOnlySpan<Color> colors = mesh.Colors;
        Vector2 low = patch.Uv.Min, size = patch.Uv.Size;
        uint color = tint.Premultiplied();
        for (int i = 0; i < positions.Length; i++)
        {
            Vector2 uv = i < uvs.Length ? low + uvs[i] * size : low;
            uint own = i < colors.Length ? (colors[i] * tint).Premultiplied() : color;
            vertices[i] = new Vertex(Vector3.Transform(positions[i], world), uv, own, light);
        }
    }

    private static bool AreClear(ReadOnlySpan<Vertex> vertices)
    {
        foreach (ref readonly Vertex vertex in vertices)
        {
            if (vertex.Color != 0)
                return false;
        }
        return true;
    }

    // Most elements lie entirely inside their mask. Dropping the mask for them keeps them in one draw call with their neighbors.
    private bool IsVisible(ReadOnlySpan<Vertex> vertices, Rect? clip, out Rect? mask)
    {
        mask = null;
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (ref readonly Vertex vertex in vertices)
        {
            var at = new Vector2(vertex.Position.X, vertex.Position.Y);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        Rect extent = Rect.Between(min, max);
        if (!extent.Overlaps(_area))
            return false;
        if (clip is not { } inside)
            return true;
        if (!extent.Overlaps(inside))
            return false;
        if (min.X < inside.X || min.Y < inside.Y || max.X > inside.Right || max.Y > inside.Top)
            mask = new Rect(inside.X - _area.X, inside.Y - _area.Y, inside.Width, inside.Height);
        return true;
    }

    // A dimmer extends far beyond the window. The renderer would clip it into triangles, which are slower to fill than a rectangle.
    private void CropToView(Span<Vertex> vertices)
    {
        if (vertices is not [var a, var b, var c, var d])
            return;
        bool isUpright = a.Position.X == b.Position.X && b.Position.Y == c.Position.Y && c.Position.X == d.Position.X
            && d.Position.Y == a.Position.Y;
        if (!isUpright || a.Color != b.Color || a.Color != c.Color || a.Color != d.Color)
            return;
        foreach (ref Vertex vertex in vertices)
        {
            Vector2 inside = Vector2.Clamp(vertex.Position.AsVector2(), _area.Min, _area.Max);
            vertex = vertex with { Position = new Vector3(inside, vertex.Position.Z) };
        }
    }

    private void Reserve(int vertices, int triangles)
    {
        if (_vertexCount + vertices > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices));
        if (_triangleCount + triangles > _triangles.Length)
            Array.Resize(ref _triangles, Math.Max(_triangles.Length * 2, _triangleCount + triangles));
    }
}
