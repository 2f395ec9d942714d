using System.Numerics;

namespace Felt;

/// <summary>An alignment within a rectangle: for text, and for the children of a group with space left over.</summary>
public enum Align { Center, TopLeft, Top, TopRight, Left, Right, BottomLeft, Bottom, BottomRight }

internal static class Alignment
{
    /// <summary>The alignment as fractions from the lower left.</summary>
    public static Vector2 Fractions(this Align align) => new(
        align switch
        {
            Align.TopLeft or Align.Left or Align.BottomLeft => 0,
            Align.TopRight or Align.Right or Align.BottomRight => 1,
            _ => 0.5f,
        },
        align switch
        {
            Align.BottomLeft or Align.Bottom or Align.BottomRight => 0,
            Align.TopLeft or Align.Top or Align.TopRight => 1,
            _ => 0.5f,
        });
}
