namespace KRT.State;

/// <summary>Switches between states, which may refuse to be left.</summary>
public interface KRTIStateMachine
{
    bool SwitchToState<T>() where T : KRTState, new();

    bool SwitchToState(KRTState argStateToSwitchTo);

    void ForceSwitchToState<T>() where T : KRTState, new();

    void ForceSwitchToState(KRTState? argStateToSwitchTo);
}
