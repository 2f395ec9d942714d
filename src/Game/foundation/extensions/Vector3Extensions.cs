/*
 * Coordinate replacement for Vector3, which is a value type. The plain methods leave their
 * argument untouched, so a discarded result means no change. The "Ref" methods write to the
 * caller's own variable and therefore need one: a field or local works, a value returned by a
 * property does not.
 */
namespace KRT.Extensions;

/// <summary>Replaces coordinates of a vector: in a copy, or in place for the methods ending in "Ref".</summary>
public static class Vector3Extensions
{
    public static Vector3 SetX(this Vector3 vector, float x) => vector with { X = x };

    public static Vector3 SetY(this Vector3 vector, float y) => vector with { Y = y };

    public static Vector3 SetZ(this Vector3 vector, float z) => vector with { Z = z };

    public static Vector3 SetXY(this Vector3 vector, float x, float y) => new(x, y, vector.Z);

    public static Vector3 SetXY(this Vector3 vector, Vector2 xy) => new(xy, vector.Z);

    public static void SetXRef(this ref Vector3 vector, float x) => vector.X = x;

    public static void SetYRef(this ref Vector3 vector, float y) => vector.Y = y;

    public static void SetZRef(this ref Vector3 vector, float z) => vector.Z = z;

    /// <summary>
    /// Z is read before the whole vector is overwritten, so it survives.
    /// </summary>
    public static void SetXYRef(this ref Vector3 vector, float x, float y) => vector = new Vector3(x, y, vector.Z);

    public static void SetXYRef(this ref Vector3 vector, Vector2 xy) => vector = new Vector3(xy, vector.Z);
}
