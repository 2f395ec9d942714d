/*
 * Holds one current state, forwards updates to it and runs its exit and entry hooks on a switch.
 * SwitchToState asks CanExit first; ForceSwitchToState does not, and accepts null to leave no
 * state.
 */
using KRT.Common;

namespace KRT.State;

/// <inheritdoc cref="KRTIStateMachine"/>
public class KRTStateMachine : KRTIStateMachine
{
    public KRTState? currentState { get; set; }

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) => currentState?.DoUpdate(argTimeVals);

    public virtual bool SwitchToState<T>() where T : KRTState, new() => SwitchToState(new T());

    public virtual bool SwitchToState(KRTState argStateToSwitchTo)
    {
        if (currentState?.CanExit() == false)
            return false;
        ForceSwitchToState(argStateToSwitchTo);
        return true;
    }

    public virtual void ForceSwitchToState<T>() where T : KRTState, new() => ForceSwitchToState(new T());

    public virtual void ForceSwitchToState(KRTState? argStateToSwitchTo)
    {
        if (currentState == argStateToSwitchTo)
            return;
        currentState?.DoExit();
        // Assigned before DoFirstUpdate, so a switch made inside that hook exits the new state,
        // not the old one.
        currentState = argStateToSwitchTo;
        currentState?.DoFirstUpdate();
    }
}
