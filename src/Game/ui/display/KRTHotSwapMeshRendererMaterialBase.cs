using KRT.Common;

namespace KRT.UI;

/// <summary>Gives a mesh one texture of a bank.</summary>
public abstract class KRTHotSwapMeshRendererMaterialBase : KRTHotSwapper<Texture, KRTHotSwapTextureBank>
{
    private int _materialIndex;

    /// <summary>Which mesh of the object, when it consists of several. A change gives the present texture to the new one.</summary>
    public int materialIndex
    {
        get => _materialIndex;
        set
        {
            int index = Math.Clamp(value, 0, GetNumMaterials());
            if (index == _materialIndex)
                return;
            _materialIndex = index;
            SwapTo(GetCurrentHotSwapImageIndex);
        }
    }

    public MeshRenderer? targetMeshRenderer => Meshes.ElementAtOrDefault(Math.Clamp(_materialIndex, 0, GetNumMaterials()));

    protected abstract Material? targetMaterial { get; }

    private List<MeshRenderer> Meshes => Object.AllBelow<MeshRenderer>(inactive: true);

    public override void SwapTo(int argIndex)
    {
        if (targetMeshRenderer is null || bank is null)
            KRTLogger.LogError(Object.Name + " is not set up for hot swapping!");
        else
            base.SwapTo(argIndex);
    }

    /// <summary>The last place that <see cref="materialIndex"/> can have.</summary>
    protected virtual int GetNumMaterials() => Math.Max(0, Meshes.Count - 1);

    protected override bool Show(Texture? item)
    {
        if (targetMaterial is not { } material)
            return false;
        material.Texture = item;
        return true;
    }
}
