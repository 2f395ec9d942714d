/*
 * Draws small scenes and compares the pixels read back with colors worked out by hand or with a
 * second, full painting. Start sets up the engine either on the simulated machine or with a real
 * OpenGL renderer in an offscreen SDL window, where sound, clock, files and the rest stay
 * simulated. Each test calls it first, draws through a render target or by stepping the engine,
 * reads the result and resets the engine at its end. Those that need real OpenGL are marked as
 * Linux facts.
 */
using Silk.NET.OpenGL;
using static SDL.SDL3;
using Texture = Felt.Texture;

namespace Wendrel.Tests;

/// <summary>The same frames by OpenGL and by the simulated graphics card, read back.</summary>
public class RendererTests
{
    [Fact]
    public void Simulated_pictures_come_out_as_they_were_drawn() => DrawAndReadBack(real: false);

    [LinuxFact]
    public void Real_pictures_come_out_as_they_were_drawn() => DrawAndReadBack(real: true);

    private static void DrawAndReadBack(bool real)
    {
        Start(real);
        using var picture = new Bitmap(2, 2);
        picture[0, 0] = new Color(1, 0, 0);
        picture[1, 0] = new Color(0, 1, 0);
        // The fourth pixel is not set and stays transparent, so the background must show there.
        picture[0, 1] = new Color(0, 0, 1, 0.5f);
        var texture = new Texture(picture);
        using var target = new RenderTarget(40, 20);
        target.Clear(new Color(0, 0, 0.4f));
        // The origin is the target's middle and y grows downward, so this fills the left half,
        // pixels 0 to 19.
        target.Draw(texture, new Rect(-20, -10, 20, 20));
        // The material's color multiplies the texture. The quad covers pixels 21 to 28 across and
        // 1 to 8 down.
        target.Draw(Mesh.Quad(8, 8), Matrix4x4.CreateTranslation(5, -5, 0), new Material(texture) { Color = new Color(0.5f, 1, 0.2f) });
        // The texture is overwritten and then disposed after two draws have used it. Both must
        // still show the old picture, even if the drawing itself was put off.
        picture.Clear(Color.White);
        texture.Update(picture);
        texture.Dispose();
        target.Draw(Mesh.Quad(4, 4), Matrix4x4.CreateTranslation(10, 5, 0), new Material(null) { Color = new Color(1, 1, 0, 0.5f) });
        using Bitmap seen = target.Read();
        See("#FF0000", 2, 2);
        See("#00FF00", 17, 2);
        // Half of full blue over 0.4 gives 0.5 + 0.2 = 0.7, which is B3.
        See("#0000B3", 2, 17);
        See("#000066", 17, 17);
        See("#808033", 31, 13);
        See("#000066", 35, 2);
        See("#800000", 21, 1);
        // The tint first turns blue into 0.2, and half of that over half of 0.4 makes 0.3, which
        // is 4D.
        See("#00004D", 21, 8);

        void See(string expected, int x, int y)
        {
            // Graphics cards round differently.
            float apart = Vector4.Distance((Vector4)Color.Parse(expected), (Vector4)seen[x, y]);
            // One step of a color byte is about 0.004, so a single channel may be off by two
            // steps.
            Assert.True(apart < 0.01f, $"{seen[x, y]} instead of {expected} at {x}, {y}");
        }

        Engine.Reset();
    }

    [LinuxFact]
    public void Perspective_shows_near_things_in_front_and_only_their_faces()
    {
        Start(real: true);
        float height = Window.Height, fieldOfView = 40;
        // Half the height divided by the tangent of half the angle is the distance at which one
        // unit at z = 0 is one pixel. Dividing by 360 rather than 180 takes the half angle in
        // radians.
        Camera(c => (c.Perspective, c.FieldOfView) = (true, fieldOfView)).Transform.Position =
            new Vector3(0, 0, -height / (2 * MathF.Tan(fieldOfView * MathF.PI / 360)));
        Card(new Color(0, 1, 0), x: 10, z: 0);
        // Added after the green card but farther away, so depth and not age has to decide where
        // they overlap.
        Card(new Color(1, 0, 0), x: 0, z: 5);
        // Turned by 180 degrees, the card shows its back, which is not drawn, and the pixel at 60
        // stays black.
        Card(new Color(0, 0, 1), x: 60, z: 0).Angles = new Vector3(0, 180, 0);
        Engine.Step(0.016f);
        using Bitmap seen = Bitmap.OfWindow();
        int middle = Window.Width / 2;
        // Green spans -10 to 30 and red about -20 to 20. So -15 sees red alone, -8 and 10 see
        // green over red, and 28 sees green alone.
        string[] colors = [At(-15), At(-8), At(10), At(28), At(60)];
        Assert.Equal(["#FF0000FF", "#00FF00FF", "#00FF00FF", "#00FF00FF", "#000000FF"], colors);
        Engine.Reset();

        string At(int x) => seen[middle + x, (int)height / 2].ToString();

        static SceneObject Camera(Action<Camera> set) => new SceneObject("camera").Add(set).Object;

        static Transform Card(Color color, float x, float z)
        {
            var card = new SceneObject("card");
            card.Transform.Position = new Vector3(x, 0, z);
            card.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(40, 60), new Material { Color = color }));
            return card.Transform;
        }
    }

    [LinuxFact]
    public void The_window_shows_the_whole_scene_after_large_and_small_changes_in_any_order()
    {
        Start(real: true);
        new SceneObject("camera").Add<Camera>();
        Add(new Color(0, 0.5f, 0), Window.Width, Window.Height, z: 3);
        Transform card = Add(new Color(1, 0, 0), 60, 90, z: 2);
        Material dimmer = Add(new Color(0, 0, 0, 0.5f), Window.Width, Window.Height, z: 1).Object.Get<MeshRenderer>()!.Material!;
        Transform panel = Add(new Color(0, 0, 1), 300, 300, z: 0);
        var gl = GL.GetApi(SdlWindow.GetProcAddress);
        // L changes the sheet that dims the whole window, s moves just the two small quads. Mixing
        // them shows whether a partial redraw leaves something stale from the frames before it.
        foreach (char change in "LsssLsLssLLsss")
        {
            card.Position += new Vector3(25, 0, 0);
            panel.Position -= new Vector3(0, 7, 0);
            if (change == 'L')
                dimmer.Color = dimmer.Color.WithAlpha(dimmer.Color.A - 0.05f);
            Engine.Step(0.016f);
            byte[] shown = ReadWindow();
            // A render target is always redrawn in full.
            using var target = new RenderTarget(Window.Width, Window.Height);
            Painter.Paint(target);
            byte[] anew = new byte[shown.Length];
            Engine.Host.Renderer.Read(target.Id, anew);
            // Window and texture round differently.
            Assert.InRange(shown.Zip(anew, static (a, b) => Math.Abs(a - b)).Max(), 0, 2);
        }
        Engine.Reset();

        byte[] ReadWindow()
        {
            byte[] pixels = new byte[Window.Width * Window.Height * 4];
            // Framebuffer 0 is the window itself. Its bytes are compared one by one with those of
            // the render target, so both must have the same pixel format and row order.
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
            gl.ReadPixels(0, 0, (uint)Window.Width, (uint)Window.Height, PixelFormat.Bgra, PixelType.UnsignedByte, pixels.AsSpan());
            return pixels;
        }

        static Transform Add(Color color, float width, float height, float z)
        {
            var quad = new SceneObject("quad");
            quad.Transform.Position = new Vector3(0, 0, z);
            quad.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(width, height), new Material { Color = color }));
            return quad.Transform;
        }
    }

    [LinuxFact]
    public void Textures_that_the_driver_lost_while_the_computer_slept_are_whole_again()
    {
        Start(real: true);
        using var bitmap = new Bitmap(2, 2);
        bitmap.Clear(new Color(1, 0, 0));
        using var page = new Texture(4, 4);
        page.Update(bitmap, 1, 2);
        using var empty = new Texture(4, 4);
        var gl = GL.GetApi(SdlWindow.GetProcAddress);
        byte[] garbage = new byte[4 * 4 * 4];
        Array.Fill(garbage, (byte)0x99);
        foreach (Texture texture in (Texture[])[page, empty])
        {
            // The garbage goes straight to OpenGL, past the renderer, which therefore learns
            // nothing of it, just as with a driver that loses its textures.
            gl.BindTexture(TextureTarget.Texture2D, (uint)texture.Id);
            gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, 0, 0, 4, 4, PixelFormat.Bgra, PixelType.UnsignedByte, garbage);
        }

        ((SimulatedClock)Engine.Host.Clock).Skew += TimeSpan.FromHours(8);
        Engine.Step(0.016f);
        using var target = new RenderTarget(8, 4);
        target.Clear(Color.Clear);
        target.Draw(page, new Rect(-4, -2, 4, 4));
        target.Draw(empty, new Rect(0, -2, 4, 4));
        using Bitmap seen = target.Read();
        for (int i = 0; i < 8 * 4; i++)
            Assert.Equal(i % 8 is 1 or 2 && i / 8 is 2 or 3 ? "#FF0000FF" : "#00000000", seen[i % 8, i / 8].ToString());
        Engine.Reset();
    }

    private static void Start(bool real)
    {
        Engine.Reset();
        // Its parts are also used with the real renderer, so that a test can still set the clock
        // forward.
        Host machine = new Simulation().Host;
        if (real)
        {
            // The hint must be set before the window is made, since SDL picks its video driver
            // when video starts.
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            var window = new SdlWindow("test");
            machine = new Host
            {
                Window = window, Renderer = new GlRenderer(window) { LosesTextures = true }, Sound = machine.Sound, Clock = machine.Clock,
                Files = machine.Files, Platform = machine.Platform, Log = machine.Log,
            };
        }
        Engine.Start(machine);
    }
}
