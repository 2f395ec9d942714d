namespace Felt;

/// <summary>The frame's clock. Nothing changes within a frame.</summary>
public static class Time
{
    private sealed class State
    {
        public float Delta;
        public double Seconds, Measured;
        public DateTime Now, UtcNow;
        public TimeSpan Offset;
        public int TargetRate = 60;
        public long Frame;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Real time since the last frame, slow frames and idle waits included, minimised time not.</summary>
    public static float Delta => s_state.Value!.Delta;

    /// <summary>Since the program's start; it never pauses.</summary>
    public static double Seconds => s_state.Value!.Seconds;

    /// <summary>The device's clock, moved by the start option.</summary>
    public static DateTime Now => s_state.Value!.Now;

    public static DateTime UtcNow => s_state.Value!.UtcNow;

    /// <summary>Frames a second to aim for.</summary>
    public static int TargetRate
    {
        get => s_state.Value!.TargetRate;
        set => s_state.Value!.TargetRate = Math.Clamp(value, 1, 1000);
    }

    /// <summary>The number of this frame.</summary>
    public static long Frame => s_state.Value!.Frame;

    internal static void Start()
    {
        State state = s_state.Value!;
        IClock clock = Engine.Surroundings.Clock;
        state.Measured = clock.Seconds;
        if (Engine.Surroundings.Options.Now is { } start)
            state.Offset = start - clock.Now;
        ReadClock(state, clock);
    }

    internal static void Advance(float delta)
    {
        State state = s_state.Value!;
        state.Delta = delta;
        state.Seconds += delta;
        state.Frame++;
        ReadClock(state, Engine.Surroundings.Clock);
    }

    /// <summary>Sleeps until the next frame is due; input ends the wait, but not within 1/60 s of the last frame.</summary>
    internal static void WaitForFrame()
    {
        State state = s_state.Value!;
        Surroundings around = Engine.Surroundings;
        double least = state.Measured + 1.0 / Math.Max(60, state.TargetRate), due = state.Measured + 1.0 / state.TargetRate;
        double left;
        while ((left = least - around.Clock.Seconds) > 0.0002)
            Thread.Sleep(TimeSpan.FromSeconds(left));
        left = due - around.Clock.Seconds;
        if (left > 0.0002 && !Input.HasMore)
            around.Window.Wait(left);
    }

    internal static float Measure()
    {
        State state = s_state.Value!;
        double now = Engine.Surroundings.Clock.Seconds, delta = now - state.Measured;
        state.Measured = now;
        return (float)delta;
    }

    /// <summary>Forgets the time since the last frame, after a time in which no frames were wanted.</summary>
    internal static void Skip() => Measure();

    private static void ReadClock(State state, IClock clock)
    {
        state.UtcNow = clock.UtcNow + state.Offset;
        state.Now = clock.Now + state.Offset;
    }
}
