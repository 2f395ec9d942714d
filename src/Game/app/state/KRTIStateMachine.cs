namespace KRT.State;

/// <summary>A state machine. The current state can refuse a switch unless it is forced.</summary>
public interface KRTIStateMachine
{
    bool SwitchToState<T>() where T : KRTState, new();

    bool SwitchToState(KRTState argStateToSwitchTo);

    void ForceSwitchToState<T>() where T : KRTState, new();

    void ForceSwitchToState(KRTState? argStateToSwitchTo);
}
