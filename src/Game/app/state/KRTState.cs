using KRT.Common;

namespace KRT.State;

/// <summary>A state of a <see cref="KRTStateMachine"/>.</summary>
public class KRTState
{
    /// <summary>Runs when the state becomes current.</summary>
    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    /// <summary>Whether an unforced switch may leave this state.</summary>
    public virtual bool CanExit() => true;

    public virtual void DoExit() { }
}
