using System.Buffers;

namespace Felt;

/// <summary>
/// A picture on the graphics card, with clamped edges; uv (0, 0) is its lower left corner. <see cref="Dispose"/> frees it,
/// after which it shows nothing.
/// </summary>
public class Texture : IDisposable, IMortal
{
    private readonly IRenderer _renderer = Engine.Surroundings.Renderer;

    public Texture(int width, int height) : this(width, height, target: false) { }

    public Texture(Bitmap bitmap) : this(bitmap.Width, bitmap.Height) => Update(bitmap);

    private protected Texture(int width, int height, bool target)
    {
        Width = width;
        Height = height;
        Id = _renderer.Create(width, height, target);
    }

    public int Width { get; }

    public int Height { get; }

    public bool IsAlive => Id != 0;

    internal int Id { get; private set; }

    /// <summary>Copies a bitmap to a place in the texture, counted from the lower left corner.</summary>
    public void Update(Bitmap bitmap, int x = 0, int y = 0)
    {
        if (!IsAlive)
            return;
        int size = bitmap.Width * bitmap.Height * 4;
        byte[] rows = ArrayPool<byte>.Shared.Rent(size);
        bitmap.CopyRowsUp(rows);
        Painter.FinishTarget();
        _renderer.Upload(Id, x, y, bitmap.Width, bitmap.Height, rows.AsSpan(0, size));
        ArrayPool<byte>.Shared.Return(rows);
        Painter.Touch();
    }

    public void Dispose()
    {
        if (!IsAlive)
            return;
        Painter.FinishTarget();
        _renderer.Delete(Id);
        Id = 0;
        Painter.Touch();
        GC.SuppressFinalize(this);
    }
}
