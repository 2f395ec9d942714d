/*
 * Keeps its rectangles disjoint by cutting each added area out of the old pieces before storing it
 * whole, so that summing their sizes counts no overlap twice.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>A region of a frame, as rectangles that do not overlap.</summary>
internal sealed class Region
{
    private readonly List<Rect> _pieces = new(64);

    public ReadOnlySpan<Rect> Pieces => CollectionsMarshal.AsSpan(_pieces);

    public float Pixels
    {
        get
        {
            float pixels = 0;
            foreach (Rect piece in _pieces)
                pixels += piece.Width * piece.Height;
            return pixels;
        }
    }

    public void Clear() => _pieces.Clear();

    public void Add(Rect area)
    {
        Remove(area);
        Keep(area);
    }

    /// <summary>Sets this region to the part of another one within these bounds.</summary>
    public void Set(Region other, Rect bounds)
    {
        Clear();
        foreach (Rect piece in other._pieces)
            Keep(piece.Intersect(bounds));
    }

    public void Remove(Rect area)
    {
        // Runs backwards because RemoveAt shifts later pieces down; the strips appended meanwhile
        // lie outside the area and need no visit.
        for (int i = _pieces.Count - 1; i >= 0; i--)
        {
            Rect piece = _pieces[i], hole = piece.Intersect(area);
            if (hole.IsEmpty)
                continue;
            _pieces.RemoveAt(i);
            // Up to four strips remain: below and above the hole at full width, then left and
            // right at its height. A 2 by 2 hole centered in a 10 by 10 piece leaves 40 + 40 + 8 +
            // 8 = 96.
            Keep(Rect.Between(piece.Min, new Vector2(piece.Right, hole.Y)));
            Keep(Rect.Between(new Vector2(piece.X, hole.Top), piece.Max));
            Keep(Rect.Between(new Vector2(piece.X, hole.Y), new Vector2(hole.X, hole.Top)));
            Keep(Rect.Between(new Vector2(hole.Right, hole.Y), new Vector2(piece.Right, hole.Top)));
        }
    }

    private void Keep(Rect piece)
    {
        if (!piece.IsEmpty)
            _pieces.Add(piece);
    }
}
