namespace KRT.Extensions;

public static class RendererExtensions
{
    /// <summary>What the renderer covers in the window, in pixels from its lower left corner.</summary>
    public static Rect ToScreenSpace(this MeshRenderer renderer) => renderer.WorldBounds.ToScreenSpace();
}
