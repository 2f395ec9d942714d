/*
 * Hands one mesh and its material to the batch that the painter passes in; setting either one
 * marks the world dirty, because the painter skips frames in which nothing was invalidated.
 */
namespace Felt;

/// <summary>Renders a mesh with its object's transform.</summary>
public sealed class MeshRenderer : Visual
{
    private Mesh? _mesh;
    private Material? _material;

    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            Painter.Invalidate();
        }
    }

    public Material? Material
    {
        get => _material;
        set
        {
            _material = value;
            Painter.Invalidate();
        }
    }

    public override Bounds WorldBounds => (_mesh?.Bounds ?? default).Transform(Transform.World);

    protected internal override void Draw(Batch batch, float alpha, Rect? clip)
    {
        if (_mesh is null || _material is null)
            return;
        // The caller's alpha scales the material's own: 0.5 drawn at 0.5 gives 0.25.
        Color tint = _material.Color.WithAlpha(_material.Color.A * alpha);
        batch.Add(_mesh, Transform.World, _material.Texture, tint, _material.Glow, clip);
    }
}
