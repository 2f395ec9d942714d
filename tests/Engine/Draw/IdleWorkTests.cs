/*
 * Checks when the engine runs work that was put off until nothing else goes on. Chores are handed
 * to IdleWork, the program is stepped while one cause of delay after another is present, and the
 * chores must not run until the last cause is gone. Each cause is removed by itself, so a failed
 * assertion tells which one was ignored.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class IdleWorkTests
{
    [Fact]
    public void Chores_wait_for_motion_and_painters_and_then_take_a_frame_each()
    {
        using var program = EngineTest.Start(static () => Engine.Host.UsesPaintWorkers = true);
        var frames = new List<long>();
        IdleWork.Add(() => frames.Add(Time.Frame));
        // The minus sign tells the chores apart. If the first runs in frame 200, the list must
        // read 200, -201, which proves both the order and the one frame between them.
        IdleWork.Add(() => frames.Add(-Time.Frame));
        for (int i = 0; i < 60; i++)
        {
            Painter.Invalidate();
            program.Step();
        }
        using var mayEnd = new ManualResetEventSlim();
        // The time limit frees the worker even if the test fails before it sets the event.
        Task painting = PaintWorkers.Start(() => mayEnd.Wait(TimeSpan.FromSeconds(30)));
        program.Run(1);
        Assert.Empty(frames);

        mayEnd.Set();
        SpinWait.SpinUntil(() => painting.IsCompleted);
        program.Run(1);
        Assert.Equal([frames[0], -(frames[0] + 1)], frames);
    }

    [Fact]
    public void Idle_work_waits_for_a_held_pointer_and_for_an_animation_that_pauses()
    {
        using var program = EngineTest.Start(static () => Engine.Host.UsesPaintWorkers = true);
        var limiter = new KRTFrameRateLimiter([]);
        bool isAnimating = true, isDone = false;
        limiter.AddFrameRateLimiterBlocker(() => isAnimating);
        IdleWork.Add(() => isDone = true);
        Assert.False(IsDoneWithinASecond());

        isAnimating = false;
        // No pointer-up follows yet, so the pointer counts as held through the next 60 steps.
        program.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerDown, Vector2.One));
        Assert.False(IsDoneWithinASecond());

        program.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerUp, Vector2.One));
        Assert.True(IsDoneWithinASecond());

        bool IsDoneWithinASecond()
        {
            for (int i = 0; i < 60; i++)
            {
                // The blocker is registered with the limiter, which is updated by hand before each
                // step.
                limiter.DoUpdate(KRTTimeVals.ZERO);
                program.Step();
            }
            return isDone;
        }
    }
}
