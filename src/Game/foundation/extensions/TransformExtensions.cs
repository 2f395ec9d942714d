/*
 * Position helpers that build a complete Vector3 and assign it through Position or LocalPosition.
 * The single-coordinate methods read the current vector, replace one component in a copy and write
 * it back, so each costs one read and one write; use the three-coordinate form to change several.
 * ReverseChildOrdering is separate and works on the children of the transform's object.
 */
namespace KRT.Extensions;

/// <summary>Sets a transform's position from coordinates, or one coordinate at a time.</summary>
public static class TransformExtensions
{
    public static void SetPosition(this Transform transform, float x, float y, float z) => transform.Position = new Vector3(x, y, z);

    public static void SetPositionX(this Transform transform, float x) => transform.Position = transform.Position with { X = x };

    public static void SetPositionY(this Transform transform, float y) => transform.Position = transform.Position with { Y = y };

    public static void SetPositionZ(this Transform transform, float z) => transform.Position = transform.Position with { Z = z };

    public static void SetLocalPosition(this Transform transform, float x, float y, float z) =>
        transform.LocalPosition = new Vector3(x, y, z);

    public static void SetLocalPositionX(this Transform transform, float x) =>
        transform.LocalPosition = transform.LocalPosition with { X = x };

    public static void SetLocalPositionY(this Transform transform, float y) =>
        transform.LocalPosition = transform.LocalPosition with { Y = y };

    public static void SetLocalPositionZ(this Transform transform, float z) =>
        transform.LocalPosition = transform.LocalPosition with { Z = z };

    public static void ReverseChildOrdering(this Transform transform)
    {
        SceneObject parent = transform.Object;
        // Relies on an assignment to Index moving the child within Children at once. Each step
        // sends the first child to the last unsettled place: A B C becomes B C A, then C B A. With
        // no children the loop does not run.
        for (int i = parent.Children.Count - 1; i >= 0; i--)
            parent.Children[0].Index = i;
    }
}
