/*
 * Keeps an object's local position, rotation and scale, and derives its world matrix from them on
 * demand. The setters store local values and call MarkStale, which flags this transform and those
 * below it; the next read of World rebuilds the matrix through the parents and caches it.
 * World-space setters first convert their value to the parent's space. Writes to a destroyed
 * object are ignored.
 */
using System.Numerics;

namespace Felt;

/// <summary>
/// The transform of an object: position, rotation and scale. The world is left-handed: x right, y up, z away from the viewer. Angles are in
/// degrees and apply z, then x, then y; positive z rotates counterclockwise.
/// </summary>
public class Transform : IDestroyable
{
    private const float Degree = MathF.PI / 180;

    private Vector3 _position, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    /// <summary>
    /// Null means that the angles must be derived from _rotation. Assigned angles are kept as
    /// written, so 370 reads back as 370, not as 10.
    /// </summary>
    private Vector3? _angles = Vector3.Zero;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _stale = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public bool IsAlive => Object.IsAlive;

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Incremented when the world transform changes.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => GetLocalPosition();
        set
        {
            // An unchanged position must not raise Version or dirty the world. The comparison uses
            // the virtual getter because a subclass can keep its position elsewhere.
            if (IsAlive && GetLocalPosition() != value)
                SetLocalPosition(value);
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (!IsAlive)
                return;
            _rotation = value;
            _angles = null;
            MarkStale();
        }
    }

    public Vector3 LocalAngles
    {
        get => _angles ??= ToAngles(_rotation);
        set
        {
            if (!IsAlive)
                return;
            _rotation = FromAngles(value);
            _angles = value;
            MarkStale();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (!IsAlive || _scale == value)
                return;
            _scale = value;
            MarkStale();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * _rotation) : _rotation;
        // A quaternion product applies its right factor first, so the parent's inverse on the left
        // cancels the parent's turn. With the parent at 30 degrees and 90 wanted about the same
        // axis, the local rotation becomes 60.
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    public Vector3 Angles
    {
        get => Parent is null ? LocalAngles : ToAngles(Rotation);
        set
        {
            if (Parent is null)
                LocalAngles = value;
            else
                Rotation = FromAngles(value);
        }
    }

    /// <summary>The object's scale in world space.</summary>
    public Vector3 WorldScale
    {
        get
        {
            // The matrix rows are the object's axes in world space, so their lengths give the
            // scale. A length has no sign: a scale of -2 reads as 2.
            Matrix4x4 m = World;
            return new Vector3(
                new Vector3(m.M11, m.M12, m.M13).Length(),
                new Vector3(m.M21, m.M22, m.M23).Length(),
                new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    /// <summary>The matrix from local space to world space.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!_stale)
                return _world;
            // Vectors are rows here, so the left factor applies first: scale, rotation, position,
            // then the parent. At x 3 under an unrotated parent at x 10 with scale 2, the object
            // lands at 3 * 2 + 10 = 16.
            Matrix4x4 local = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = GetLocalPosition();
            _world = Parent is { } parent ? local * parent.World : local;
            _stale = false;
            return _world;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    /// <summary>
    /// A matrix with a zero scale has no inverse. The result is then zero, which is also what
    /// Position assigns below such a parent.
    /// </summary>
    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out Matrix4x4 inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 ToAngles(Quaternion rotation)
    {
        Matrix4x4 m = Matrix4x4.CreateFromQuaternion(rotation);
        // Rounding can push the sine just past 1, where Asin would return NaN. Asin only yields
        // -90 to 90 degrees, so a rotation made from (100, 0, 0) comes back as the equal (80, 180,
        // 180).
        float x = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        // Gimbal lock: looking straight up or down, the rotations about y and z coincide, and y takes the whole angle.
        var (y, z) = MathF.Abs(m.M32) > 0.99999f
            ? (MathF.Atan2(-m.M13, m.M11), 0f)
            : (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        return new Vector3(Turn(x), Turn(y), Turn(z));

        // Maps an angle to 0 up to 360: -90 becomes 270. Tiny negative rounding errors become 0
        // instead of almost 360.
        static float Turn(float radians) => radians < -1e-6f ? radians / Degree + 360 : MathF.Max(0, radians / Degree);
    }

    internal void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Vector3 above = Parent?.WorldScale ?? Vector3.One;
        // Dividing by the parent's scale undoes it: a world scale of 6 under a parent of 2 needs a
        // local 3. Under a zero scale the ratio is 0, which avoids infinity and NaN.
        LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        Rotation = rotation;
        Position = position;

        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    /// <summary>
    /// The local values stay as they are, so a new parent can move the object in the world.
    /// </summary>
    internal virtual void ParentChanged() => MarkStale();

    private protected virtual Vector3 GetLocalPosition() => _position;

    private protected virtual void SetLocalPosition(Vector3 value)
    {
        _position = value;
        MarkStale();
    }

    // All descendants of a stale transform are stale already, so the recursion stops there.
    private protected void MarkStale()
    {
        // Counted before the early return, so each change of a stale transform still raises its
        // own Version. Its descendants are not counted again until a read of World has made this
        // transform current.
        Version++;
        Object.World.IsDirty = true;
        if (_stale)
            return;
        _stale = true;
        foreach (SceneObject child in Object.ChildList)
            child.Transform.MarkStale();
    }
}
