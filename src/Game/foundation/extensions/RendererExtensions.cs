namespace KRT.Extensions;

public static class RendererExtensions
{
    /// <summary>The renderer's bounds in screen space: pixels from the window's lower left corner.</summary>
    public static Rect ToScreenSpace(this MeshRenderer renderer) => renderer.WorldBounds.ToScreenSpace();
}
