namespace KRT.Common;

/// <summary>The renderer and mesh of a card or its shadow, and the size of its touch area.</summary>
public sealed class KRTMeshComponents
{
    public KRTMeshComponents() { }

    public KRTMeshComponents(MeshRenderer renderer) => this.renderer = renderer;

    /// <summary>Adds a renderer with a quad of size one to an object.</summary>
    public KRTMeshComponents(SceneObject parent)
        : this(parent.Add<MeshRenderer>(static r => r.Mesh = Mesh.Quad(1, 1))) { }

    public MeshRenderer? renderer { get; set; }

    public Mesh? mesh => renderer?.Mesh;

    /// <summary>The visible size, before the object's scale.</summary>
    public Vector2 size { get; private set; }

    /// <summary>The size of the touch area, before the object's scale; null if it cannot be touched.</summary>
    public Vector2? collider { get; set; }

    /// <param name="colliderScaleFactor">The size of the touch area relative to the visible size.</param>
    public void SetSize(Vector2 size, float colliderScaleFactor)
    {
        this.size = size;
        if (collider is not null)
            collider = size * colliderScaleFactor;
    }

    /// <summary>Copies the geometry and material of one renderer to another. The target keeps its vertex colours.</summary>
    /// <param name="makeMaterialCopies">Gives the target its own copy of the material.</param>
    public static void CopyMeshComponents(KRTMeshComponents? source, KRTMeshComponents? target, bool makeMaterialCopies)
    {
        if (source is not { renderer: { } from, mesh: { } shape } || target is not { renderer: { } to, mesh: { } copy })
            return;
        to.Material = makeMaterialCopies ? from.Material?.Copy() : from.Material;
        copy.Positions = shape.Positions;
        copy.Uvs = shape.Uvs;
        copy.Triangles = shape.Triangles;
        target.size = source.size;
    }
}
