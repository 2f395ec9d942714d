/*
 * Measures the time and the allocated bytes per frame of the engine without the game. Measure
 * starts the engine on a window, lets Lay build the scene, runs some frames unmeasured and then
 * measures 120 more. Lay places the objects through Put, with one material shared by all the
 * cards. The engine is reset at the end, so that the next measurement can start it again.
 */
using System.Diagnostics;
using GL = Silk.NET.OpenGL.GL;

namespace Wendrel.Benchmarks;

/// <summary>What the engine alone needs for a full table: a cloth and 52 cards in a window of 1920 x 1080, one of them moving.</summary>
internal static class Cards
{
    private const int Frames = 120;

    public static (double Time, double Garbage) Measure()
    {
        using var window = new SdlWindow("Benchmarks");
        window.SetSize(1920, 1080);
        var machine = new Simulation(new StartOptions { Screen = (1920, 1080, 96) }, renderer: new GlRenderer(window));
        Engine.Start(machine.Surroundings);
        Transform moving = Lay();
        var gl = GL.GetApi(SdlWindow.GetProcAddress);
        // Warm-up, which keeps one-time costs of the first frames out of the result.
        Run(20);
        long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Run(Frames);
        // Only allocations of this thread count. Dividing by a double keeps fractions: 60 bytes in
        // 120 frames give 0.5 and not 0.
        var result = (Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames);
        Engine.Reset();
        return result;

        void Run(int frames)
        {
            for (; frames > 0; frames--)
            {
                moving.LocalPosition += Vector3.UnitX;
                machine.Step();
                // Waits until the drawing commands are done, so that their cost falls into the
                // measured time.
                gl.Finish();
            }
        }
    }

    private static Transform Lay()
    {
        new SceneObject("camera").Add<Camera>();
        Put(1920, 1080, "<rect width='1920' height='1080' fill='#2a7552'/>", 0, 0, 500);
        const string face = "<rect width='150' height='210' rx='12' fill='#fff'/><circle cx='75' cy='105' r='40' fill='#c33'/>";
        // Null for the first card, which makes Put paint the face; the other 51 reuse that
        // material.
        Material? cards = null;
        SceneObject card = null!;
        for (int i = 0; i < 52; i++)
        {
            // Ten cards to a row, each a little lower in Z than the one before. Card 23 is in
            // column 3 of row 2, at x = -840 + 3 * 170 = -330, y = 400 - 2 * 40 = 320 and z = 100
            // - 23 = 77.
            card = Put(150, 210, face, -840 + i % 10 * 170, 400 - i / 10 * 40, 100 - i, cards);
            cards = card.Get<MeshRenderer>()!.Material;
        }
        return card.Transform;
    }

    private static SceneObject Put(int width, int height, string art, float x, float y, float z, Material? material = null)
    {
        if (material is null)
        {
            var drawing = new Drawing(System.Text.Encoding.UTF8.GetBytes($"<svg xmlns='http://www.w3.org/2000/svg' width='{width}' height='{height}'>{art}</svg>"));
            using Bitmap picture = drawing.Paint(height);
            material = new Material(new Texture(picture));
        }
        var thing = new SceneObject("thing");
        thing.Transform.Position = new Vector3(x, y, z);
        thing.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(width, height, bothSides: true), material));
        return thing;
    }
}
