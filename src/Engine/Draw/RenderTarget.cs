using System.Numerics;

namespace Felt;

/// <summary>
/// A render target: a texture that can be drawn into. Its center is the world's origin, and one unit is one pixel. Its contents stay until
/// <see cref="Clear"/>.
/// </summary>
public sealed class RenderTarget(int width, int height) : Texture(width, height, target: true)
{
    private static readonly Static<Mesh> s_quad = new(static () => Mesh.Quad(1, 1));

    public void Clear(Color color)
    {
        if (IsAlive)
            Painter.Target(this, color);
    }

    public void Draw(Mesh mesh, Matrix4x4 world, Material material)
    {
        if (IsAlive)
            Painter.Target(this, null).Add(mesh, world, material.Texture, material.Color);
    }

    /// <summary>Draws a whole texture over an area, in world coordinates.</summary>
    public void Draw(Texture texture, Rect area)
    {
        var world = Matrix4x4.CreateScale(area.Width, area.Height, 1) * Matrix4x4.CreateTranslation(new Vector3(area.Center, 0));
        if (IsAlive)
            Painter.Target(this, null).Add(s_quad.Value!, world, texture, Color.White);
    }

    public Bitmap Read()
    {
        var bitmap = new Bitmap(Width, Height);
        if (!IsAlive)
            return bitmap;
        Painter.Target(this, null).Flush();
        byte[] rows = new byte[Width * Height * 4];
        Engine.Host.Renderer.Read(Id, rows);
        bitmap.FillRowsUp(rows);
        return bitmap;
    }
}
