namespace KRT.UI;

/// <summary>Hot-swaps the texture on the shared material, which affects every renderer that uses it.</summary>
public class KRTHotSwapMeshRendererSharedMaterial : KRTHotSwapMeshRendererMaterialBase
{
    protected override Material? targetMaterial => targetMeshRenderer?.Material;
}
