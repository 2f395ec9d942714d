using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Felt;

/// <summary>
/// Draws with OpenGL 3.3 core, and quickly so where the processor has to do it all. Such machines wait for every upload, so calls
/// are queued and sent together. And they have a way five times faster for a picture in BGRA order, without colour, on a target
/// without depth buffer: <see cref="Send"/> and <see cref="Stage"/> keep to it where they can. (With a colour, Mesa takes the same
/// way for "texel * color" alone and draws it wrong; the glow in the shader prevents that.) An even tint stays on the fast way as
/// the blend colour.
/// </summary>
public sealed unsafe partial class GlRenderer : IRenderer
{
    private const uint White = uint.MaxValue;

    /// <summary>Triangles of one call that share a tint which blending can apply; without one the shader colours them.</summary>
    private readonly record struct Range(DrawCall Call, int FirstVertex, int Vertices, int FirstIndex, int Indices, uint? Tint);

    private sealed record Picture(int Width, int Height)
    {
        public uint Frame { get; set; }

        /// <summary>The same picture with a depth buffer, for the calls that need one.</summary>
        public uint DeepFrame { get; set; }

        public uint Depth { get; set; }

        /// <summary>Whether it covers what lies behind it.</summary>
        public bool IsOpaque { get; set; }
    }

    private readonly GL _gl;
    private readonly SdlWindow _window;
    private readonly Dictionary<int, Picture> _pictures = [];
    private readonly List<Range> _queue = [];
    private readonly List<Rect> _areas = [];
    private readonly Program _bare, _full, _cut;
    private readonly uint _array, _vertexBuffer, _indexBuffer, _wiper;
    private Vertex[] _vertices = new Vertex[16384];
    private ushort[] _indices = new ushort[32768];
    private int _vertexCount, _indexCount;
    private int _target, _width, _height, _stage;
    private Color? _clear;
    private bool _begun, _onStage, _isDeep, _keepsStage, _stageHoldsLast;
    private Picture? _directed;
    private Matrix4x4 _depthOf;

    public GlRenderer(SdlWindow window)
    {
        _window = window;
        _gl = GL.GetApi(SdlWindow.GetProcAddress);
        MaxTextureSize = _gl.GetInteger(GetPName.MaxTextureSize);
        _bare = new Program(_gl, "texel");
        _full = new Program(_gl, "texel * color + glow * texel.a");
        _cut = new Program(_gl, "texel * color + glow * texel.a; if (texel.a < 0.5) discard");

        _array = _gl.GenVertexArray();
        _vertexBuffer = _gl.GenBuffer();
        _indexBuffer = _gl.GenBuffer();
        _wiper = _gl.GenFramebuffer();
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indexBuffer);
        uint size = (uint)sizeof(Vertex);
        _gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        _gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)24);
        for (uint i = 0; i < 4; i++)
            _gl.EnableVertexAttribArray(i);

        _gl.FrontFace(FrontFaceDirection.CW);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    public int MaxTextureSize { get; }

    public int Create(int width, int height, bool target)
    {
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)width, (uint)height, 0, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, null);
        // A single texel has nothing to be mixed with.
        int filter = (int)(width * height == 1 ? GLEnum.Nearest : GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        var picture = new Picture(width, height);
        if (target)
            picture.Frame = _gl.GenFramebuffer();
        // The memory may still hold other pictures, and the edges of what comes here blend with their surroundings.
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, target ? picture.Frame : _wiper);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        Wipe(Color.Clear);
        _begun = false;
        _pictures[(int)texture] = picture;
        return (int)texture;
    }

    public void Upload(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        // Drawing into the window goes on: only free places of its textures are filled meanwhile.
        if (_target != 0)
            Flush();
        _gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
        fixed (byte* data = pixels)
            _gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, data);
    }

    public void SetOpaque(int texture, bool isOpaque) => _pictures[texture].IsOpaque = isOpaque;

    public void Read(int texture, Span<byte> pixels)
    {
        Flush();
        _begun = false;
        Picture picture = _pictures[texture];
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Frame);
        fixed (byte* data = pixels)
            _gl.ReadPixels(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, data);
    }

    public void Delete(int texture)
    {
        Flush();
        Free(texture);
    }

    private void Free(int texture)
    {
        if (!_pictures.Remove(texture, out Picture? picture))
            return;
        _gl.DeleteTexture((uint)texture);
        if (picture.Frame != 0)
            _gl.DeleteFramebuffer(picture.Frame);
        if (picture.Depth == 0)
            return;
        _gl.DeleteFramebuffer(picture.DeepFrame);
        _gl.DeleteRenderbuffer(picture.Depth);
    }

    public void Begin(int target, int width, int height, Color? clear)
    {
        bool goesOn = (target, width, height) == (_target, _width, _height);
        if (goesOn && clear is null)
            return;
        if (!goesOn || _queue.Count > 0)
            Flush();
        (_target, _width, _height, _clear, _begun) = (target, width, height, clear, false);
        if (target == 0 && clear is not null)
            _onStage = false;
    }

    public void Draw(in DrawCall call, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles)
    {
        if (_vertexCount + vertices.Length > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices.Length));
        if (_indexCount + triangles.Length > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + triangles.Length));
        vertices.CopyTo(_vertices.AsSpan(_vertexCount));
        triangles.CopyTo(_indices.AsSpan(_indexCount));
        bool isOpaque = _pictures[call.Texture].IsOpaque, needsShader = call.Perspective || call.Glow;
        for (int first = 0, end; first < triangles.Length; first = end)
        {
            bool isTinted = !needsShader && (first == 0 || IsWorthACall(vertices, triangles[first..], isOpaque));
            uint? tint = isTinted ? EvenTint(vertices, triangles[first..], isOpaque) : null;
            for (end = needsShader ? triangles.Length : first + 3; end < triangles.Length; end += 3)
            {
                ReadOnlySpan<ushort> next = triangles[end..];
                if (tint is null ? IsWorthACall(vertices, next, isOpaque) : EvenTint(vertices, next, isOpaque) != tint)
                    break;
            }
            _queue.Add(new Range(call, _vertexCount, vertices.Length, _indexCount + first, end - first, tint));
        }
        _vertexCount += vertices.Length;
        _indexCount += triangles.Length;
    }

    // A call costs more than the fast way saves on a small triangle, and particles are thousands of them, each in its own colour.
    private static bool IsWorthACall(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangle, bool isTextureOpaque)
    {
        const float leastArea = 64 * 64;
        Vector3 a = vertices[triangle[0]].Position, b = vertices[triangle[1]].Position, c = vertices[triangle[2]].Position;
        return Vector3.Cross(b - a, c - a).Length() / 2 >= leastArea && EvenTint(vertices, triangle, isTextureOpaque) is not null;
    }

    // Of the first triangle. Blending can weigh what lies behind by the alpha of the texture or of the tint, but not by both.
    private static uint? EvenTint(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangle, bool isTextureOpaque)
    {
        uint color = vertices[triangle[0]].Color;
        bool isEven = color == vertices[triangle[1]].Color && color == vertices[triangle[2]].Color;
        return isEven && (isTextureOpaque || color >> 24 == 255) ? color : null;
    }

    public void Limit(ReadOnlySpan<Rect> areas)
    {
        Flush();
        _keepsStage = true;
        _areas.Clear();
        if (_stageHoldsLast)
            _areas.AddRange(areas);
    }

    public void Present()
    {
        Flush();
        _stageHoldsLast = _onStage && _keepsStage;
        _keepsStage = false;
        _areas.Clear();
        if (_onStage)
            ShowStage();
        else if (_stage != 0)
            FreeStage();
        _window.SwapBuffers();
    }

    /// <summary>Textures that others delete afterwards went with the window's context.</summary>
    public void Dispose()
    {
        _pictures.Clear();
        _queue.Clear();
        _clear = null;
        _gl.Dispose();
    }

    private void Flush()
    {
        if (_queue.Count == 0 && _clear is null)
            return;
        Direct();
        fixed (Vertex* vertices = _vertices)
            _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_vertexCount * sizeof(Vertex)), vertices, BufferUsageARB.StreamDraw);
        fixed (ushort* indices = _indices)
            _gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(_indexCount * sizeof(ushort)), indices, BufferUsageARB.StreamDraw);
        if (_areas.Count == 0)
            SendQueue(area: null);
        foreach (Rect area in _areas)
            SendQueue(area);
        _clear = null;
        _queue.Clear();
        _vertexCount = _indexCount = 0;
    }

    private void SendQueue(Rect? area)
    {
        _depthOf = default;
        if (_clear is { } color && (_queue.Count == 0 || !CoversTarget(_queue[0])))
            Wipe(color, area);
        foreach (ref readonly Range range in CollectionsMarshal.AsSpan(_queue))
        {
            Send(range, area);
            // Mesa fills a whole tile the slow way if one slanted triangle touches it. Cloth and dimmer are filled before those come.
            if (SpansTarget(range))
                _gl.Flush();
        }
    }

    private bool CoversTarget(in Range range) => range.Tint >> 24 == 255 && _pictures[range.Call.Texture].IsOpaque && SpansTarget(range);

    // A quad with a vertex at or beyond each corner, as the table's cloth is.
    private bool SpansTarget(in Range range)
    {
        if (range is not { Indices: 6, Call: { Clip: null, Perspective: false } })
            return false;
        const float edge = 0.9999f;
        int corners = 0;
        foreach (ushort index in _indices.AsSpan(range.FirstIndex, range.Indices))
        {
            Vector3 at = Vector3.Transform(_vertices[range.FirstVertex + index].Position, range.Call.View);
            if (MathF.Abs(at.X) >= edge && MathF.Abs(at.Y) >= edge)
                corners |= 1 << ((at.X > 0 ? 1 : 0) + (at.Y > 0 ? 2 : 0));
        }
        return corners == 0b1111;
    }

    // Binds what the queue is for. Only now it is known whether the calls need a depth buffer.
    private void Direct()
    {
        bool deep = false;
        foreach (ref readonly Range range in CollectionsMarshal.AsSpan(_queue))
            deep |= range.Call.Perspective;
        if (!_begun || deep)
        {
            _directed = _target > 0 ? _pictures[_target] : Stage(deep);
            if (deep && _directed is not null)
                Deepen(_directed, _target > 0 ? _target : _stage);
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _directed?.Frame ?? 0);
            _isDeep = false;
            _gl.Viewport(0, 0, (uint)_width, (uint)_height);
            _begun = true;
        }
    }

    private void Wipe(Color color, Rect? area = null)
    {
        Cut(area);
        _gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void Send(in Range range, Rect? area)
    {
        DrawCall call = range.Call;
        if (call.Perspective != _isDeep)
        {
            _isDeep = call.Perspective;
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _isDeep ? _directed!.DeepFrame : _directed!.Frame);
        }
        (call.Perspective ? _cut : range.Tint is null ? _full : _bare).Use(call.View);
        Switch(EnableCap.DepthTest, call.Perspective);
        Switch(EnableCap.CullFace, !call.BothSides);
        Blend(range.Tint, _pictures[call.Texture].IsOpaque);
        if (call.Perspective && call.View != _depthOf)
        {
            _gl.Disable(EnableCap.ScissorTest);
            _gl.Clear(ClearBufferMask.DepthBufferBit);
            _depthOf = call.View;
        }
        Cut(call.Clip is { } clip && area is { } changed ? clip.Intersect(changed) : call.Clip ?? area);
        _gl.BindTexture(TextureTarget.Texture2D, (uint)call.Texture);
        _gl.DrawElementsBaseVertex(
            PrimitiveType.Triangles, (uint)range.Indices, DrawElementsType.UnsignedShort, (void*)(range.FirstIndex * sizeof(ushort)), range.FirstVertex);
    }

    private void Blend(uint? tint, bool isTextureOpaque)
    {
        Switch(EnableCap.Blend, tint != White || !isTextureOpaque);
        if (tint is not { } color || color == White)
        {
            _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
            return;
        }
        _gl.BlendColor((byte)color / 255f, (byte)(color >> 8) / 255f, (byte)(color >> 16) / 255f, (color >> 24) / 255f);
        BlendingFactor behind = isTextureOpaque ? BlendingFactor.OneMinusConstantAlpha : BlendingFactor.OneMinusSrcAlpha;
        _gl.BlendFunc(BlendingFactor.ConstantColor, behind);
    }

    private void Cut(Rect? area)
    {
        Switch(EnableCap.ScissorTest, area is not null);
        if (area is not { } clip)
            return;
        int left = (int)MathF.Round(clip.X), low = (int)MathF.Round(clip.Y);
        _gl.Scissor(left, low, (uint)Math.Max(0, MathF.Round(clip.Right) - left), (uint)Math.Max(0, MathF.Round(clip.Top) - low));
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on)
            _gl.Enable(what);
        else
            _gl.Disable(what);
    }

    // A picture goes to a texture that is copied into the window when it does not fit, when it needs a depth buffer, which the window
    // has not, and when the next one shall build on it: the window does not keep what it has shown.
    private Picture? Stage(bool deep)
    {
        if (!deep && !_onStage && !_keepsStage && _width == _window.Width && _height == _window.Height)
            return null;
        _onStage = true;
        if (_stage != 0 && (_pictures[_stage].Width != _width || _pictures[_stage].Height != _height))
            FreeStage();
        if (_stage == 0)
            _stage = Create(_width, _height, target: true);
        return _pictures[_stage];
    }

    private void FreeStage()
    {
        Free(_stage);
        _stage = 0;
        _areas.Clear();
    }

    // Only what needs the depth buffer is drawn with it: for flat pictures it is the slow way.
    private void Deepen(Picture picture, int texture)
    {
        if (picture.Depth != 0)
            return;
        picture.DeepFrame = _gl.GenFramebuffer();
        picture.Depth = _gl.GenRenderbuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture.DeepFrame);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, (uint)texture, 0);
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, picture.Depth);
        _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)picture.Width, (uint)picture.Height);
        _gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, picture.Depth);
    }

    // As a quad: a blit of the frame buffer takes the slow way.
    private void CopyStage()
    {
        ReadOnlySpan<Vertex> corners = [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)];
        ReadOnlySpan<ushort> triangles = [0, 1, 2, 0, 2, 3];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.Viewport(0, 0, (uint)_window.Width, (uint)_window.Height);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, triangles, BufferUsageARB.StreamDraw);
        _bare.Use(Matrix4x4.Identity);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Disable(EnableCap.Blend);
        Cut(null);
        _gl.BindTexture(TextureTarget.Texture2D, (uint)_stage);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)triangles.Length, DrawElementsType.UnsignedShort, null);
        _begun = false;

        static Vertex Corner(float u, float v) => new(new Vector3(u * 2 - 1, v * 2 - 1, 0.5f), new Vector2(u, v), White, Glow: 0);
    }

    private void ShowStage()
    {
        Picture stage = _pictures[_stage];
        if (stage.Width == _window.Width && stage.Height == _window.Height)
        {
            CopyStage();
            return;
        }
        Rect place = Window.Fit(stage.Width, stage.Height, _window.Width, _window.Height);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, stage.Frame);
        Cut(null);
        Wipe(Color.Black);
        _gl.BlitFramebuffer(
            0, 0, stage.Width, stage.Height, (int)place.X, (int)place.Y, (int)place.Right, (int)place.Top,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }
}
