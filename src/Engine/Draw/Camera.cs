using System.Numerics;

namespace Felt;

/// <summary>
/// A camera draws the visuals on its layers. An orthographic one sorts them: far before near, then by <see cref="Visual.Order"/>, then by
/// age. A perspective one uses a depth buffer.
/// </summary>
public sealed class Camera : Component
{
    public bool Perspective { get; set; }

    /// <summary>The world height that an orthographic camera shows; 0, the default, uses the window's height.</summary>
    public float Height { get; set; }

    /// <summary>The vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 10000;

    /// <summary>One bit for each layer: 1 shows layer 0, 2 layer 1, 3 both.</summary>
    public int Layers { get; set; } = 1;

    /// <summary>Cameras with a lower order draw first.</summary>
    public int Order { get; set; }

    /// <summary>The color that the window is cleared with before this camera draws, if any.</summary>
    public Color? Clear { get; set; }

    protected internal override void OnEnable() => Painter.Add(this);

    protected internal override void OnDisable() => Painter.Remove(this);

    /// <summary>Begins a pass of the batch with this camera's view and projection.</summary>
    internal void Begin(Batch batch)
    {
        float width = Window.Width, height = Window.Height, ratio = width / height;
        Matrix4x4 placement = Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position);
        Matrix4x4.Invert(placement, out Matrix4x4 view);
        if (Perspective)
        {
            Matrix4x4 lens = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, ratio, Near, Far);
            batch.Begin(view * lens, default, perspective: true, bothSides: false);
            return;
        }
        float shown = Height > 0 ? Height : height;
        Vector3 at = Transform.Position;
        var area = new Rect(at.X - shown * ratio / 2, at.Y - shown / 2, shown * ratio, shown);
        Matrix4x4 projection = Matrix4x4.CreateOrthographicLeftHanded(shown * ratio, shown, -1000, 1000);
        batch.Begin(view * projection, area, perspective: false, bothSides: false);
    }
}
