namespace KRT.UI;

/// <summary>Changes only its own mesh; others that had the same material keep theirs.</summary>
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
