namespace KRT.Common;

/// <summary>What draws a card or its shadow, and the area around a card that catches the pointer.</summary>
public sealed class KRTMeshComponents
{
    public KRTMeshComponents() { }

    public KRTMeshComponents(MeshRenderer renderer) => this.renderer = renderer;

    /// <summary>Adds a renderer with a quad of size one to an object.</summary>
    public KRTMeshComponents(SceneObject parent)
        : this(parent.Add<MeshRenderer>(static r => r.Mesh = Mesh.Quad(1, 1))) { }

    public MeshRenderer? renderer { get; set; }

    public Mesh? mesh => renderer?.Mesh;

    /// <summary>Width and height of what is seen, before the object's scale.</summary>
    public Vector2 size { get; private set; }

    /// <summary>Width and height that can be touched, before the object's scale; none for what cannot be touched.</summary>
    public Vector2? collider { get; set; }

    /// <param name="colliderScaleFactor">How much more can be touched.</param>
    public void SetSize(Vector2 size, float colliderScaleFactor)
    {
        this.size = size;
        if (collider is not null)
            collider = size * colliderScaleFactor;
    }

    /// <summary>Gives one renderer the shape and the cover of another; its own colours stay.</summary>
    /// <param name="makeMaterialCopies">Lets the cover be changed apart from the source's.</param>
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
