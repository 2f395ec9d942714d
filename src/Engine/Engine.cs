namespace Felt;

/// <summary>The engine's main loop. <see cref="Step"/> is one frame, and lists the order in which everything runs.</summary>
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

    /// <summary>True once the program is to end; <see cref="Run"/> then returns.</summary>
    public static bool IsQuitting => Window.IsClosed;

    /// <summary>The message passed to <see cref="Fail"/>, or null if the program has not failed.</summary>
    public static string? FailureMessage => s_failureMessage.Value;

    public static void Start(Host host)
    {
        s_host.Value = host;
        Files.Open(host.Files);
        Time.Start();
        Window.Start();
    }

    /// <summary>Runs frames at the target rate until the window is closed.</summary>
    public static void Run()
    {
        while (!IsQuitting)
        {
            Time.WaitForFrame();
            Step(Time.Measure());
        }
    }

    /// <summary>Runs one frame. Work requested during it (starts, routines, posted actions) runs in the next one.</summary>
    public static void Step(float delta)
    {
        World world = World;
        Time.Advance(delta);
        world.Begin();
        Painter.RestoreAfterSleep();

        // Input: window events first, then keys and pointers, hit-tested against the last frame's layout.
        Window.Step();
        if (Window.IsHidden || Window.IsClosed)
            return;
        Input.Step();
        Pointing.Step();

        // Game updates.
        world.Start();
        world.Frame();
        world.Routines.Step(Time.Delta, frameEnd: false);
        world.RunNext();
        world.LateFrame();
        world.FlushDestroyed();
        Host.Sound.Step(Time.Seconds);

        // Layout and drawing.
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

    /// <summary>Closes the window, then shows the message in a message box and exits with code 1. Only the first message is kept.</summary>
    /// <param name="failureMessage">One sentence for the user: what is wrong, and what to do.</param>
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

    /// <summary>Runs an action late in the next frame, even if the object that requested it is destroyed.</summary>
    public static void NextFrame(Action action) => World.NextFrame(action);

    /// <summary>Skips drawing for this frame, so that a change that takes two frames is never shown half done.</summary>
    public static void SkipDraw() => World.SkipsDraw = true;

    /// <summary>
    /// Gives this thread a new, empty program, as in a new process; every process calls it first. A program that had this thread as its
    /// main thread is ended.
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
