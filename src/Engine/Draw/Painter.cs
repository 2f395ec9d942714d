namespace Felt;

/// <summary>Draws cameras, then canvases, and shows the picture.</summary>
internal static class Painter
{
    public static void Draw() { }
}
