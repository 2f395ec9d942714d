namespace KRT.UI;

/// <summary>Gives one mesh a texture of a bank; others that had the same material keep theirs.</summary>
public class KRTHotSwapMeshRendererMaterial : KRTHotSwapMeshRendererSharedMaterial
{
    private Material? _own;

    protected override Material? targetMaterial
    {
        get
        {
            if (_own is null && targetMeshRenderer is { Material: { } shared } renderer)
                renderer.Material = _own = shared.Copy();
            return _own;
        }
    }
}
