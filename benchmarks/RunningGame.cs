using System.Diagnostics;
using KRT.Common;
using KRT.Loading;
using Silk.NET.OpenGL;

namespace Wendrel.Benchmarks;

/// <summary>The running game with a dealt table, using a real window, renderer, sound device and data folder.</summary>
internal sealed class RunningGame : IDisposable
{
    public const int Width = 1920, Height = 1080, FramesPerSecond = 60;
    public const string Place = "0 0 1920 1080";

    private const float FrameTime = 1f / FramesPerSecond;
    private const int LongestWaitSeconds = 60, LongestPaintingSeconds = 10;

    private readonly string _data = CreateDataFolder();
    private readonly SteppedClock _clock = new();
    private readonly GL _gl;
    private readonly BareDraw _bare;
    private string? _error;

    public RunningGame()
    {
        NativeHeap.ReturnLargeBlocks();
        Device = new SdlWindow("Benchmarks");
        _gl = GL.GetApi(SdlWindow.GetProcAddress);
        Engine.Start(new Host
        {
            Window = Device,
            Renderer = new GlRenderer(Device),
            Sound = new SdlSound(),
            Clock = _clock,
            ReturnMemory = NativeHeap.ReturnUnused,
            Files = new DataFolder(_data),
            Platform = new SimulatedPlatform(),
            Random = new Random(1),
            Log = TextWriter.Null,
        });
        Log.Written.Add(entry => _error ??= entry.Level == LogLevel.Error ? entry.Text : null);
        Require((Window.Width, Window.Height) == (Width, Height), $"a window of {Width} x {Height}, not {Window.Width} x {Window.Height}");
        Startup.Begin();
        SkipUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame, "the table");
        Skip(3);
        CloseViews();
        Deal();
        double before = Usage.PrivateMegabytes;
        _bare = new BareDraw(Device, Logic.playfield.GetCurrentCardRect().Size);
        _bare.Measure();
        BareMegabytes = Usage.PrivateMegabytes - before;
        TableMegabytes = Megabytes;
    }

    public static GameLogic Logic => GameLogic.gameInstance!;

    public static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    public SdlWindow Device { get; }

    /// <summary>The game's current private memory, without that of the bare draw.</summary>
    public double Megabytes => Usage.PrivateMegabytes - BareMegabytes;

    /// <summary>The game's private memory after the first deal.</summary>
    public double TableMegabytes { get; }

    private double BareMegabytes { get; }

    /// <summary>Creates a data folder that is empty except for the window's size.</summary>
    public static string CreateDataFolder()
    {
        string folder = Directory.CreateTempSubdirectory("wendrel-bench-").FullName;
        File.WriteAllText(Path.Combine(folder, "preferences.json"), $$"""{ "Window": "{{Place}}" }""");
        return folder;
    }

    public static void Require(bool condition, string expected) => WrongSceneException.Require(condition, expected);

    public double MeasureBareDraw()
    {
        double milliseconds = _bare.Measure();
        // The bare draw has overwritten the game's frame.
        Painter.Redraw();
        return milliseconds;
    }

    /// <summary>Runs <paramref name="first"/> and one frame, and measures both until the GPU has finished.</summary>
    public Frame Step(Action? first = null)
    {
        long pictures = Device.FramesPresented, bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        double processor = Usage.ProcessorMilliseconds, mainThread = Usage.ThreadMilliseconds;
        _clock.Advance(FrameTime);
        first?.Invoke();
        Engine.Step(FrameTime);
        _gl.Finish();
        if (_error is not null)
            throw new WrongSceneException($"the game logged an error. {_error}");
        return new Frame(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds, Usage.ProcessorMilliseconds - processor,
            Usage.ThreadMilliseconds - mainThread, GC.GetAllocatedBytesForCurrentThread() - bytes, Device.FramesPresented > pictures);
    }

    public List<Frame> Steps(int count, Action? inEach = null) => [.. Enumerable.Range(0, count).Select(_ => Step(inEach))];

    /// <summary>
    /// Runs frames no faster than real time, so that other threads get as much time as in play. Returns the longest frame.
    /// </summary>
    public Frame Play(double seconds, Action? first = null)
    {
        Frame longest = default;
        for (int i = 0; i < seconds * FramesPerSecond; i++)
        {
            Frame frame = Step(i == 0 ? first : null);
            longest = Longer(longest, frame);
            Thread.Sleep(Math.Max(0, (int)(FrameTime * 1000 - frame.Wall)));
        }
        return longest;
    }

    /// <summary>
    /// Like <see cref="Play"/>, but continues until the paint workers' result has arrived, so that its frame is always measured.
    /// </summary>
    public Frame PlayUntil(Func<bool> isThere, string what, Action first)
    {
        Frame longest = Play(0.25, first);
        for (double end = _clock.Seconds + LongestPaintingSeconds; !isThere(); longest = Longer(longest, Play(0.1)))
            Require(_clock.Seconds < end, what);
        return Longer(longest, Play(0.25));
    }

    /// <summary>
    /// Reads the window's leftmost pixels, which show the background when no view is open. The software renderer keeps the presented frame.
    /// </summary>
    public uint[] ReadLeftEdge()
    {
        uint[] pixels = new uint[Height];
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        _gl.ReadPixels<uint>(0, 0, 1, Height, PixelFormat.Bgra, PixelType.UnsignedInt8888Rev, pixels);
        return pixels;
    }

    public static Frame Longer(Frame a, Frame b) => a.Wall >= b.Wall ? a : b;

    /// <summary>Advances time quickly by drawing only a few of the frames.</summary>
    public void Skip(double seconds)
    {
        for (int left = (int)(seconds * FramesPerSecond); left >= 0; left--)
            Step(left % 15 == 0 ? null : Engine.SkipDraw);
        Engine.World.SkipsDraw = false;
    }

    public void SkipUntil(Func<bool> isThere, string what)
    {
        for (double end = _clock.Seconds + LongestWaitSeconds; !isThere(); Skip(0.25))
            Require(_clock.Seconds < end, what);
    }

    /// <summary>Runs the engine's own loop in real time, at the game's target frame rate.</summary>
    public (int Frames, long Pictures, double Processor) Rest(double seconds)
    {
        _clock.Start();
        Time.Measure();
        long pictures = Device.FramesPresented;
        double processor = Usage.ProcessorMilliseconds;
        int frames = 0;
        for (double end = _clock.Seconds + seconds; _clock.Seconds < end; frames++)
        {
            Time.WaitForFrame();
            Engine.Step(Time.Measure());
        }
        _clock.Stop();
        return (frames, Device.FramesPresented - pictures, Usage.ProcessorMilliseconds - processor);
    }

    public void CloseViews()
    {
        UI.DismissAllViewsImmediately();
        Skip(1);
        RequireFreeTable();
    }

    public static void RequireFreeTable() => Require(!UI.IsViewDisplayed(), $"a free table, not {UI.GetTopmostUI()?.GetType().Name}");

    public void Deal()
    {
        Logic.DealNewWinningGame();
        Skip(5);
        CloseViews();
        Require(Logic.gameState == KRTGameLogic.State.Normal, "a dealt game");
    }

    public void Dispose()
    {
        _bare.Dispose();
        Engine.Reset();
        Directory.Delete(_data, recursive: true);
    }
}
