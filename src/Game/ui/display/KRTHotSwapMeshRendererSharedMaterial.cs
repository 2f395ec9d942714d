namespace KRT.UI;

/// <summary>Gives a mesh one texture of a bank, and with it everything that shares its material.</summary>
public class KRTHotSwapMeshRendererSharedMaterial : KRTHotSwapper<Texture, KRTHotSwapTextureBank>
{
    /// <summary>By default the one on the same object.</summary>
    public MeshRenderer? targetMeshRenderer;

    protected virtual Material? targetMaterial => targetMeshRenderer?.Material;

    protected override bool Show(Texture? item)
    {
        targetMeshRenderer = targetMeshRenderer.Live() ?? Object.Get<MeshRenderer>();
        if (targetMaterial is not { } material)
            return false;
        material.Texture = item;
        return true;
    }
}
