namespace KRT.Common;

/// <summary>The picture of an empty spot.</summary>
public class KRTCardStackBackground : Component
{
    private MeshRenderer? _renderer;

    public virtual void SetBackground(Material? material, Vector2 size, Rect textureRectangle)
    {
        _renderer ??= Object.Add<MeshRenderer>();
        var mesh = new Mesh();
        mesh.Add(new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), textureRectangle);
        _renderer.Mesh = mesh;
        _renderer.Material = material;
    }
}
