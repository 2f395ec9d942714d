namespace KRT.UI;

/// <summary>Hot-swaps the texture on a copy of the material, so other renderers that shared it are unaffected.</summary>
public class KRTHotSwapMeshRendererMaterial : KRTHotSwapMeshRendererMaterialBase
{
    private readonly HashSet<Material> _own = [];

    protected override Material? targetMaterial
    {
        get
        {
            if (targetMeshRenderer is not { Material: { } material } renderer || _own.Contains(material))
                return targetMeshRenderer?.Material;
            Material copy = material.Copy();
            _own.Add(copy);
            return renderer.Material = copy;
        }
    }
}
