namespace KRT.UI;

/// <summary>Changes everything that shares the mesh's material along with it.</summary>
public class KRTHotSwapMeshRendererSharedMaterial : KRTHotSwapMeshRendererMaterialBase
{
    protected override Material? targetMaterial => targetMeshRenderer?.Material;
}
