using System.Numerics;

namespace Felt;

/// <summary>
/// Shows the part of the world on its layers. A flat camera sorts what it draws: far before near, then by
/// <see cref="Visual.Order"/>, then by age. A perspective one uses a depth buffer.
/// </summary>
public sealed class Camera : Component
{
    public bool Perspective { get; set; }

    /// <summary>How much of the world a flat camera shows from bottom to top; 0, the default, follows the window.</summary>
    public float Height { get; set; }

    /// <summary>From bottom to top, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 10000;

    /// <summary>One bit for each layer: 1 shows layer 0, 2 layer 1, 3 both.</summary>
    public int Layers { get; set; } = 1;

    /// <summary>Lower ones draw first.</summary>
    public int Order { get; set; }

    /// <summary>Fills the window before drawing.</summary>
    public Color? Clear { get; set; }

    protected internal override void OnEnable() => Painter.Add(this);

    protected internal override void OnDisable() => Painter.Remove(this);

    /// <summary>Directs the batch to what this camera sees.</summary>
    internal void Begin(Batch batch)
    {
        float width = Window.Width, height = Window.Height, ratio = width / height;
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position), out Matrix4x4 view);
        if (Perspective)
        {
            Matrix4x4 lens = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, ratio, Near, Far);
            batch.Begin(view * lens, default, perspective: true, bothSides: false);
            return;
        }
        float shown = Height > 0 ? Height : height;
        Vector3 at = Transform.Position;
        var area = new Rect(at.X - shown * ratio / 2, at.Y - shown / 2, shown * ratio, shown);
        batch.Begin(view * Matrix4x4.CreateOrthographicLeftHanded(shown * ratio, shown, -1000, 1000), area, perspective: false, bothSides: false);
    }
}
