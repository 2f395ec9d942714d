using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>The rectangles of a texture that are known to hide what lies behind them, one at most for each bitmap copied into it.</summary>
internal sealed class OpaqueParts(int width, int height)
{
    private readonly List<Rect> _parts = [];

    public bool IsWhole => _parts is [var part] && part.Size == Size;

    private Vector2 Size => new(width, height);

    /// <summary>Takes note of new pixels and of those among them that are opaque. Both are in texels.</summary>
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

    /// <summary>The uvs that give opaque samples around this one; empty if it gives none.</summary>
    public Rect Around(Vector2 uv)
    {
        foreach (ref readonly Rect part in CollectionsMarshal.AsSpan(_parts))
        {
            if (!part.Contains(uv * Size))
                continue;
            // The outer half of a texel is mixed with its neighbour, if it has one.
            var low = new Vector2(part.X > 0 ? part.X + 0.5f : 0, part.Y > 0 ? part.Y + 0.5f : 0);
            var high = new Vector2(part.Right < width ? part.Right - 0.5f : width, part.Top < height ? part.Top - 0.5f : height);
            return Rect.Between(low / Size, high / Size);
        }
        return default;
    }
}
