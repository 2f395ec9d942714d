/*
 * Steps routines in the order they were started. Begin must precede a frame's Step calls, as its
 * number tells a routine whether it already ran in that frame. Ended routines stay listed until a
 * later Step removes them.
 */
namespace Felt;

/// <summary>Holds and steps all running routines.</summary>
internal sealed class Routines
{
    private readonly List<Routine> _all = [];
    private long _frame;

    public Routine Run(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        _all.Add(routine);
        (owner.Routines ??= []).Add(routine);
        routine.Step(_frame);
        // On an inactive object, the routine still runs up to its first wait and is then stopped
        // here.
        if (!owner.IsAlive || !owner.Object.ActiveInTree)
            routine.Stop();
        return routine;
    }

    public static void StopAll(Component owner)
    {
        if (owner.Routines is not { Count: > 0 } routines)
            return;
        // Detached first, since a finally block run by Stop may call Run, which would change the
        // list during the loop.
        owner.Routines = null;
        foreach (Routine routine in routines)
            routine.Stop();
    }

    /// <summary>Begins a frame: only routines that were already waiting resume in it.</summary>
    public void Begin() => _frame++;

    public void Step(float delta, bool frameEnd)
    {
        // Routines started during the loop are appended and left for the next pass.
        int count = _all.Count;
        bool ended = false;
        for (int i = 0; i < count; i++)
        {
            Routine routine = _all[i];
            // Routine.Step catches what the steps throw; a wait's condition that throws ends its
            // routine here.
            try
            {
                routine.Continue(frameEnd, delta, _frame);
            }
            catch (Exception e)
            {
                Log.Exception(e, routine.Owner);
                routine.Stop();
            }
            ended |= routine.IsDone;
        }
        if (!ended)
            return;
        foreach (Routine routine in _all)
        {
            if (routine.IsDone)
                routine.Owner.Routines?.Remove(routine);
        }
        _all.RemoveAll(static r => r.IsDone);
    }
}
