namespace Felt;

/// <summary>The program's loop. <see cref="Step"/> is one frame: read it to know when anything happens.</summary>
public static class Engine
{
    private static readonly Static<World> s_world = new(static () => new World());
    private static readonly Static<Host> s_host = new();
    private static readonly Static<string> s_failureMessage = new();

    // Threads and tasks inherit the program of the thread that starts them.
    private static readonly AsyncLocal<RunningProgram?> s_program = new();

    internal static RunningProgram Program => s_program.Value ??
        throw new InvalidOperationException("This thread has no program: call Engine.Reset first, or hand it an Engine.Callback.");

    internal static bool HasProgram => s_program.Value is not null;

    internal static World World => s_world.Value!;

    /// <summary>Window, renderer, sound, clock and files: real ones or simulated ones.</summary>
    public static Host Host =>
        s_host.Value ?? throw new InvalidOperationException("Engine.Start has not been called.");

    public static bool IsRunning => HasProgram && s_host.Value is not null;

    /// <summary>The one source of random numbers, which tests seed. For the main thread only.</summary>
    public static Random Random => s_host.Value?.Random ?? Random.Shared;

    /// <summary>Set once the program shall end; <see cref="Run"/> then returns.</summary>
    public static bool IsQuitting => Window.IsClosed;

    /// <summary>Why the program ends with a failure, see <see cref="Fail"/>; null while all is well.</summary>
    public static string? FailureMessage => s_failureMessage.Value;

    public static void Start(Host host)
    {
        s_host.Value = host;
        Files.Open(host.Files);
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
        world.FlushDestroyed();
        Host.Sound.Step(Time.Seconds);

        // What there is to see.
        World.Guarded(Layout.Update);
        IdleWork.Step();
        World.Guarded(Painter.Draw);
        if (!world.HasPresented)
        {
            world.HasPresented = true;
            Log.Info("first frame");
        }
        world.Routines.Step(0, frameEnd: true);
    }

    /// <summary>Closes the window, then shows the complaint in a message box and ends with code 1. The first one counts.</summary>
    /// <param name="failureMessage">One sentence for the person: what is wrong, and what to do.</param>
    public static void Fail(string failureMessage)
    {
        s_failureMessage.Value ??= failureMessage;
        Window.Close();
    }

    /// <summary>Runs an action in the next frame. Threads and tasks that the game started may call it too.</summary>
    public static void Post(Action action) => World.Post(action);

    /// <summary>Binds an action to this program, for a thread that the program did not start, such as a native library's.</summary>
    public static Action<T> Callback<T>(Action<T> action)
    {
        RunningProgram program = Program;
        return argument =>
        {
            RunningProgram? before = s_program.Value;
            s_program.Value = program;
            try
            {
                action(argument);
            }
            finally
            {
                s_program.Value = before;
            }
        };
    }

    /// <summary>Runs an action late in the next frame; it outlives every object.</summary>
    public static void NextFrame(Action action) => World.NextFrame(action);

    /// <summary>Leaves the last picture in the window for this frame: what changes in two steps is only shown whole.</summary>
    public static void SkipDraw() => World.SkipsDraw = true;

    /// <summary>
    /// Gives this thread a new, empty program, as in a new process; every process begins with it. The program that had this thread
    /// as its main thread ends.
    /// </summary>
    public static void Reset()
    {
        if (s_program.Value is { IsOnMainThread: true })
            End();
        s_program.Value = new RunningProgram();
    }

    private static void End()
    {
        if (IsRunning)
            Host.Dispose();
        Program.Clear();
    }
}
