namespace Felt;

/// <summary>A whole simulated machine.</summary>
public sealed class Simulation
{
    /// <param name="options">The program's own start options; a screen among them sizes the window.</param>
    /// <param name="earlier">A run whose files and time go on here.</param>
    /// <param name="renderer">A real one, to look at what is drawn or to measure it.</param>
    /// <param name="seed">Of all random numbers; a run that follows an earlier one goes on with that one's.</param>
    public Simulation(StartOptions? options = null, Simulation? earlier = null, IRenderer? renderer = null, int seed = 1)
    {
        options ??= new StartOptions();
        var (width, height, density) = options.Screen ?? (1280, 800, 96);
        Clock = new SimulatedClock(earlier?.Clock.UtcNow ?? new DateTime(2026, 3, 2, 10, 0, 0, DateTimeKind.Utc));
        Window = new SimulatedWindow(width, height, density) { Waiting = Clock.Advance };
        Files = earlier?.Files ?? new SimulatedFiles { Clock = Clock };
        Files.Clock = Clock;
        Host = new Host
        {
            Window = Window,
            Renderer = renderer ?? Renderer,
            Sound = Sound,
            Clock = Clock,
            Files = Files,
            Platform = Platform,
            Random = earlier?.Host.Random ?? new Random(seed),
            Log = TextWriter.Null,
            UsesPaintWorkers = false,
            // The window itself has the size that was asked for, so it can still be resized.
            Options = options with { Screen = null },
        };
    }

    public SimulatedWindow Window { get; }

    public SimulatedClock Clock { get; }

    public SimulatedFiles Files { get; }

    public SimulatedRenderer Renderer { get; } = new();

    public SimulatedSound Sound { get; } = new();

    public SimulatedPlatform Platform { get; } = new();

    public Host Host { get; }

    /// <summary>How fast the machine is.</summary>
    public int FramesPerSecond { get; set; } = 60;

    /// <summary>Frames without waiting for them.</summary>
    public void Run(double seconds)
    {
        for (int frames = Math.Max(1, (int)Math.Round(seconds * FramesPerSecond)); frames > 0; frames--)
            Step();
    }

    public void Step() => Step(1f / FramesPerSecond);

    public void Step(float delta)
    {
        Clock.Advance(delta);
        Engine.Step(delta);
    }
}
