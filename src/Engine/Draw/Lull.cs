namespace Felt;

/// <summary>Chores that can wait until nothing moves and nothing is being painted. One is done in each such frame.</summary>
public static class Lull
{
    private const double QuietSeconds = 0.2;

    private sealed class State
    {
        public readonly Queue<Action> Chores = [];
        public double BusyAt;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>A chore may only save time or memory: a simulated machine does none. One that waits is not added again.</summary>
    public static void Add(Action chore)
    {
        Queue<Action> chores = s_state.Value!.Chores;
        if (Engine.Surroundings.PaintsAside && !chores.Contains(chore))
            chores.Enqueue(chore);
    }

    /// <summary>Runs before the frame's picture.</summary>
    internal static void Step()
    {
        State state = s_state.Value!;
        if (Engine.World.Touched || Aside.IsBusy)
            state.BusyAt = Time.Seconds;
        else if (state.Chores.Count > 0 && Time.Seconds - state.BusyAt >= QuietSeconds)
            World.Guarded(state.Chores.Dequeue());
    }
}
