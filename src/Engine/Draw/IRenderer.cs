using System.Numerics;

namespace Felt;

/// <summary>The graphics card. Textures are numbers above 0; pixels are premultiplied BGRA, the lowest row first.</summary>
public interface IRenderer : IDisposable
{
    int MaxTextureSize { get; }

    /// <summary>Whether anybody looks at the window. If not, its picture need not be painted, nor textures filled.</summary>
    bool IsDrawingEnabled => true;

    int Create(int width, int height, bool target);

    void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void Read(int texture, Span<byte> pixels);

    void Delete(int texture);

    /// <summary>Directs drawing to a texture, or with 0 to the window's picture.</summary>
    void Begin(int target, int width, int height, Color? clear);

    void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles);

    /// <summary>Says that the window's next picture differs from the last only in these areas, in pixels. All calls follow.</summary>
    void Limit(ReadOnlySpan<Rect> areas);

    /// <summary>Says which of the texels just written are opaque: what they hide need not be drawn.</summary>
    void SetOpaque(int texture, Rect written, Rect opaque);

    /// <summary>Shows the window's picture, scaled into the window when the sizes differ.</summary>
    void Present();
}

/// <summary>How a batch of triangles is drawn. The clip is in pixels of the target; without glow the vertices' glow counts as 0.</summary>
public readonly record struct DrawCall(
    Matrix4x4 View, int Texture, Rect? Clip = null, bool Perspective = false, bool BothSides = false, bool Glow = false);
