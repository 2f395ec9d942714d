using KRT.Common;

namespace KRT.State;

/// <summary>What a <see cref="KRTStateMachine"/> is in.</summary>
public class KRTState
{
    /// <summary>Runs when the state becomes current.</summary>
    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    /// <summary>Whether a normal switch may leave it.</summary>
    public virtual bool CanExit() => true;

    public virtual void DoExit() { }
}
