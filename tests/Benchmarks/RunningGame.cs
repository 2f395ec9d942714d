using System.Diagnostics;
using System.Globalization;
using KRT.Common;
using KRT.Loading;
using Silk.NET.OpenGL;

namespace Wendrel.Benchmarks;

/// <summary>The whole game at its table, drawn for real into a window of 1920 x 1080 that nobody sees.</summary>
internal sealed class RunningGame : IDisposable
{
    private const int Frames = 120;

    private readonly SdlWindow _window = new("Benchmarks");
    private readonly GlRenderer _renderer;
    private readonly Simulation _machine;
    private readonly GL _gl = GL.GetApi(SdlWindow.GetProcAddress);
    private Vector2 _grip;
    private int _step;

    public RunningGame()
    {
        _window.SetSize(1920, 1080);
        _renderer = new GlRenderer(_window);
        _machine = new Simulation(new StartOptions { Screen = (1920, 1080, 96) }, renderer: _renderer);
        Engine.Start(_machine.Surroundings);
        Startup.Begin();
        while (GameManager.AsGM is not { isInitialized: true } || KRTLoadingScreenController.isCoveringGame)
            _machine.Step();
        // A click on the empty table deals.
        Click(new Vector2(960, 540));
        while (GameLogic.gameInstance!.gameState != KRTGameLogic.State.Normal)
            _machine.Step();
        _machine.Run(3);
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
        // The leanest of several runs: the runtime makes objects of its own when it swaps in faster code.
        long least = long.MaxValue;
        for (int run = 0; run < 3 && least > 0; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Run(Frames);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least / (double)Frames;

        void Run(int frames)
        {
            for (; frames > 0; frames--)
            {
                meanwhile();
                _machine.Step();
            }
        }
    }

    /// <summary>Drags an open card in circles.</summary>
    public void DragCard()
    {
        if (_step++ == 0)
        {
            KRTCard card = GameLogic.gameInstance!.playfield!.tableauStacks![^1].cards[^1];
            Vector3 place = card.Transform.Position;
            _grip = Window.ToScreen(new Vector2(place.X, place.Y));
            _machine.Window.Send(new WindowEvent(WindowEventKind.PointerDown, _grip));
            return;
        }
        (float y, float x) = MathF.SinCos(_step * 0.1f);
        _machine.Window.Send(new WindowEvent(WindowEventKind.PointerMoved, _grip + new Vector2(x, y - 1) * 200));
    }

    /// <summary>Every card show with the milliseconds that a frame takes while it performs.</summary>
    public IEnumerable<(string Show, double Time)> PlayShows()
    {
        const int frames = 20;
        GameLogic logic = GameLogic.gameInstance!;
        logic.HandleDataForGameLost();
        WendrelPlayfield table = logic.playfield!;
        foreach (KRTWinningAnimationObject entry in logic.winningAnimationsList!.winningAnimationObjects)
        {
            KRTWinningAnimationBase show = entry.GetWinningAnimation(
                table.foundations, logic.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
            show.Initialize(table.foundations, logic.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
            show.StartSequence(null);
            Play(30, 0.1f);
            var watch = Stopwatch.StartNew();
            Play(frames, 1 / 60f);
            yield return (entry.name, watch.Elapsed.TotalMilliseconds / frames);
            show.CancelSequence(false, true);
            _machine.Step();

            void Play(int frames, float step)
            {
                for (; frames > 0; frames--)
                {
                    show.DoUpdate(new KRTTimeVals(step, step));
                    _machine.Step(step);
                    Finish();
                }
            }
        }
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

    /// <summary>Megabytes that the process holds, where the system tells it without the code of shared libraries.</summary>
    public static double Memory()
    {
        const string facts = "/proc/self/status";
        GC.Collect();
        if (File.Exists(facts))
        {
            return File.ReadLines(facts)
                .Where(static l => l.StartsWith("RssAnon:", StringComparison.Ordinal) || l.StartsWith("RssShmem:", StringComparison.Ordinal))
                .Sum(static l => double.Parse(l.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)[1], CultureInfo.InvariantCulture)) / 1000;
        }
        using Process own = Process.GetCurrentProcess();
        return own.WorkingSet64 / 1e6;
    }

    public void Dispose()
    {
        Engine.Reset();
        _window.Dispose();
    }

    private void Click(Vector2 place)
    {
        _machine.Window.Send(new WindowEvent(WindowEventKind.PointerDown, place));
        _machine.Step();
        _machine.Window.Send(new WindowEvent(WindowEventKind.PointerUp, place));
        _machine.Step();
    }

    // Drawing goes on behind the calls, and is left out when nobody looks: a pixel read back makes it happen now.
    private void Finish()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.ReadPixels(960, 540, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, out uint _);
    }

    private void Draw(int frames)
    {
        for (; frames > 0; frames--)
        {
            Painter.Touch();
            _machine.Step();
            Finish();
        }
    }
}
