namespace KRT.Common;

/// <summary>The base class of most winning sequences: they begin, and complete once. By default they cannot be skipped.</summary>
public abstract class KRTWinningSequenceStep : KRTIWinningSequence
{
    private Action? onSequenceComplete;

    public virtual bool canBeSkipped => false;

    public virtual bool canBeAutoSkipped => false;

    public void StartSequence(Action? onCompleted)
    {
        onSequenceComplete = onCompleted;
        Begin();
    }

    public virtual void CancelSequence(bool performCallback, bool immediate) { }

    public void SkipSequence() { }

    public abstract float GetDuration();

    public void DoUpdate(KRTTimeVals timeVals) { }

    protected abstract void Begin();

    /// <summary>Completes the step, so that the queue advances. A second call does nothing.</summary>
    protected void Complete()
    {
        Action? completed = onSequenceComplete;
        onSequenceComplete = null;
        completed?.Invoke();
    }
}
