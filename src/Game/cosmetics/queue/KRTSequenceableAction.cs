namespace KRT.Common;

/// <summary>A winning sequence that runs an action and completes when the action calls back.</summary>
/// <param name="sequencedAction">Receives the callback that completes the step.</param>
/// <param name="cleanupAction">Runs once at the end; its argument says whether the step was interrupted.</param>
public sealed class KRTSequenceableAction(
    Action<Action> sequencedAction, Action<bool>? cleanupAction, bool canBeSkipped, bool canBeAutoSkipped)
    : KRTIWinningSequence
{
    private Action? _complete;
    private bool _isInterrupted;

    public bool canBeSkipped { get; set; } = canBeSkipped;

    public bool canBeAutoSkipped { get; set; } = canBeAutoSkipped;

    public void StartSequence(Action? onCompleted)
    {
        _complete = () =>
        {
            CleanUp();
            onCompleted?.Invoke();
            _complete = null;
        };
        sequencedAction(_complete);
    }

    public void CancelSequence(bool performCallback, bool immediate)
    {
        _isInterrupted = true;
        if (performCallback)
            _complete?.Invoke();
        else
            CleanUp();
        _complete = null;
    }

    public void SkipSequence()
    {
        _isInterrupted = true;
        CleanUp();
    }

    public float GetDuration() => 0;

    public void DoUpdate(KRTTimeVals timeVals) { }

    private void CleanUp()
    {
        Action<bool>? cleanUp = cleanupAction;
        cleanupAction = null;
        cleanUp?.Invoke(_isInterrupted);
    }
}
