namespace Felt;

/// <summary>The program's loop. <see cref="Step"/> is one frame: read it to know when anything happens.</summary>
public static class Engine
{
    private static readonly Static<World> s_world = new(static () => new World());
    private static readonly Static<Surroundings> s_surroundings = new();
    private static readonly Static<string> s_complaint = new();

    // Slots belong to one thread; work that it starts on others finds the program here.
    private static readonly AsyncLocal<World?> s_origin = new();

    internal static World World => s_world.Value!;

    /// <summary>Window, renderer, sound, clock and files: real ones or simulated ones.</summary>
    public static Surroundings Surroundings =>
        s_surroundings.Value ?? throw new InvalidOperationException("Engine.Start has not been called.");

    public static bool IsRunning => s_surroundings.Value is not null;

    /// <summary>The one source of random numbers, which tests seed. For the main thread only.</summary>
    public static Random Random => s_surroundings.Value?.Random ?? Random.Shared;

    /// <summary>Whether this thread works for a program that runs on another one.</summary>
    internal static bool IsRunningElsewhere => !IsRunning && s_origin.Value is not null;

    /// <summary>Set once the program shall end; <see cref="Run"/> then returns.</summary>
    public static bool IsQuitting => Window.IsClosed;

    /// <summary>Why the program ends with a failure, see <see cref="Fail"/>; null while all is well.</summary>
    public static string? Complaint => s_complaint.Value;

    public static void Start(Surroundings surroundings)
    {
        s_surroundings.Value = surroundings;
        s_origin.Value = World;
        Time.Start();
        Window.Start();
    }

    /// <summary>Frames at the target rate until the window is closed.</summary>
    public static void Run()
    {
        while (!IsQuitting)
        {
            Time.WaitForFrame();
            Step(Time.Measure());
        }
    }

    /// <summary>One frame. What is asked for in its course (starts, routines, posted actions) belongs to the next one.</summary>
    public static void Step(float delta)
    {
        World world = World;
        Time.Advance(delta);
        world.Begin();

        // What the person did: to the window first, then with keys and pointers, by the layout of the last picture.
        Window.Step();
        if (Window.IsHidden || Window.IsClosed)
            return;
        Input.Step();
        Pointing.Step();

        // What the game makes of it.
        world.Start();
        world.Frame();
        world.Routines.Step(Time.Delta, frameEnd: false);
        world.RunNext();
        world.LateFrame();
        world.Funeral();

        // What there is to see.
        World.Guarded(Layout.Update);
        World.Guarded(Painter.Draw);
        if (!world.HasShown)
        {
            world.HasShown = true;
            Log.Info("first frame");
        }
        world.Routines.Step(0, frameEnd: true);
    }

    /// <summary>Closes the window, then shows the complaint in a message box and ends with code 1. The first one counts.</summary>
    /// <param name="complaint">One sentence for the person: what is wrong, and what to do.</param>
    public static void Fail(string complaint)
    {
        s_complaint.Value ??= complaint;
        Window.Close();
    }

    /// <summary>Runs an action in the next frame. Threads and tasks that the game started may call it too.</summary>
    public static void Post(Action action) => (s_origin.Value ?? World).Post(action);

    /// <summary>Runs an action late in the next frame; it outlives every object.</summary>
    public static void NextFrame(Action action) => World.NextFrame(action);

    /// <summary>Leaves the last picture in the window for this frame: what changes in two steps is only shown whole.</summary>
    public static void HoldPicture() => World.HoldsPicture = true;

    /// <summary>Forgets everything: the next Start begins like a new process.</summary>
    public static void Reset()
    {
        DiskWorker.Stop();
        if (IsRunning)
            Surroundings.Dispose();
        StaticSlots.Clear();
        s_origin.Value = null;
    }
}
