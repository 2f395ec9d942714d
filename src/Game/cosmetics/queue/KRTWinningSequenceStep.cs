namespace KRT.Common;

/// <summary>A step that has nothing to show yet.</summary>
public abstract class KRTWinningSequenceStep : KRTIWinningSequence
{
    public virtual bool canBeSkipped => true;

    public virtual bool canBeAutoSkipped => false;

    public virtual void StartSequence(Action? onCompleted) => onCompleted?.Invoke();

    public virtual void CancelSequence(bool performCallback, bool immediate) { }

    public virtual void SkipSequence() { }

    public virtual float GetDuration() => 0;

    public virtual void DoUpdate(KRTTimeVals timeVals) { }
}
