/*
 * Checks that a picture painted in the background is handed over only if no newer one has replaced
 * it. Repainting gets a painter and a receiver, the painters run on workers, and the tests step
 * the program until the outcome is there. Events hold a painter back, so that the order in which
 * the two finish is certain.
 */
namespace Wendrel.Tests;

public sealed class RepaintingTests : IDisposable
{
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    private readonly EngineTest _program = EngineTest.Start(static () => Engine.Host.UsesPaintWorkers = true);
    private readonly Repainting<Picture> _repainting = new();
    private readonly List<Picture> _taken = [];

    public void Dispose() => _program.Dispose();

    [Fact]
    public void A_picture_that_is_finished_after_its_successor_is_freed_unseen()
    {
        Picture slow = new(), quick = new();
        using ManualResetEventSlim begun = new(), mayEnd = new();
        _repainting.Start(PaintSlowly, _taken.Add);
        // Without this wait the second start could come before the first painter has run at all,
        // and nothing would be overtaken.
        Assert.True(begun.Wait(s_patience));
        _repainting.Start(() => quick, _taken.Add);
        // The newest picture decides: the slow painter is still blocked, yet nothing counts as
        // under way.
        StepUntil(() => !_repainting.IsUnderWay);

        mayEnd.Set();
        // Either outcome ends the wait, so a wrong one fails at the next line instead of after 30
        // seconds.
        StepUntil(() => slow.IsDisposed || _taken.Contains(slow));
        Assert.Equal([quick], _taken);
        // A picture that was taken belongs to its receiver and must not be freed here.
        Assert.False(quick.IsDisposed);

        Picture PaintSlowly()
        {
            begun.Set();
            mayEnd.Wait(s_patience);
            return slow;
        }
    }

    [Fact]
    public void A_painter_that_fails_is_logged_and_no_longer_waited_for()
    {
        _repainting.Start(static () => throw new InvalidOperationException("out of paint"), _taken.Add);
        StepUntil(() => !_repainting.IsUnderWay);
        _program.ExpectError("out of paint");
        Assert.Empty(_taken);
    }

    private void StepUntil(Func<bool> isDone) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            _program.Step();
            return isDone();
        },
        s_patience));

    private sealed class Picture : IDisposable
    {
        public bool IsDisposed { get; private set; }

        public void Dispose() => IsDisposed = true;
    }
}
