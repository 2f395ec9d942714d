using System.Buffers;

namespace Felt;

/// <summary>
/// A texture on the GPU, with clamped edges; uv (0, 0) is its lower left corner. <see cref="Dispose"/> frees it, after which it draws
/// nothing.
/// </summary>
public class Texture : IDisposable, IDestroyable
{
    private const int StripBytes = 1 << 18;

    private readonly IRenderer _renderer = Engine.Host.Renderer;

    public Texture(int width, int height) : this(width, height, target: false) { }

    public Texture(Bitmap bitmap) : this(bitmap.Width, bitmap.Height) => Update(bitmap);

    private protected Texture(int width, int height, bool target)
    {
        Width = width;
        Height = height;
        Id = _renderer.Create(width, height, target);
        // The id may have belonged to a freed texture.
        Painter.Changed(this);
    }

    public int Width { get; }

    public int Height { get; }

    public bool IsAlive => Id != 0;

    internal int Id { get; private set; }

    /// <summary>
    /// Returns a texture of the bitmap to replace an old one. The old texture is reused if its size matches: allocating costs several times
    /// as much as copying.
    /// </summary>
    public static Texture Replace(Texture? old, Bitmap bitmap)
    {
        if (old is { IsAlive: true } && (old.Width, old.Height) == (bitmap.Width, bitmap.Height))
        {
            old.Update(bitmap);
            return old;
        }
        old?.Dispose();
        return new Texture(bitmap);
    }

    /// <summary>Copies a bitmap into the texture, at a position counted from the lower left corner.</summary>
    public void Update(Bitmap bitmap, int x = 0, int y = 0)
    {
        if (!IsAlive || !_renderer.IsDrawingEnabled)
            return;
        Painter.FinishTarget();
        // Uploads in strips: window-sized bitmaps are large, and the pool would keep a buffer of that size forever.
        int stride = bitmap.Width * 4, strip = Math.Clamp(StripBytes / stride, 1, bitmap.Height);
        byte[] rows = ArrayPool<byte>.Shared.Rent(strip * stride);
        for (int row = 0; row < bitmap.Height; row += strip)
        {
            int count = Math.Min(strip, bitmap.Height - row);
            bitmap.CopyRowsUp(row, rows.AsSpan(0, count * stride));
            _renderer.Upload(Id, x, y + row, bitmap.Width, count, rows.AsSpan(0, count * stride));
        }
        ArrayPool<byte>.Shared.Return(rows);
        // Later draws into a render target are not tracked, so no part of it counts as opaque.
        Rect opaque = this is RenderTarget ? default : bitmap.FindOpaquePart();
        _renderer.SetOpaque(Id, new Rect(x, y, bitmap.Width, bitmap.Height), opaque with { X = x + opaque.X, Y = y + opaque.Y });
        Painter.Changed(this);
    }

    public void Dispose()
    {
        if (!IsAlive)
            return;
        Painter.FinishTarget();
        Painter.Delete(Id, _renderer);
        Id = 0;
        GC.SuppressFinalize(this);
    }
}
