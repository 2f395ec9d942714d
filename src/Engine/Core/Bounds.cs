/*
 * Describes a box in space by its two extreme corners, and builds one around points or around
 * another box moved by a matrix. The constructor does not sort the corners; a box made from points
 * has them in order.
 */
using System.Numerics;

namespace Felt;

/// <summary>An axis-aligned bounding box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public Rect Rect => Rect.Between(new Vector2(Min.X, Min.Y), new Vector2(Max.X, Max.Y));

    /// <summary>
    /// Points on any face count as inside, the upper ones too.
    /// </summary>
    public bool Contains(Vector3 point) =>
        point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y && point.Z >= Min.Z && point.Z <= Max.Z;

    public static Bounds Of(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        // Starting from the first point keeps the origin out of the box unless a point lies there.
        Vector3 min = points[0], max = points[0];
        foreach (Vector3 point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return new Bounds(min, max);
    }

    /// <summary>The bounds of this box after transforming it by a matrix.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
        {
            // Bits 0, 1 and 2 of i choose the upper X, Y and Z: 5 gives Max.X, Min.Y, Max.Z. All
            // eight corners are needed because a rotation can make any of them extreme.
            var corner = new Vector3((i & 1) == 0 ? Min.X : Max.X, (i & 2) == 0 ? Min.Y : Max.Y, (i & 4) == 0 ? Min.Z : Max.Z);
            corners[i] = Vector3.Transform(corner, matrix);
        }
        return Of(corners);
    }
}
