namespace Felt;

/// <summary>Idle work: actions that can wait until nothing moves and no paint worker is busy. One runs in each such frame.</summary>
public static class IdleWork
{
    private const double QuietSeconds = 0.2;

    private sealed class State
    {
        public readonly Queue<Action> Actions = [];
        public double BusyAt;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>
    /// An action may only save time or memory, because a simulation never runs it. One that is already queued is not added again.
    /// </summary>
    public static void Add(Action action)
    {
        Queue<Action> actions = s_state.Value!.Actions;
        if (Engine.Host.UsesPaintWorkers && !actions.Contains(action))
            actions.Enqueue(action);
    }

    /// <summary>Marks this frame as busy although nothing moves, as in a pause within an animation.</summary>
    public static void Postpone() => s_state.Value!.BusyAt = Time.Seconds;

    /// <summary>Runs before the frame is drawn.</summary>
    internal static void Step()
    {
        State state = s_state.Value!;
        // A held pointer may move what it drags again at any moment.
        if (Engine.World.IsDirty || PaintWorkers.IsBusy || Input.Pointer.Phase != PointerPhase.None)
            Postpone();
        else if (state.Actions.Count > 0 && Time.Seconds - state.BusyAt >= QuietSeconds)
            World.Guarded(state.Actions.Dequeue());
    }
}
