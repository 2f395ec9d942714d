using KRT.Common;

namespace KRT.UI;

/// <summary>Hot-swaps a mesh renderer's material between the textures of a bank.</summary>
public abstract class KRTHotSwapMeshRendererMaterialBase : KRTHotSwapper<Texture, KRTHotSwapTextureBank>
{
    private int _materialIndex;

    /// <summary>The index of the mesh, if the object has several. Changing it applies the current texture to the new mesh.</summary>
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

    /// <summary>The highest valid <see cref="materialIndex"/>.</summary>
    protected virtual int GetNumMaterials() => Math.Max(0, Meshes.Count - 1);

    protected override bool Show(Texture? item)
    {
        if (targetMaterial is not { } material)
            return false;
        material.Texture = item;
        return true;
    }
}
