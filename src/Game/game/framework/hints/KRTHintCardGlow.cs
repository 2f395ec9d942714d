/*
 * Draws a unit quad on a child object of the hint card and ties it to the component's enabled
 * state; CreateHintCardGlow relies on OnCreate having built the renderer by the time Add returns.
 */
namespace KRT.Common;

/// <summary>The glow around a hint card.</summary>
public sealed class KRTHintCardGlow : Component
{
    public MeshRenderer glowRenderer { get; private set; } = null!;

    /// <summary>
    /// Tweens fade the glow through this mesh's vertex colors.
    /// </summary>
    public Mesh glowMesh => glowRenderer.Mesh!;

    public static KRTHintCardGlow CreateHintCardGlow(Material? glowMaterial, SceneObject parent)
    {
        KRTHintCardGlow glow = new SceneObject("HintGlow", parent).Add<KRTHintCardGlow>();
        glow.glowRenderer.Material = glowMaterial;
        return glow;
    }

    protected override void OnCreate() => glowRenderer = Object.Add<MeshRenderer>(static renderer => renderer.Mesh = Mesh.Quad(1, 1));

    protected override void OnEnable() => glowRenderer.Enabled = true;

    protected override void OnDisable() => glowRenderer.Enabled = false;
}
