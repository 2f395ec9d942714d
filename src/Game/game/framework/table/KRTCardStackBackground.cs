namespace KRT.Common;

/// <summary>The picture of an empty spot.</summary>
public class KRTCardStackBackground : Component
{
    public KRTMeshComponents? meshComponents { get; private set; }

    /// <summary>Without a material, or with one that has no picture, the spot is not drawn.</summary>
    public virtual void SetBackground(Material? material, Vector2 size, Rect textureRectangle)
    {
        meshComponents ??= new KRTMeshComponents(Object);
        MeshRenderer renderer = meshComponents.renderer!;
        if (material is not null)
            renderer.Material = material;
        renderer.Enabled = material?.Texture is not null;
        KRTUtil.SetQuadMeshSize(meshComponents.mesh!, size.X, size.Y);
        KRTUtil.SetQuadMeshUVs(meshComponents.mesh!, textureRectangle);
    }
}
