using System.Diagnostics;

namespace Wendrel.Benchmarks;

/// <summary>The whole game at its table, drawn for real into a window of 1920 x 1080 that nobody sees.</summary>
internal sealed class RunningGame : IDisposable
{
    private const int Frames = 120;

    private readonly SdlWindow _window = new("Benchmarks");
    private readonly GlRenderer _renderer;
    private readonly Simulation _machine;
    private readonly int _probe;
    private int _step;

    public RunningGame()
    {
        _window.SetSize(1920, 1080);
        _renderer = new GlRenderer(_window);
        _probe = _renderer.Create(1, 1, target: true);
        _machine = new Simulation(new StartOptions { Screen = (1920, 1080, 96) }, renderer: _renderer);
        Engine.Start(_machine.Surroundings);
        Startup.Begin();
        _machine.Run(15);
    }

    /// <summary>Milliseconds for a frame in which all has to be drawn.</summary>
    public double FrameTime()
    {
        Draw(20);
        var watch = Stopwatch.StartNew();
        Draw(Frames);
        return watch.Elapsed.TotalMilliseconds / Frames;
    }

    /// <summary>Bytes made in each frame while something goes on.</summary>
    public double Garbage(Action meanwhile)
    {
        Run(Frames);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(Frames);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;

        void Run(int frames)
        {
            for (; frames > 0; frames--)
            {
                meanwhile();
                _machine.Step();
            }
        }
    }

    /// <summary>Drags from the middle of the window in circles.</summary>
    public void MoveFinger()
    {
        float angle = _step++ * 0.1f;
        var place = new Vector2(960 + 300 * MathF.Cos(angle), 540 + 300 * MathF.Sin(angle));
        _machine.Window.Send(new WindowEvent(_step == 1 ? WindowEventKind.PointerDown : WindowEventKind.PointerMoved, place));
    }

    /// <summary>Every screen file with the milliseconds until its first picture stands.</summary>
    public IEnumerable<(string Screen, double Time)> OpenScreens()
    {
        Canvas canvas = Canvas.Create("benchmark", 1000);
        foreach (string path in Content.List("screens"))
        {
            var watch = Stopwatch.StartNew();
            SceneObject screen = Content.Load<Template>(path)!.Create(canvas.Object);
            _machine.Step();
            Finish();
            yield return (path["screens/".Length..], watch.Elapsed.TotalMilliseconds);
            screen.Destroy();
            _machine.Step();
        }
        canvas.Object.Destroy();
        _machine.Step();
    }

    /// <summary>Megabytes that the process holds.</summary>
    public static double Memory()
    {
        GC.Collect();
        using Process own = Process.GetCurrentProcess();
        return own.WorkingSet64 / 1e6;
    }

    public void Dispose()
    {
        Engine.Reset();
        _window.Dispose();
    }

    // Drawing goes on behind the calls; a pixel read back tells that all before it is done.
    private void Finish()
    {
        _renderer.Begin(_probe, 1, 1, Color.White);
        _renderer.Read(_probe, stackalloc byte[4]);
    }

    private void Draw(int frames)
    {
        for (; frames > 0; frames--)
        {
            Painter.Touch();
            _machine.Step();
        }
        Finish();
    }
}
