using System.Diagnostics;

namespace Felt;

/// <summary>The program's loop. <see cref="Step"/> is one frame: read it to know when anything happens.</summary>
public static class Engine
{
    private static readonly Static<World> s_world = new(static () => new World());
    private static readonly Static<Surroundings> s_surroundings = new();

    // Where other threads reach the running program; they have no slots of their own.
    private static volatile World? s_main;

    internal static World World => s_world.Value!;

    /// <summary>Window, renderer, sound, clock and files: real ones or simulated ones.</summary>
    public static Surroundings Surroundings =>
        s_surroundings.Value ?? throw new InvalidOperationException("Engine.Start has not been called.");

    public static bool IsRunning => s_surroundings.Value is not null;

    /// <summary>Set once the program shall end; <see cref="Run"/> then returns.</summary>
    public static bool IsQuitting => Window.IsClosed;

    public static void Start(Surroundings surroundings)
    {
        s_surroundings.Value = surroundings;
        s_main = World;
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

    public static void Step(float delta)
    {
        World world = World;
        Time.Advance(delta);
        world.Routines.NextFrame();
        world.RunPosted();
        Window.Step();
        if (Window.IsHidden || Window.IsClosed)
            return;
        Input.Step();
        Pointing.Step();
        world.Start();
        world.Frame();
        world.Routines.Step(delta, frameEnd: false);
        world.RunNext();
        world.LateFrame();
        world.Funeral();
        Layout.Update();
        Painter.Draw();
        Window.IsExposed = false;
        world.Routines.Step(0, frameEnd: true);
    }

    /// <summary>Runs an action in the next frame, from any thread.</summary>
    public static void Post(Action action) => (s_main ?? World).Post(action);

    /// <summary>Runs an action late in the next frame; it outlives every object.</summary>
    public static void NextFrame(Action action) => World.NextFrame(action);

    /// <summary>Forgets everything: the next Start begins like a new process.</summary>
    public static void Reset()
    {
        if (IsRunning)
            Surroundings.Dispose();
        StaticSlots.Clear();
        s_main = null;
    }

    /// <summary>Seconds since the process began, for the start-up line in the log.</summary>
    internal static double ProcessAge() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
