namespace Felt;

/// <summary>The time of the current frame. Its values are constant within a frame.</summary>
public static class Time
{
    private sealed class State
    {
        public float Delta, SmoothDelta;
        public double Started, Seconds, Running, Measured, Due;
        public DateTime Now, UtcNow, StartedUtc;
        public TimeSpan Offset;
        public bool HasSlept;
        public int TargetRate = 60;
        public long Frame;
    }

    // No real frame takes this long: the machine slept, or the system blocked the program while the window was dragged.
    private const double LongestFrame = 5, LongestOversleep = 0.25;

    private const double QuickestFrame = 1.0 / 60;

    // The system also corrects its clock, by less.
    private const double ShortestSleep = 2;

    // The weight of the last frame in the smoothed frame time.
    private const float Smoothing = 0.2f;

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>
    /// Real seconds since the last frame, including slow frames and idle waits, but not time spent minimised, asleep or blocked.
    /// </summary>
    public static float Delta => s_state.Value!.Delta;

    /// <summary><see cref="Delta"/>, averaged over the last few frames.</summary>
    public static float SmoothDelta => s_state.Value!.SmoothDelta;

    /// <summary>Seconds since the program started; never pauses.</summary>
    public static double Seconds => s_state.Value!.Seconds;

    /// <summary>The local time, shifted by the start option --now.</summary>
    public static DateTime Now => s_state.Value!.Now;

    public static DateTime UtcNow => s_state.Value!.UtcNow;

    /// <summary>The target frame rate. Below 60, input starts the next frame early.</summary>
    public static int TargetRate
    {
        get => s_state.Value!.TargetRate;
        set => s_state.Value!.TargetRate = Math.Clamp(value, 1, 1000);
    }

    /// <summary>The number of this frame.</summary>
    public static long Frame => s_state.Value!.Frame;

    /// <summary>The sum of all <see cref="Delta"/>.</summary>
    internal static double Running => s_state.Value!.Running;

    /// <summary>Whether the computer has slept since the last frame, or its clock was set forward, which looks the same.</summary>
    internal static bool HasSlept => s_state.Value!.HasSlept;

    internal static void Start()
    {
        State state = s_state.Value!;
        IClock clock = Engine.Host.Clock;
        state.Started = state.Measured = state.Due = clock.Seconds;
        if (Engine.Host.Options.Now is { } start)
            state.Offset = start - clock.Now;
        ReadClock(state, clock);
    }

    internal static void Advance(float delta)
    {
        State state = s_state.Value!;
        state.Delta = Window.IsHidden ? Math.Min(delta, (float)QuickestFrame) : delta;
        state.SmoothDelta = float.Lerp(state.SmoothDelta, state.Delta, Smoothing);
        state.Running += state.Delta;
        state.Frame++;
        ReadClock(state, Engine.Host.Clock);
    }

    /// <summary>
    /// Sleeps until the next frame is due; input ends the wait, but not within 1/60 s of the last frame. Frames are scheduled from their
    /// due time, not from when the thread woke, so that small delays do not add up.
    /// </summary>
    internal static void WaitForFrame()
    {
        State state = s_state.Value!;
        Host host = Engine.Host;
        double last = state.Due, now = host.Clock.Seconds;
        double refreshRate = host.Window.RefreshRate, period = InWholeRefreshes(1.0 / state.TargetRate, refreshRate);
        if (Window.IsHidden)
        {
            // Nothing is animated, but actions posted by other threads still run.
            host.Window.Wait(0.5);
            state.Due = host.Clock.Seconds;
            return;
        }
        double earliest = last + Math.Min(period, InWholeRefreshes(QuickestFrame, refreshRate)), due = last + period;
        // Wait for input first: if none arrives, no time is left to sleep, and the thread wakes only once per frame.
        if (due - Math.Max(earliest, now) > 0.001 && !Input.HasMore)
            host.Window.Wait(due - now);
        Sleep(host.Clock, earliest);
        double woken = host.Clock.Seconds;
        if (woken - Math.Max(due, now) > LongestOversleep)
            state.Measured = woken - period;
        state.Due = woken < due || woken - due > period ? woken : due;
    }

    /// <summary>The number of refreshes that the quickest frame lasts on a display with this refresh rate.</summary>
    internal static int RefreshesPerFrame(double refreshRate) => Math.Max(1, WholeRefreshes(QuickestFrame, refreshRate));

    internal static float Measure()
    {
        State state = s_state.Value!;
        double now = Engine.Host.Clock.Seconds, delta = now - state.Measured;
        state.Measured = now;
        return (float)(delta > LongestFrame ? QuickestFrame : delta);
    }

    // Frames that do not last a whole number of display refreshes are shown for unequal times, and motion judders. Displays deviate a
    // little from their nominal rate: at 119.88 Hz, 1/60 s still counts as two refreshes.
    private static double InWholeRefreshes(double period, double refreshRate)
    {
        int refreshes = WholeRefreshes(period, refreshRate);
        return refreshes >= 1 ? refreshes / refreshRate : period;
    }

    private static int WholeRefreshes(double period, double refreshRate) => (int)(period * refreshRate + 0.05);

    private static void Sleep(IClock clock, double until)
    {
        while (until - clock.Seconds is > 0.0002 and var left)
            clock.Sleep(left);
    }

    private static void ReadClock(State state, IClock clock)
    {
        state.Seconds = clock.Seconds - state.Started;
        state.UtcNow = clock.UtcNow + state.Offset;
        state.Now = clock.Now + state.Offset;
        // The monotonic clock stands while the computer sleeps, so the program seems to have started later.
        DateTime startedUtc = state.UtcNow.AddSeconds(-state.Seconds);
        state.HasSlept = (startedUtc - state.StartedUtc).TotalSeconds > ShortestSleep;
        state.StartedUtc = startedUtc;
    }
}
