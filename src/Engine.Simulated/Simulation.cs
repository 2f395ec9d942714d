namespace Felt;

/// <summary>A simulation of the whole host: window, clock, files, renderer, sound and platform.</summary>
public sealed class Simulation
{
    /// <param name="options">The start options; their screen sets the window's size.</param>
    /// <param name="earlier">An earlier run whose files and time this one continues with.</param>
    /// <param name="renderer">A real renderer, to inspect or measure what is drawn.</param>
    /// <param name="seed">The seed of all random numbers. A run that follows an earlier one continues that one's sequence instead.</param>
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
            // The window itself gets the requested size, so that it can still be resized.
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

    /// <summary>The simulated frame rate.</summary>
    public int FramesPerSecond { get; set; } = 60;

    /// <summary>Runs this many seconds of frames without waiting.</summary>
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
