/*
 * Checks when routines go on, how they end and that their finally blocks run. Most tests give
 * Steps a row of waits and run it on a host component; it writes a number before each wait and
 * "end" when it finishes or is stopped. Expect then steps some frames and compares what was
 * written during them. A routine runs up to its first wait as soon as it is started, so its "0"
 * appears before any frame.
 */
namespace Wendrel.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly EngineTest _app = EngineTest.Start(static () => { });
    private readonly List<string> _heard = [];
    /// <summary>
    /// Field initialisers run from top to bottom, so the engine above is started before the host
    /// object is made; keep this order.
    /// </summary>
    private readonly Host _host = new SceneObject("host").Add<Host>();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Every_wait_ends_when_it_should()
    {
        bool ready = false;
        Routine inner = _host.Run(Steps(Wait.For(0.5f)));
        // At 60 frames a second, Wait.For(0.1f) begins in frame 1 and ends in frame 7. The inner
        // 0.5 seconds end in frame 30, and the outer routine goes on to "3" in that same frame.
        // The last wait holds until ready is set.
        _host.Run(Steps(Wait.NextFrame, Wait.For(0.1f), Wait.Until(inner), Wait.Until(() => ready)));
        Assert.Equal(["0", "0"], _heard);
        Expect(1, "1");
        Expect(5);
        Expect(1, "2");
        Expect(22);
        Expect(1, "1", "end", "3");
        Expect(10);
        ready = true;
        Expect(1, "4", "end");
    }

    [Fact]
    public void The_end_of_a_frame_comes_after_its_picture()
    {
        _host.Run(Steps(Wait.FrameEnd));
        Canvas.Create("any", 0);
        Assert.Equal(0, _app.Machine.Renderer.Frames);
        Expect(1, "1", "end");
        Assert.Equal(1, _app.Machine.Renderer.Frames);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("hide")]
    [InlineData("destroy object")]
    [InlineData("destroy component")]
    public void However_a_routine_ends_its_finally_block_runs(string how)
    {
        Routine routine = _host.Run(Steps(Wait.NextFrame, Wait.NextFrame));
        Assert.Equal(["0"], _heard);
        _heard.Clear();
        switch (how)
        {
            case "stop": routine.Stop(); break;
            case "hide": _host.Object.Active = false; break;
            case "destroy object": _host.Object.Destroy(); break;
            case "destroy component": _host.Destroy(); break;
        }
        // The "1" of the second step must not appear, whichever way the routine was ended; only
        // its finally block still speaks.
        Expect(1, "end");
        Assert.True(routine.IsDone);
        // Showing the object again does not revive a routine that was ended by hiding.
        _host.Object.Active = true;
        Expect(2);
    }

    [Fact]
    public void A_routine_may_hide_its_own_object_and_still_finish_its_step()
    {
        _host.Run(HideAndSay());
        Expect(1, "said", "end");
        Expect(2);

        IEnumerator<Wait> HideAndSay()
        {
            try
            {
                yield return Wait.NextFrame;
                // Hiding the object ends its routines, but this one is in the middle of a step. It
                // runs on to the next yield, so "said" is heard and "never" is not, and then the
                // finally block runs.
                _host.Object.Active = false;
                _heard.Add("said");
                yield return Wait.NextFrame;
                _heard.Add("never");
            }
            finally
            {
                _heard.Add("end");
            }
        }
    }

    [Fact]
    public void A_failing_routine_is_logged_and_ends_alone()
    {
        _host.Run(Steps(Wait.Until(static () => throw new InvalidOperationException("condition"))));
        _host.Run(Steps(Wait.NextFrame));
        _heard.Clear();
        // The failing routine closes with its "end" before the other one takes its step in the
        // same frame, undisturbed.
        Expect(1, "end", "1", "end");
        _app.ExpectError("condition");
    }

    /// <summary>
    /// Two waits give "0", "1", "2", "end" if all goes through. If the routine is stopped at the
    /// first wait, the result is "0", "end".
    /// </summary>
    private IEnumerator<Wait> Steps(params Wait[] waits)
    {
        try
        {
            for (int i = 0; i < waits.Length; i++)
            {
                _heard.Add($"{i}");
                yield return waits[i];
            }
            _heard.Add($"{waits.Length}");
        }
        finally
        {
            _heard.Add("end");
        }
    }

    private void Expect(int frames, params string[] heard)
    {
        // The "0" entries were written by Run before the frames counted here, so they are dropped
        // when the list begins with one. Clearing at the end makes each call compare its own
        // frames alone.
        if (_heard is ["0", ..])
            _heard.RemoveAll(static h => h == "0");
        _app.Step(frames);
        Assert.Equal(heard, _heard);
        _heard.Clear();
    }

    private sealed class Host : Component;
}
