/*
 * Advances one enumerator from wait to wait. Step runs it to its next yield, and Continue checks
 * the Wait left in Current before stepping again. Routines.Run makes the first Step, so Current is
 * set by then. Stop or Step disposes the enumerator, once.
 */
namespace Felt;

/// <summary>A routine (coroutine): a method that runs over several frames. Its finally blocks run however it ends.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> _steps;
    private float _waited;
    private long _since;
    private bool _stepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        // A routine that stops itself is still inside MoveNext, so Step disposes it after that
        // returns.
        if (!_stepping)
            Finish();
    }

    /// <summary>Resumes the routine if its wait is over. Called twice a frame: during the update and after drawing.</summary>
    internal void Continue(bool frameEnd, float delta, long frame)
    {
        if (IsDone)
            return;
        if (!Owner.IsAlive)
        {
            Stop();
            return;
        }
        Wait wait = _steps.Current;
        // A step in frame 7 that yields FrameEnd can resume after frame 7 is drawn; any other wait
        // is first checked in frame 8.
        if (frameEnd != (wait.What == Wait.Kind.FrameEnd) || (_since == frame && !frameEnd))
            return;
        _waited += delta;
        bool over = wait.What switch
        {
            Wait.Kind.Seconds => _waited >= wait.Seconds,
            Wait.Kind.Routine => ((Routine)wait.Target!).IsDone,
            Wait.Kind.Condition => ((Func<bool>)wait.Target!)(),
            _ => true,
        };
        if (over)
            Step(frame);
    }

    internal void Step(long frame)
    {
        _since = frame;
        _waited = 0;
        _stepping = true;
        // Stays false if MoveNext throws, so a failed routine ends like a finished one.
        bool more = false;
        try
        {
            more = _steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
        }
        _stepping = false;
        if (more && !IsDone)
            return;
        IsDone = true;
        Finish();
    }

    private void Finish()
    {
        try
        {
            _steps.Dispose();
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
        }
    }
}
