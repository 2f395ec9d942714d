namespace KRT.Common;

/// <summary>The sprite that marks an empty stack.</summary>
public class KRTCardStackBackground : Component
{
    public KRTMeshComponents? meshComponents { get; private set; }

    /// <summary>Without a material, or with one that has no texture, nothing is drawn.</summary>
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
