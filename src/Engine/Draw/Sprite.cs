using System.Numerics;

namespace Felt;

/// <summary>A sprite for the UI: a part of a texture, or a vector drawing that is painted at exactly the pixel size needed.</summary>
public sealed class Sprite
{
    private readonly Patch _patch;
    private readonly Drawing? _drawing;

    public Sprite(Texture texture) : this(texture, new Rect(0, 0, texture.Width, texture.Height)) { }

    /// <summary>A part of a texture, in its pixels from the lower left corner.</summary>
    public Sprite(Texture texture, Rect area)
    {
        var uv = new Rect(area.X / texture.Width, area.Y / texture.Height, area.Width / texture.Width, area.Height / texture.Height);
        _patch = new Patch(texture, uv);
        Size = area.Size;
    }

    public Sprite(Drawing drawing)
    {
        _drawing = drawing;
        Size = drawing.Size;
        Slice = drawing.Slice;
    }

    /// <summary>In canvas units for vector drawings, in pixels for others.</summary>
    public Vector2 Size { get; }

    /// <summary>The width of the border that keeps its size when the sprite is stretched (a nine-slice), or 0.</summary>
    public float Slice { get; init; }

    public static implicit operator Sprite?(Texture? texture) => texture is null ? null : new Sprite(texture);

    /// <summary>Parses a vector drawing on a paint worker, which makes its first painting much faster.</summary>
    public void Prepare()
    {
        if (_drawing is not null)
            PaintWorkers.Queue(new Task(_drawing.Prepare));
    }

    /// <summary>Starts painting a vector drawing on a background thread, for <see cref="At"/> with this size.</summary>
    public void PaintAhead(Vector2 pixels) => _drawing?.PaintAhead((int)MathF.Round(pixels.X), (int)MathF.Round(pixels.Y));

    /// <summary>
    /// The patch for the whole sprite at this size in pixels. Call it on every draw, with the size at rest rather than an animated one. For
    /// a nine-slice, pass its own <see cref="Size"/> times the canvas's scale.
    /// </summary>
    public Patch At(Vector2 pixels) =>
        _drawing is null
            ? _patch
            : SpriteAtlas.Shared.Get(_drawing, Math.Max(1, (int)MathF.Round(pixels.X)), Math.Max(1, (int)MathF.Round(pixels.Y)));
}
