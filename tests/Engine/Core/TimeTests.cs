/*
 * Drives the frame loop with a simulated clock and window, and checks when frames come and how
 * much time they count. RunFrames waits, measures and steps, and notes each Delta; some tests bend
 * the wait through the window's Waiting hook. Each test runs on an instance of its own, and so on
 * an engine of its own.
 */
namespace Wendrel.Tests;

public sealed class TimeTests : IDisposable
{
    private readonly List<double> _frames = [];
    private readonly EngineTest _app = EngineTest.Start(static () => { });

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Where the display is faster than the target, the wait is rounded to whole refreshes: 144 /
    /// 60 = 2.4 becomes 2. A refresh rate of 0, or one below the target, leaves the target as it
    /// is.
    /// </summary>
    [Theory]
    [InlineData(60, 0, 1 / 60.0)]
    [InlineData(10, 60, 0.1)]
    [InlineData(120, 60, 1 / 120.0)]
    [InlineData(60, 144, 2 / 144.0)]
    [InlineData(60, 119.88f, 2 / 119.88)]
    public void Frames_come_at_the_rate_aimed_for_in_whole_refreshes(int rate, float refreshRate, double apart)
    {
        _app.Machine.Window.RefreshRate = refreshRate;
        Time.TargetRate = rate;
        RunFrames(10);
        Assert.All(_frames.Skip(1), f => Assert.Equal(apart, f, 0.001));
    }

    [Fact]
    public void Input_ends_a_long_wait_but_never_makes_frames_faster_than_sixty()
    {
        Time.TargetRate = 5;
        RunFrames(2);
        // A mouse that moves a thousand times a second.
        _app.Machine.Window.Waiting = _ =>
        {
            _app.Machine.Clock.Advance(0.001);
            _app.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerMoved));
        };
        RunFrames(5);
        // The clock moves in steps of 1 ms here, so a frame may come up to one step after the
        // sixtieth of a second.
        Assert.All(_frames.Skip(1), static f => Assert.Equal(1 / 60.0 + 0.001, f, 0.001));
    }

    [Fact]
    public void Late_frames_do_not_add_up()
    {
        // The system wakes the program a little late each time.
        _app.Machine.Window.Waiting = seconds => _app.Machine.Clock.Advance(seconds + 0.002);
        Time.TargetRate = 20;
        RunFrames(100);
        // Were each delay of 2 ms kept, 100 frames would take 5.2 seconds instead of 5.
        Assert.Equal(100 / 20.0, _app.Machine.Clock.Seconds, 0.1);
    }

    [Fact]
    public void Time_blocked_by_the_system_is_no_game_time()
    {
        Time.TargetRate = 10;
        RunFrames(2);
        _app.Machine.Window.Waiting = _ => _app.Machine.Clock.Advance(4);
        RunFrames(1);
        // The 4 blocked seconds count in Time.Seconds but not in the frame's Delta.
        Assert.Equal(0.1, Assert.Single(_frames), 0.01);
        Assert.True(Time.Seconds > 4);
    }

    [Fact]
    public void The_clock_starts_where_it_was_told_to()
    {
        using EngineTest app = EngineTest.Start(static () => { }, "--now 2026-12-31T23:59");
        app.Run(90);
        Assert.Equal(new DateTime(2027, 1, 1, 0, 0, 30), Time.Now, TimeSpan.FromSeconds(0.1));
    }

    private void RunFrames(int count)
    {
        _frames.Clear();
        for (; count > 0; count--)
        {
            Time.WaitForFrame();
            Engine.Step(Time.Measure());
            _frames.Add(Time.Delta);
        }
    }
}
