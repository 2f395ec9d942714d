using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>The opaque parts of a texture, as rectangles: at most one for each bitmap copied into it.</summary>
internal sealed class OpaqueParts(int width, int height)
{
    private readonly List<Rect> _parts = [];

    public bool IsWhole => _parts is [var part] && part.Size == Size;

    private Vector2 Size => new(width, height);

    /// <summary>Records a written area and the opaque part of it. Both are in texels.</summary>
    public void Replace(Rect written, Rect opaque)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
        {
            if (_parts[i].Overlaps(written))
                _parts.RemoveAt(i);
        }
        if (!opaque.IsEmpty)
            _parts.Add(opaque);
    }

    /// <summary>The uv rectangle around this uv in which samples are opaque; empty if this uv is not in an opaque part.</summary>
    public Rect Around(Vector2 uv)
    {
        foreach (ref readonly Rect part in CollectionsMarshal.AsSpan(_parts))
        {
            if (!part.Contains(uv * Size))
                continue;
            // Filtering blends the outer half of a texel with its neighbor, if it has one.
            var low = new Vector2(part.X > 0 ? part.X + 0.5f : 0, part.Y > 0 ? part.Y + 0.5f : 0);
            var high = new Vector2(part.Right < width ? part.Right - 0.5f : width, part.Top < height ? part.Top - 0.5f : height);
            return Rect.Between(low / Size, high / Size);
        }
        return default;
    }
}
