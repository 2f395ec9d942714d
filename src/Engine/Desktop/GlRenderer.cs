using System.Numerics;
using SDL;
using Silk.NET.OpenGL;

namespace Felt;

/// <summary>
/// The OpenGL 3.3 core renderer, tuned for software rasterizers. These block on every upload, so draw calls are queued, sent together, and
/// only where they are visible. They also have a fast path, three times faster, for an axis-aligned BGRA texture with one tint on a target
/// without depth buffer: <see cref="Send"/> and <see cref="SelectStage"/> stay on it where they can. (With vertex colors, Mesa takes that
/// path for a plain "texel * color" too and draws it wrong; the glow in the shader prevents that.)
/// </summary>
public sealed unsafe partial class GlRenderer : IRenderer
{
    private const uint White = uint.MaxValue;

    // Axis-aligned quads that cover this many pixels are worth a pass of their own over the target.
    private const int PixelsForAPass = 256 * 1024;

    private sealed record GlTexture(int Width, int Height)
    {
        public uint Framebuffer { get; set; }

        /// <summary>A framebuffer of the same texture with a depth buffer, for the calls that need one.</summary>
        public uint DepthFramebuffer { get; set; }

        public uint Depth { get; set; }

        /// <summary>All that was uploaded, in case the driver loses it; null before the first upload.</summary>
        public byte[]? Copy { get; set; }

        public OpaqueParts Opaque { get; } = new(Width, Height);

        /// <summary>Whether the texture is a single white texel, which need not be sampled.</summary>
        public bool IsBlank { get; set; }
    }

    private readonly GL _gl;
    private readonly SdlWindow _window;
    private readonly Dictionary<int, GlTexture> _textures = [];
    private readonly DrawQueue _queue = new();
    private readonly Region _region = new();
    private readonly Program _textureOnly, _tintOnly, _tinted, _vertexColors, _alphaTested;
    private readonly Lazy<Program> _alphaTestedGlow;
    private readonly uint _array, _vertexBuffer, _indexBuffer, _clearFramebuffer;
    private readonly int _maxViewport;
    private int _target, _width, _height, _stage;
    private Color? _clear;
    private bool _begun, _usesStage, _usesDepth, _keepsStage, _stageHoldsLast, _isLimited, _wasSmall;
    private GlTexture? _boundTarget;
    private Matrix4x4 _depthView, _toViewport;

    public GlRenderer(SdlWindow window)
    {
        _window = window;
        _gl = GL.GetApi(SdlWindow.GetProcAddress);
        MaxTextureSize = _gl.GetInteger(GetPName.MaxTextureSize);
        Span<int> viewport = stackalloc int[2];
        _gl.GetInteger(GetPName.MaxViewportDims, viewport);
        _maxViewport = Math.Min(viewport[0], viewport[1]);
        LosesTextures = SDL3.SDL_GL_ExtensionSupported("GL_NV_robustness_video_memory_purge"u8);
        _textureOnly = new Program(_gl, "texel");
        _tintOnly = new Program(_gl, "tint");
        _tinted = new Program(_gl, "texel * tint");
        _vertexColors = new Program(_gl, "texel * color + glow * texel.a");
        _alphaTested = new Program(_gl, "texel * color; if (texel.a < 0.5) discard");
        // Rarely needed, so the start does not wait for it.
        _alphaTestedGlow = new Lazy<Program>(() => new Program(_gl, "texel * color + glow * texel.a; if (texel.a < 0.5) discard"));

        _array = _gl.GenVertexArray();
        _vertexBuffer = _gl.GenBuffer();
        _indexBuffer = _gl.GenBuffer();
        _clearFramebuffer = _gl.GenFramebuffer();
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indexBuffer);
        uint size = (uint)sizeof(Vertex);
        _gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, normalized: false, size, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, normalized: false, size, (void*)12);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, normalized: true, size, (void*)20);
        _gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, normalized: true, size, (void*)24);
        for (uint i = 0; i < 4; i++)
            _gl.EnableVertexAttribArray(i);

        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.FrontFace(FrontFaceDirection.CW);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    public int MaxTextureSize { get; }

    /// <summary>
    /// Whether the driver may lose textures while the computer sleeps, as NVIDIA's does on Linux. Copies of all uploads are kept then.
    /// </summary>
    internal bool LosesTextures { get; init; }

    public int Create(int width, int height, bool target)
    {
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)width, (uint)height, 0, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev,
            null);
        // A single texel needs no filtering.
        SetFilter(width * height == 1 ? GLEnum.Nearest : GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        var info = new GlTexture(width, height);
        if (target)
            info.Framebuffer = _gl.GenFramebuffer();
        // The memory may hold old texels, and filtering blends the edges of uploaded bitmaps with their neighbors.
        Clear(texture, info);
        _textures[(int)texture] = info;
        return (int)texture;
    }

    public void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        // Calls queued for the window need no flush: meanwhile only unused areas of their textures are written.
        if (_target != 0)
            Flush();
        Write(texture, x, y, width, height, pixels);
        GlTexture info = _textures[texture];
        if (LosesTextures)
            Keep(info, x, y, width, pixels);
        info.IsBlank = info is { Width: 1, Height: 1, Framebuffer: 0 } && pixels is [255, 255, 255, 255];
    }

    public void SetOpaque(int texture, Rect written, Rect opaque) => _textures[texture].Opaque.Replace(written, opaque);

    public void Read(int texture, Span<byte> pixels)
    {
        Flush();
        _begun = false;
        GlTexture info = _textures[texture];
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, info.Framebuffer);
        fixed (byte* data = pixels)
            _gl.ReadPixels(0, 0, (uint)info.Width, (uint)info.Height, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, data);
    }

    public void Delete(int texture)
    {
        Flush();
        Free(texture);
    }

    public void Restore()
    {
        if (!LosesTextures)
            return;
        foreach (var (texture, info) in _textures)
        {
            if (info.Copy is { } copy)
                Write(texture, 0, 0, info.Width, info.Height, copy);
            else
                Clear((uint)texture, info);
        }
    }

    private void Write(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        _gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
        fixed (byte* data = pixels)
            _gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, data);
    }

    private static void Keep(GlTexture info, int x, int y, int width, ReadOnlySpan<byte> pixels)
    {
        info.Copy ??= new byte[info.Width * info.Height * 4];
        for (int stride = width * 4; !pixels.IsEmpty; pixels = pixels[stride..], y++)
            pixels[..stride].CopyTo(info.Copy.AsSpan((y * info.Width + x) * 4));
    }

    private void Clear(uint texture, GlTexture info)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, info.Framebuffer != 0 ? info.Framebuffer : _clearFramebuffer);
        _gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        ClearArea(Color.Clear);
        _begun = false;
    }

    private void Free(int texture)
    {
        if (!_textures.Remove(texture, out GlTexture? info))
            return;
        _gl.DeleteTexture((uint)texture);
        if (info.Framebuffer != 0)
            _gl.DeleteFramebuffer(info.Framebuffer);
        if (info.Depth == 0)
            return;
        _gl.DeleteFramebuffer(info.DepthFramebuffer);
        _gl.DeleteRenderbuffer(info.Depth);
    }

    public void Begin(int target, int width, int height, Color? clear)
    {
        bool isSameTarget = (target, width, height) == (_target, _width, _height);
        if (isSameTarget && clear is null)
            return;
        if (!isSameTarget || !_queue.Ranges.IsEmpty)
            Flush();
        (_target, _width, _height, _clear, _begun) = (target, width, height, clear, false);
        _queue.Size = new Vector2(width, height);
        if (target == 0 && clear is not null)
            _usesStage = false;
    }

    public void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles) =>
        _queue.Add(call, vertices, triangles, _textures[call.Texture].Opaque);

    public void Limit(ReadOnlySpan<Rect> areas)
    {
        Flush();
        _region.Clear();
        foreach (Rect area in areas)
            _region.Add(area);
        // Copying the stage costs more than it saves when most of the frame changes, and refilling it pays off only from the next frame on:
        // so a single small change among large ones does not switch back to it.
        bool isSmall = _region.Pixels < _window.Width * _window.Height / 2;
        _keepsStage = isSmall && (_stageHoldsLast || _wasSmall);
        _wasSmall = isSmall;
        _isLimited = _stageHoldsLast;
    }

    public void Present()
    {
        Flush();
        _stageHoldsLast = _usesStage;
        _keepsStage = _isLimited = false;
        if (_usesStage)
            ShowStage();
        _window.SwapBuffers();
    }

    /// <summary>Later calls to delete a texture do nothing: the textures are freed with the window's context.</summary>
    public void Dispose()
    {
        _textures.Clear();
        _queue.Clear();
        _clear = null;
        _gl.Dispose();
    }

    private void Flush()
    {
        if (_queue.Ranges.IsEmpty && _clear is null)
            return;
        BindTarget();
        _gl.BufferData(BufferTargetARB.ArrayBuffer, _queue.Vertices, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, _queue.Indices, BufferUsageARB.StreamDraw);
        if (!_isLimited || !_usesStage)
        {
            _region.Clear();
            _region.Add(new Rect(0, 0, _width, _height));
        }
        if (_clear is { } color)
        {
            foreach (Rect piece in _queue.VisibleClearArea(_region).Pieces)
                ClearArea(color, piece);
        }
        SendQueue();
        _clear = null;
        _queue.Clear();
    }

    private void SendQueue()
    {
        _depthView = default;
        float uprightPixels = 0;
        for (int i = 0; i < _queue.Ranges.Length; i++)
        {
            ref readonly DrawQueue.Range range = ref _queue.Ranges[i];
            Region visible = _queue.Visible(i, _region);
            if (visible.Pieces.IsEmpty)
                continue;
            // Mesa fills a whole tile on the slow path if one slanted triangle touches it. The flush fills backgrounds and dimmers before
            // such triangles arrive.
            if (range.IsUpright)
            {
                uprightPixels += visible.Pixels;
            }
            else if (uprightPixels >= PixelsForAPass)
            {
                _gl.Flush();
                uprightPixels = 0;
            }
            Send(range, visible);
        }
    }

    // Binds the queue's target. Only now is it known whether the calls need a depth buffer.
    private void BindTarget()
    {
        bool needsDepth = _queue.NeedsDepth;
        if (_begun && !needsDepth)
            return;
        _boundTarget = _target > 0 ? _textures[_target] : SelectStage(needsDepth);
        if (needsDepth && _boundTarget is not null)
            EnsureDepthBuffer(_boundTarget, _target > 0 ? _target : _stage);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _boundTarget?.Framebuffer ?? 0);
        _usesDepth = false;
        SetViewport();
        _begun = true;
    }

    // The viewport extends beyond the target: a quad that crosses the viewport's edge is clipped into triangles, and its whole call takes
    // the slow path.
    private void SetViewport()
    {
        int margin = Math.Clamp((_maxViewport - Math.Max(_width, _height)) / 2, 0, _height);
        int width = _width + 2 * margin, height = _height + 2 * margin;
        _gl.Viewport(-margin, -margin, (uint)width, (uint)height);
        _toViewport = Matrix4x4.CreateScale(_width / (float)width, _height / (float)height, 1);
    }

    private void ClearArea(Color color, Rect? area = null)
    {
        SetScissor(area);
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void Send(in DrawQueue.Range range, Region visible)
    {
        DrawCall call = range.Call;
        if (call.Perspective != _usesDepth)
        {
            _usesDepth = call.Perspective;
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _usesDepth ? _boundTarget!.DepthFramebuffer : _boundTarget!.Framebuffer);
        }
        if (call.Perspective && call.View != _depthView)
            ClearDepth(call.View);
        GlTexture info = _textures[call.Texture];
        ProgramFor(range, info).Use(call.View * _toViewport, range.Tint ?? White);
        SetEnabled(EnableCap.DepthTest, call.Perspective);
        SetEnabled(EnableCap.CullFace, !call.BothSides);
        SetEnabled(EnableCap.Blend, range.Tint >> 24 != 255 || !info.Opaque.IsWhole);
        _gl.BindTexture(TextureTarget.Texture2D, (uint)call.Texture);
        void* first = (void*)(range.FirstIndex * sizeof(ushort));
        foreach (Rect piece in visible.Pieces)
        {
            SetScissor(piece);
            _gl.DrawElementsBaseVertex(
                PrimitiveType.Triangles, (uint)range.Indices, DrawElementsType.UnsignedShort, first, range.FirstVertex);
        }
    }

    private Program ProgramFor(in DrawQueue.Range range, GlTexture info) => range switch
    {
        { Call: { Perspective: true, Glow: true } } => _alphaTestedGlow.Value,
        { Call.Perspective: true } => _alphaTested,
        { Tint: null } => _vertexColors,
        _ when info.IsBlank => _tintOnly,
        { Tint: White } => _textureOnly,
        _ => _tinted,
    };

    private void ClearDepth(in Matrix4x4 view)
    {
        _depthView = view;
        foreach (Rect piece in _region.Pieces)
        {
            SetScissor(piece);
            _gl.Clear(ClearBufferMask.DepthBufferBit);
        }
    }

    private void SetScissor(Rect? area)
    {
        SetEnabled(EnableCap.ScissorTest, area is not null);
        if (area is { } pixels)
            _gl.Scissor((int)pixels.X, (int)pixels.Y, (uint)pixels.Width, (uint)pixels.Height);
    }

    private void SetFilter(GLEnum filter)
    {
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)filter);
    }

    private void SetEnabled(EnableCap what, bool on)
    {
        if (on)
            _gl.Enable(what);
        else
            _gl.Disable(what);
    }

    // The stage is a texture that is copied into the window. A frame is drawn to it when its size differs from the window's, when it needs
    // a depth buffer, which the window lacks, and when the next frame is to reuse it, since the window does not keep a presented frame.
    // Returns null to draw straight into the window.
    private GlTexture? SelectStage(bool needsDepth)
    {
        if (!needsDepth && !_usesStage && !_keepsStage && _width == _window.Width && _height == _window.Height)
            return null;
        _usesStage = true;
        if (_stage != 0 && (_textures[_stage].Width != _width || _textures[_stage].Height != _height))
            FreeStage();
        if (_stage == 0)
            _stage = Create(_width, _height, target: true);
        return _textures[_stage];
    }

    private void FreeStage()
    {
        Free(_stage);
        _stage = 0;
        _isLimited = false;
    }

    // The depth buffer gets its own framebuffer: with it attached, 2D calls would take the slow path.
    private void EnsureDepthBuffer(GlTexture info, int texture)
    {
        if (info.Depth != 0)
            return;
        info.DepthFramebuffer = _gl.GenFramebuffer();
        info.Depth = _gl.GenRenderbuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, info.DepthFramebuffer);
        _gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, (uint)texture, 0);
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, info.Depth);
        _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)info.Width, (uint)info.Height);
        _gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, info.Depth);
    }

    // Drawn as a quad, because a framebuffer blit takes the slow path.
    private void CopyStage(Rect place)
    {
        ReadOnlySpan<Vertex> vertices = [QuadVertex(0, 0), QuadVertex(0, 1), QuadVertex(1, 1), QuadVertex(1, 0)];
        ReadOnlySpan<ushort> triangles = [0, 1, 2, 0, 2, 3];
        _gl.Viewport((int)place.X, (int)place.Y, (uint)place.Width, (uint)place.Height);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, triangles, BufferUsageARB.StreamDraw);
        _textureOnly.Use(Matrix4x4.Identity, White);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Disable(EnableCap.Blend);
        SetScissor(null);
        _gl.BindTexture(TextureTarget.Texture2D, (uint)_stage);
        // A copy at the same size needs no filtering, and is faster without.
        GlTexture stage = _textures[_stage];
        SetFilter(place.Size == new Vector2(stage.Width, stage.Height) ? GLEnum.Nearest : GLEnum.Linear);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)triangles.Length, DrawElementsType.UnsignedShort, null);
        _begun = false;

        static Vertex QuadVertex(float u, float v) => new(new Vector3(u * 2 - 1, v * 2 - 1, 0.5f), new Vector2(u, v), White, Glow: 0);
    }

    private void ShowStage()
    {
        GlTexture stage = _textures[_stage];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        if (stage.Width != _window.Width || stage.Height != _window.Height)
            ClearArea(Color.Black);
        CopyStage(Window.Fit(stage.Width, stage.Height, _window.Width, _window.Height));
    }
}
