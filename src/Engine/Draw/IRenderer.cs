using System.Numerics;

namespace Felt;

/// <summary>
/// The renderer: the engine's interface to the GPU. Texture ids are above 0; pixels are premultiplied BGRA, bottom row first.
/// </summary>
public interface IRenderer : IDisposable
{
    int MaxTextureSize { get; }

    /// <summary>When false, the window's frames need not be drawn, nor textures filled.</summary>
    bool IsDrawingEnabled => true;

    int Create(int width, int height, bool target);

    void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void Read(int texture, Span<byte> pixels);

    void Delete(int texture);

    /// <summary>
    /// Restores what was uploaded and clears what was drawn, if the driver may have lost its textures while the computer slept.
    /// </summary>
    void Restore();

    /// <summary>Selects the target of the following draw calls: a texture, or 0 for the window.</summary>
    void Begin(int target, int width, int height, Color? clear);

    void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles);

    /// <summary>
    /// Declares that the window's next frame differs from the last only in these areas, in pixels. All of its draw calls still follow.
    /// </summary>
    void Limit(ReadOnlySpan<Rect> areas);

    /// <summary>Declares which of the texels just written are opaque, so that what they hide need not be drawn.</summary>
    void SetOpaque(int texture, Rect written, Rect opaque);

    /// <summary>Presents the frame, scaled into the window when the sizes differ.</summary>
    void Present();
}

/// <summary>The state of one draw call. The clip is in target pixels; when Glow is false, the vertex glow counts as 0.</summary>
public readonly record struct DrawCall(
    Matrix4x4 View, int Texture, Rect? Clip = null, bool Perspective = false, bool BothSides = false, bool Glow = false);
