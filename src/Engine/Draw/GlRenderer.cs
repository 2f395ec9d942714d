/*
 * Collects draw calls in memory and replays them in order on the GPU. Begin picks a target, Draw
 * copies vertices, indices and state into shared arrays, and Flush uploads both arrays and sends
 * each queued range. Begin, Read, Delete and Present flush first, because the queue belongs to the
 * current target and may use a texture that is about to go. A picture for the window that differs
 * from it in size is drawn to a stage texture, which Present scales into place.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Felt;

/// <summary>
/// Draws with OpenGL 3.3 core. Calls are queued and sent with one upload for each target: processors that have to do the
/// drawing themselves wait for every upload.
/// </summary>
public sealed unsafe partial class GlRenderer : IRenderer
{
    /// <summary>
    /// Says where one queued call lies in the shared arrays. Count is in indices, so a rectangle of
    /// two triangles has 6.
    /// </summary>
    private readonly record struct Range(DrawCall Call, int FirstVertex, int FirstIndex, int Count);

    /// <summary>
    /// Frame and Depth are 0 for a texture that was not created as a target.
    /// </summary>
    private readonly record struct Picture(int Width, int Height, uint Frame, uint Depth);

    private readonly GL _gl;
    private readonly IWindow _window;
    private readonly Action _show;
    private readonly Dictionary<int, Picture> _pictures = [];
    private readonly List<Range> _queue = [];
    private readonly Program _plain, _cut;
    private readonly uint _array, _vertexBuffer, _indexBuffer;
    private Vertex[] _vertices = new Vertex[16384];
    private ushort[] _indices = new ushort[32768];
    private int _vertexCount, _indexCount;
    /// <summary>
    /// The target is a texture id, 0 for the window itself, or -1 when none is selected; BindTarget
    /// binds framebuffer 0 for both of the latter.
    /// </summary>
    private int _target = -1, _width, _height;
    /// <summary>
    /// The texture that stands in for the window, or 0 while the picture goes straight into it.
    /// </summary>
    private int _stage;
    /// <summary>
    /// False from Begin until the first perspective call has cleared the depth buffer.
    /// </summary>
    private bool _depthIsFresh;

    /// <summary>The window's context is current; it gives the functions, and shows its frame buffer when asked.</summary>
    public GlRenderer(IWindow window, Func<string, nint> function, Action show)
    {
        _window = window;
        _show = show;
        _gl = GL.GetApi(function);
        MaxTextureSize = _gl.GetInteger(GetPName.MaxTextureSize);
        _plain = new Program(_gl, cut: false);
        _cut = new Program(_gl, cut: true);

        _array = _gl.GenVertexArray();
        _vertexBuffer = _gl.GenBuffer();
        _indexBuffer = _gl.GenBuffer();
        // The attribute pointers below record the vertex buffer bound here, and the vertex array
        // records the index buffer. Flush uploads without binding them again, so these bindings
        // have to stay.
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indexBuffer);
        uint size = (uint)sizeof(Vertex);
        // The offsets must follow the layout of Vertex: three floats end at byte 12, two more at
        // 20, then come two groups of four bytes. For those, true maps 0 to 255 onto 0 to 1.
        _gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        _gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)24);
        for (uint i = 0; i < 4; i++)
            _gl.EnableVertexAttribArray(i);

        _gl.Enable(EnableCap.Blend);
        // Colors arrive premultiplied, so the source counts in full; using its alpha here would
        // darken soft edges.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.FrontFace(FrontFaceDirection.CW);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    public int MaxTextureSize { get; }

    public int Create(int width, int height, bool target)
    {
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // There are no mipmaps, and the default minifying filter needs them: without this line the
        // texture would be incomplete.
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        uint frame = 0, depth = 0;
        if (target)
        {
            frame = _gl.GenFramebuffer();
            depth = _gl.GenRenderbuffer();
            _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
            _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)width, (uint)height);
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
            _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
            _gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);
            // Attaching the buffers bound the new framebuffer, so the current target is bound
            // again for the draws that follow.
            BindTarget();
        }
        _pictures[(int)texture] = new Picture(width, height, frame, depth);
        return (int)texture;
    }

    public void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        _gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
        fixed (byte* data = pixels)
            _gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
    }

    public void Read(int texture, Span<byte> pixels)
    {
        // Queued calls may still have to draw into this very texture. The span must hold width *
        // height * 4 bytes, as its length is not checked.
        Flush();
        Picture picture = _pictures[texture];
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Frame);
        fixed (byte* data = pixels)
            _gl.ReadPixels(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        BindTarget();
    }

    public void Delete(int texture)
    {
        // Queued calls may still use the texture, so they are sent while it exists.
        Flush();
        if (!_pictures.Remove(texture, out Picture picture))
            return;
        // A stale id would make the lookup in BindTarget throw. Stage depends on this: it may
        // delete the current target and then call Create, which binds the target again.
        if (_target == texture)
            _target = -1;
        _gl.DeleteTexture((uint)texture);
        if (picture.Frame == 0)
            return;
        _gl.DeleteFramebuffer(picture.Frame);
        _gl.DeleteRenderbuffer(picture.Depth);
    }

    public void Begin(int target, int width, int height, Color? clear)
    {
        // This must come before the target changes, or the queued calls would land in the new one.
        Flush();
        _target = target == 0 ? Stage(width, height) : target;
        (_width, _height) = (width, height);
        _depthIsFresh = false;
        BindTarget();
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        if (clear is not { } color)
            return;
        // A clear obeys the scissor, and the last clip may still be set.
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        // Growing to at least double keeps copying rare, while the second value covers a single
        // call larger than that.
        if (_vertexCount + vertices.Length > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices.Length));
        if (_indexCount + triangles.Length > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + triangles.Length));
        vertices.CopyTo(_vertices.AsSpan(_vertexCount));
        triangles.CopyTo(_indices.AsSpan(_indexCount));
        // Indices stay relative to the call's own vertices; the first vertex is added when
        // drawing. Thus 16-bit indices suffice for each call even when the queue holds more than
        // 65536 vertices.
        _queue.Add(new Range(call, _vertexCount, _indexCount, triangles.Length));
        _vertexCount += vertices.Length;
        _indexCount += triangles.Length;
    }

    public void Present()
    {
        Flush();
        // The stage still has to be copied into the window before the buffer is shown.
        if (_target == _stage && _stage != 0)
            ShowStage();
        _show();
    }

    public void Dispose() => _gl.Dispose();

    private void BindTarget() =>
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _target > 0 ? _pictures[_target].Frame : 0);

    private void Flush()
    {
        if (_queue.Count == 0)
            return;
        fixed (Vertex* vertices = _vertices)
            _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_vertexCount * sizeof(Vertex)), vertices, BufferUsageARB.StreamDraw);
        fixed (ushort* indices = _indices)
            _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(_indexCount * sizeof(ushort)), indices, BufferUsageARB.StreamDraw);
        // Blending depends on order, so ranges are sent as they were queued.
        foreach (ref readonly Range range in CollectionsMarshal.AsSpan(_queue))
            Send(range);
        _queue.Clear();
        _vertexCount = _indexCount = 0;
    }

    private void Send(in Range range)
    {
        DrawCall call = range.Call;
        (call.Perspective ? _cut : _plain).Use(call.View);
        Switch(EnableCap.DepthTest, call.Perspective);
        Switch(EnableCap.CullFace, !call.BothSides);
        // Depth is cleared only when a perspective call needs it, once after each Begin. Later
        // perspective calls therefore share one depth buffer and hide each other correctly.
        if (call.Perspective && !_depthIsFresh)
        {
            _gl.Disable(EnableCap.ScissorTest);
            _gl.Clear(ClearBufferMask.DepthBufferBit);
            _depthIsFresh = true;
        }
        // Set only now, because the depth clear above may have turned the scissor off.
        Switch(EnableCap.ScissorTest, call.Clip is not null);
        if (call.Clip is { } clip)
        {
            // Edges are rounded, not sizes, so adjoining clips meet without gap or overlap: 10.4
            // to 20.6 becomes 10 to 21, a width of 11. An inverted clip gives 0, as a negative
            // size would turn into a huge unsigned one.
            int left = (int)MathF.Round(clip.X), low = (int)MathF.Round(clip.Y);
            _gl.Scissor(left, low, (uint)Math.Max(0, MathF.Round(clip.Right) - left), (uint)Math.Max(0, MathF.Round(clip.Top) - low));
        }
        _gl.BindTexture(TextureTarget.Texture2D, (uint)call.Texture);
        // The index position is a byte offset into the bound buffer: first index 6 gives 12. With
        // first vertex 4, index 2 means vertex 6.
        _gl.DrawElementsBaseVertex(
            PrimitiveType.Triangles, (uint)range.Count, DrawElementsType.UnsignedShort, (void*)(range.FirstIndex * sizeof(ushort)), range.FirstVertex);
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on)
            _gl.Enable(what);
        else
            _gl.Disable(what);
    }

    // The picture goes straight into the window when it fits, else to a texture that is scaled into it.
    private int Stage(int width, int height)
    {
        bool fits = width == _window.Width && height == _window.Height;
        // A stage is dropped once the picture fits the window or changes size, and otherwise
        // reused from frame to frame.
        if (_stage != 0 && (fits || _pictures[_stage].Width != width || _pictures[_stage].Height != height))
        {
            Delete(_stage);
            _stage = 0;
        }
        if (!fits && _stage == 0)
            _stage = Create(width, height, target: true);
        return _stage;
    }

    private void ShowStage()
    {
        Picture stage = _pictures[_stage];
        Rect place = Fit(stage.Width, stage.Height, _window.Width, _window.Height);
        // This binds the window for both reading and drawing, so the stage must be bound for
        // reading after it, not before.
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, stage.Frame);
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ClearColor(0, 0, 0, 1);
        // Blackens the bars that remain beside the picture when the shapes differ.
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        _gl.BlitFramebuffer(
            0, 0, stage.Width, stage.Height, (int)place.X, (int)place.Y, (int)place.Right, (int)place.Top,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    /// <summary>The largest place for a picture in the middle of a window that keeps the picture's shape.</summary>
    internal static Rect Fit(float width, float height, float windowWidth, float windowHeight)
    {
        // The tighter direction decides: 800 x 600 in 1920 x 1080 gives min(2.4, 1.8) = 1.8, so
        // 1440 x 1080 placed at x = 240, y = 0.
        float scale = Math.Min(windowWidth / width, windowHeight / height);
        var size = new Vector2(MathF.Round(width * scale), MathF.Round(height * scale));
        return new Rect(MathF.Floor((windowWidth - size.X) / 2), MathF.Floor((windowHeight - size.Y) / 2), size.X, size.Y);
    }
}
