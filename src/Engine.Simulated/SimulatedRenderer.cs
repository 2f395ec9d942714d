/*
 * Stands in for a graphics device by treating the window and render targets differently. Begin
 * selects the destination: for target 0, Draw only records calls, which Present publishes as
 * LastFrame; for a texture, Draw fills its triangles pixel by pixel through Fill. Place maps
 * vertices to pixels, Sample reads the source texture, and Pack and Unpack convert between packed
 * colors and vectors. Pixels are stored as BGRA, so each conversion to or from them goes through
 * Swap.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// A simulated renderer. It keeps the last frame's draw calls, and rasterizes into render targets in software, one sample per pixel, so
/// that they can be read back.
/// </summary>
public sealed class SimulatedRenderer : IRenderer
{
    private sealed class SoftwareTexture(int width, int height)
    {
        private uint[]? _pixels;

        public int Width => width;

        public int Height => height;

        public Rect LastOpaque { get; set; }

        // Allocated lazily: many textures are never read.
        public uint[] Pixels => _pixels ??= new uint[width * height];
    }

    private readonly Dictionary<int, SoftwareTexture> _textures = [];
    /// <summary>
    /// _calls collects the frame being drawn and _lastCalls holds the presented one, so LastFrame
    /// stays unchanged until the next Present.
    /// </summary>
    private readonly List<Drawn> _calls = [], _lastCalls = [];
    private readonly List<Rect> _areas = [];
    private SoftwareTexture? _target;
    /// <summary>
    /// Starts at 1, because Begin takes 0 to mean the window.
    /// </summary>
    private int _next = 1;

    /// <summary>One draw call into the window.</summary>
    public readonly record struct Drawn(DrawCall Call, int Triangles);

    public int MaxTextureSize => 8192;

    /// <summary>
    /// Long runs that only test game logic may switch this off: nothing is drawn then, and textures created meanwhile stay empty.
    /// </summary>
    public bool IsDrawingEnabled { get; set; } = true;

    /// <summary>The draw calls of the last presented frame.</summary>
    public IReadOnlyList<Drawn> LastFrame => _lastCalls;

    /// <summary>The areas in which the last presented frame differed from the one before.</summary>
    public IReadOnlyList<Rect> LastAreas => _areas;

    /// <summary>The number of frames presented.</summary>
    public int Frames { get; private set; }

    public int Create(int width, int height, bool target)
    {
        _textures[_next] = new SoftwareTexture(width, height);
        return _next++;
    }

    /// <summary>
    /// The source rows are packed without gaps, four bytes a pixel, while the destination steps by
    /// the texture's full width. At x 3, y 2 in a texture 10 wide, the first row lands at index 23.
    /// </summary>
    public void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        SoftwareTexture to = _textures[texture];
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int row = 0; row < height; row++)
            from.Slice(row * width, width).CopyTo(to.Pixels.AsSpan((y + row) * to.Width + x));
    }

    /// <summary>
    /// The span must hold at least width x height x 4 bytes, otherwise the copy throws.
    /// </summary>
    public void Read(int texture, Span<byte> pixels) => MemoryMarshal.AsBytes(_textures[texture].Pixels.AsSpan()).CopyTo(pixels);

    public void Delete(int texture) => _textures.Remove(texture);

    public void Restore() { }

    /// <summary>
    /// A null clear color keeps the target's earlier pixels. For the window the color is ignored
    /// and only the recorded calls are dropped.
    /// </summary>
    public void Begin(int target, int width, int height, Color? clear)
    {
        _target = target == 0 ? null : _textures[target];
        if (_target is null)
            _calls.Clear();
        else if (clear is { } color)
            Array.Fill(_target.Pixels, Swap(color.Premultiplied()));
    }

    public void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        if (_target is null)
        {
            _calls.Add(new Drawn(call, triangles.Length / 3));
            return;
        }
        // An unknown texture stays null and samples as transparent, which leaves the target
        // unchanged.
        _textures.TryGetValue(call.Texture, out SoftwareTexture? sampled);
        for (int i = 0; i + 2 < triangles.Length; i += 3)
            Fill(_target, sampled, call, vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]);
    }

    /// <summary>
    /// Only records the areas for LastAreas; drawing is not restricted to them.
    /// </summary>
    public void Limit(ReadOnlySpan<Rect> areas)
    {
        _areas.Clear();
        _areas.AddRange(areas);
    }

    public void SetOpaque(int texture, Rect written, Rect opaque) => _textures[texture].LastOpaque = opaque;

    public Rect LastOpaque(Texture texture) => _textures[texture.Id].LastOpaque;

    public void Present()
    {
        _lastCalls.Clear();
        _lastCalls.AddRange(_calls);
        Frames++;
    }

    public void Dispose() { }

    private static void Fill(SoftwareTexture target, SoftwareTexture? sampled, in DrawCall call, in Vertex a, in Vertex b, in Vertex c)
    {
        Vector2 p = Place(target, call.View, a), q = Place(target, call.View, b), r = Place(target, call.View, c);
        // Twice the signed area of the triangle. Dividing the weights by it makes both winding
        // directions work; a zero or non-finite area would spoil them, so such triangles are
        // skipped.
        float area = Cross(q - p, r - p);
        if (area == 0 || !float.IsFinite(area))
            return;
        Vector2 low = Vector2.Min(p, Vector2.Min(q, r)), high = Vector2.Max(p, Vector2.Max(q, r));
        if (call.Clip is { } clip)
            (low, high) = (Vector2.Max(low, clip.Min), Vector2.Min(high, clip.Max));
        (low, high) = (Vector2.Max(low, Vector2.Zero), Vector2.Min(high, new Vector2(target.Width, target.Height)));
        // Visits only pixels whose centre lies within the bounds: a low edge of 2.3 starts at
        // pixel 2 (centre 2.5), one of 2.6 at pixel 3.
        for (int y = (int)MathF.Ceiling(low.Y - 0.5f); y + 0.5f < high.Y; y++)
        {
            for (int x = (int)MathF.Ceiling(low.X - 0.5f); x + 0.5f < high.X; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                // Barycentric weights: each is 1 at its own corner and 0 on the opposite side, and
                // a negative one means the centre is outside.
                float wa = Cross(q - at, r - at) / area, wb = Cross(r - at, p - at) / area, wc = 1 - wa - wb;
                if (wa < 0 || wb < 0 || wc < 0)
                    continue;
                Vector4 texel = Sample(sampled, a.Uv * wa + b.Uv * wb + c.Uv * wc);
                Vector4 tint = Unpack(a.Color) * wa + Unpack(b.Color) * wb + Unpack(c.Color) * wc;
                Vector4 glow = Unpack(a.Glow) * wa + Unpack(b.Glow) * wb + Unpack(c.Glow) * wc;
                // The glow is scaled by the texel's alpha, so transparent parts of a texture do
                // not glow.
                Vector4 source = texel * tint + glow * texel.W;
                ref uint pixel = ref target.Pixels[y * target.Width + x];
                // Blends premultiplied colors: the old pixel keeps the share that the source's
                // alpha leaves. Swap undoes itself, so it serves both for reading and for writing.
                pixel = Swap(Pack(source + Unpack(Swap(pixel)) * (1 - source.W)));
            }
        }
    }

    private static Vector2 Place(SoftwareTexture target, in Matrix4x4 view, in Vertex vertex)
    {
        Vector4 at = Vector4.Transform(new Vector4(vertex.Position, 1), view);
        // Maps -1..1 after the division by W to 0..size, so 0 in a target 200 wide becomes 100. Y
        // is not flipped: -1 is row 0.
        return new Vector2((at.X / at.W + 1) / 2 * target.Width, (at.Y / at.W + 1) / 2 * target.Height);
    }

    private static Vector4 Sample(SoftwareTexture? sampled, Vector2 uv)
    {
        if (sampled is null)
            return Vector4.Zero;
        // Takes the nearest texel without filtering. A coordinate of 1 in a texture 64 wide gives
        // 64, which is clamped to 63.
        int x = Math.Clamp((int)(uv.X * sampled.Width), 0, sampled.Width - 1);
        int y = Math.Clamp((int)(uv.Y * sampled.Height), 0, sampled.Height - 1);
        return Unpack(Swap(sampled.Pixels[y * sampled.Width + x]));
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    // Vertex colors are RGBA, pixels are BGRA.
    private static uint Swap(uint color) => (color & 0xFF00FF00) | (color & 255) << 16 | (color >> 16 & 255);

    private static Vector4 Unpack(uint color) => new Vector4(color & 255, color >> 8 & 255, color >> 16 & 255, color >> 24) / 255;

    private static uint Pack(Vector4 color)
    {
        // Clamping keeps a channel from spilling into its neighbour, and adding 0.5 makes the cast
        // round: 0.5 gives 127.5 + 0.5 = 128.
        Vector4 bytes = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
