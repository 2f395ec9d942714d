namespace Wendrel.Tools.Screens;

/// <summary>
/// An offscreen renderer: draws the window's frame into a texture, which can be read back whatever the real window's size.
/// </summary>
internal sealed class OffscreenRenderer(IRenderer real) : IRenderer
{
    private readonly List<int> _textures = [];
    private int _frameTexture, _width, _height;
    private bool _isInWindow;

    /// <summary>Skips the window's draw calls, which take most of a frame's time without a GPU.</summary>
    public bool SkipsWindow { get; set; }

    public int MaxTextureSize => real.MaxTextureSize;

    /// <summary>Opens a hidden window for the real renderer.</summary>
    public static SdlWindow OpenWindow(string title)
    {
        // This driver needs no display, but EGL, which Windows and macOS lack.
        if (OperatingSystem.IsLinux())
            SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        return new SdlWindow(title);
    }

    public int Create(int width, int height, bool target)
    {
        int texture = real.Create(width, height, target);
        _textures.Add(texture);
        return texture;
    }

    public void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        real.Upload(texture, x, y, width, height, pixels);

    public void Read(int texture, Span<byte> pixels) => real.Read(texture, pixels);

    public void Delete(int texture)
    {
        _textures.Remove(texture);
        real.Delete(texture);
    }

    public void Restore() => real.Restore();

    public void Begin(int target, int width, int height, Color? clear)
    {
        if (target == 0 && _frameTexture == 0)
            (_frameTexture, _width, _height) = (Create(width, height, target: true), width, height);
        _isInWindow = target == 0;
        real.Begin(target == 0 ? _frameTexture : target, width, height, _isInWindow && SkipsWindow ? null : clear);
    }

    public void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        if (!(_isInWindow && SkipsWindow))
            real.Draw(call, vertices, triangles);
    }

    public void Limit(ReadOnlySpan<Rect> areas) { }

    public void SetOpaque(int texture, Rect written, Rect opaque) => real.SetOpaque(texture, written, opaque);

    public void Present() { }

    public Bitmap ReadFrame()
    {
        var bitmap = new Bitmap(_width, _height);
        byte[] rows = new byte[_width * _height * 4];
        real.Read(_frameTexture, rows);
        bitmap.FillRowsUp(rows);
        return bitmap;
    }

    /// <summary>Deletes only the textures: the real renderer is not disposed.</summary>
    public void Dispose()
    {
        foreach (int texture in _textures)
            real.Delete(texture);
        _textures.Clear();
        _frameTexture = 0;
    }
}
