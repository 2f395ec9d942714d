namespace Wendrel.Tests;

public class IdleWorkTests
{
    [Fact]
    public void Chores_wait_for_motion_and_painters_and_then_take_a_frame_each()
    {
        using var program = EngineTest.Start(static () => Engine.Host.UsesPaintWorkers = true);
        var frames = new List<long>();
        IdleWork.Add(() => frames.Add(Time.Frame));
        IdleWork.Add(() => frames.Add(-Time.Frame));
        for (int i = 0; i < 60; i++)
        {
            Painter.Invalidate();
            program.Step();
        }
        using var mayEnd = new ManualResetEventSlim();
        Task painting = PaintWorkers.Start(() => mayEnd.Wait(TimeSpan.FromSeconds(30)));
        program.Run(1);
        Assert.Empty(frames);

        mayEnd.Set();
        SpinWait.SpinUntil(() => painting.IsCompleted);
        program.Run(1);
        Assert.Equal([frames[0], -(frames[0] + 1)], frames);
    }
}
