/*
 * Times a fixed OpenGL scene in the game's own window, as the yardstick by which frame times are
 * divided. The constructor uploads textures, program and vertices once into a second context and
 * checks a test picture. Measure then only makes that context current, draws and swaps, because
 * Draw relies on the state still set there. Both make the game's context current again, but
 * Measure overwrites the window's picture, so its caller has to have the game redrawn.
 */
using Silk.NET.OpenGL;

namespace Wendrel.Benchmarks;

/// <summary>
/// The baseline for frame times: a texture over the whole window and 52 blended cards, in plain OpenGL. It has its own context and uses
/// none of the engine's drawing, so that a slower engine cannot raise its own limits.
/// </summary>
internal sealed unsafe class BareDraw : IDisposable
{
    private const int Cards = 52, Frames = 40;

    private readonly SDL.SDL_Window* _window;
    private readonly SDL.SDL_GLContextState* _context;
    private readonly GL _gl = GL.GetApi(SdlWindow.GetProcAddress);
    private readonly uint _background, _card;

    public BareDraw(SdlWindow window, Vector2 cardSize)
    {
        _window = window.Handle;
        SDL.SDL_GLContextState* game = SDL.SDL3.SDL_GL_GetCurrentContext();
        // Creating a context also makes it current, so the game's context is remembered first and
        // put back at the end.
        _context = SDL.SDL3.SDL_GL_CreateContext(_window);
        _background = CreateTexture(RunningGame.Width, RunningGame.Height, 0xFF2A7552);
        _card = CreateTexture((int)cardSize.X, (int)cardSize.Y, 0xF0F0F0F0);
        UseProgram();
        LayOut(cardSize);
        _gl.Viewport(0, 0, RunningGame.Width, RunningGame.Height);
        // Colours count as already multiplied by their alpha: a card pixel of 0xF0 in all four
        // channels adds 240 and keeps 15/255 of what lies beneath.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);

        // A framebuffer smaller than the window would make every frame cheap.
        Draw();
        // OpenGL counts rows from the bottom, so this is the top right pixel. It is read before a
        // swap, which would leave the back buffer undefined.
        _gl.ReadPixels(RunningGame.Width - 1, RunningGame.Height - 1, 1, 1, PixelFormat.Bgra, PixelType.UnsignedByte, out uint corner);
        // The mask drops alpha from 0xAARRGGBB: 0xFF2A7552 becomes 0x2A7552.
        WrongSceneException.Require((corner & 0xFFFFFF) == 0x2A7552, "a picture that reaches the window's far corner");
        SDL.SDL3.SDL_GL_MakeCurrent(_window, game);
    }

    /// <summary>The median processor time of one frame in milliseconds, under the machine's current load.</summary>
    public double Measure()
    {
        SDL.SDL_GLContextState* game = SDL.SDL3.SDL_GL_GetCurrentContext();
        SDL.SDL3.SDL_GL_MakeCurrent(_window, _context);
        double[] times = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            double before = Usage.ProcessorMilliseconds;
            Draw();
            SDL.SDL3.SDL_GL_SwapWindow(_window);
            // Waits until the commands are carried out, so that their cost falls into this frame
            // and not the next.
            _gl.Finish();
            times[i] = Usage.ProcessorMilliseconds - before;
        }
        SDL.SDL3.SDL_GL_MakeCurrent(_window, game);
        return times.Median();
    }

    public void Dispose()
    {
        _gl.Dispose();
        SDL.SDL3.SDL_GL_DestroyContext(_context);
    }

    /// <summary>
    /// The background covers the whole window and needs no blending. Its two triangles are vertices
    /// 0 to 5, and the next 312 are the cards.
    /// </summary>
    private void Draw()
    {
        _gl.Disable(EnableCap.Blend);
        _gl.BindTexture(TextureTarget.Texture2D, _background);
        _gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
        _gl.Enable(EnableCap.Blend);
        _gl.BindTexture(TextureTarget.Texture2D, _card);
        _gl.DrawArrays(PrimitiveType.Triangles, 6, 6 * Cards);
    }

    private uint CreateTexture(int width, int height, uint color)
    {
        uint[] pixels = new uint[width * height];
        Array.Fill(pixels, color);
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D<uint>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)width, (uint)height, 0, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev,
            pixels);
        // The default filter expects mipmaps; with only level 0 uploaded, the texture would be
        // incomplete.
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return texture;
    }

    private void UseProgram()
    {
        uint program = _gl.CreateProgram();
        Attach(ShaderType.VertexShader, """
            layout(location = 0) in vec2 place; layout(location = 1) in vec2 corner; out vec2 uv;
            void main() { uv = corner; gl_Position = vec4(place, 0, 1); }
            """);
        Attach(ShaderType.FragmentShader, "in vec2 uv; uniform sampler2D image; out vec4 c; void main() { c = texture(image, uv); }");
        _gl.LinkProgram(program);
        _gl.UseProgram(program);

        void Attach(ShaderType type, string source)
        {
            uint shader = _gl.CreateShader(type);
            _gl.ShaderSource(shader, "#version 330 core\n" + source);
            _gl.CompileShader(shader);
            _gl.AttachShader(program, shader);
        }
    }

    private void LayOut(Vector2 cardSize)
    {
        Vector2[] corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 0), new(1, 1), new(0, 1)];
        var window = new Vector2(RunningGame.Width, RunningGame.Height);
        var vertices = new List<Vector2>();
        AddQuad(Vector2.Zero, window);
        // Seven cards to a row, each row 60 lower: card 51 has column 2 and row 7, so x = 580 and
        // y = 180.
        for (int i = 0; i < Cards; i++)
            AddQuad(new Vector2(100 + i % 7 * 240, 600 - i / 7 * 60), cardSize);
        _gl.BindVertexArray(_gl.GenVertexArray());
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _gl.GenBuffer());
        _gl.BufferData<Vector2>(BufferTargetARB.ArrayBuffer, vertices.ToArray(), BufferUsageARB.StaticDraw);
        // Place and corner alternate in the buffer, so a vertex takes 16 bytes: attribute 0 starts
        // at byte 0, attribute 1 at byte 8.
        for (uint i = 0; i < 2; i++)
        {
            _gl.VertexAttribPointer(
                i, 2, VertexAttribPointerType.Float, normalized: false, 2 * (uint)sizeof(Vector2), (void*)(i * sizeof(Vector2)));
            _gl.EnableVertexAttribArray(i);
        }

        void AddQuad(Vector2 place, Vector2 size)
        {
            // Pixels become clip coordinates from -1 to 1: x = 100 gives 100 / 1920 * 2 - 1, about
            // -0.896. The unscaled corner doubles as the texture coordinate.
            foreach (Vector2 corner in corners)
                vertices.AddRange((place + corner * size) / window * 2 - Vector2.One, corner);
        }
    }
}
