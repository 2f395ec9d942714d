/*
 * Runs queued steps one at a time, each starting when the one before reports its end. Enqueue
 * comes first, then BeginSequences stores the callbacks and starts a step; StartNext and End lead
 * to each other until the queue is empty and _completed runs. A completion counts only if it comes
 * from currWinningSequence.
 */
using KRT.Timer;

namespace KRT.Common;

/// <summary>Plays the steps after a win one after another.</summary>
public class KRTWinningSequenceQueue
{
    private readonly Queue<KRTIWinningSequence> _steps = new();
    private Action? _completed;
    private Action<KRTIWinningSequence>? _started, _ended;

    public KRTIWinningSequence? currWinningSequence { get; private set; }

    /// <summary>Runs since the first step began.</summary>
    public KRTCountupTimer? winningSequencesTimer { get; private set; }

    public bool IsSequencePlaying() => currWinningSequence is not null;

    public void DoUpdate(KRTTimeVals timeVals) => currWinningSequence?.DoUpdate(timeVals);

    public void Enqueue(IEnumerable<KRTIWinningSequence> steps)
    {
        foreach (KRTIWinningSequence step in steps)
            _steps.Enqueue(step);
    }

    public void BeginSequences(Action onCompleted, Action<KRTIWinningSequence>? onStepStarted, Action<KRTIWinningSequence>? onStepEnded)
    {
        _completed = onCompleted;
        _started = onStepStarted;
        _ended = onStepEnded;
        winningSequencesTimer = KRTTimerManager.instance?.StartCountupTimer(KRTCountupTimer.INFINITE_COUNT_UP_TIME, null);
        StartNext();
    }

    /// <summary>Ends the current step, and those that go with it.</summary>
    public void SkipSequence()
    {
        if (currWinningSequence is not { canBeSkipped: true } step)
            return;
        step.SkipSequence();
        step.CancelSequence(false, true);
        // These steps never started, so they get neither a cancel nor the ended callback. With B,
        // C and D waiting and only B and C auto-skippable, D plays next.
        while (_steps.TryPeek(out KRTIWinningSequence? next) && next.canBeAutoSkipped)
            _steps.Dequeue();
        End(step);
    }

    public void CancelAllSequences(bool callCompletion)
    {
        _steps.Clear();
        KRTIWinningSequence? step = currWinningSequence;
        // Cleared before the cancel, so a completion that the step still reports is ignored by End
        // and starts nothing.
        currWinningSequence = null;
        step?.CancelSequence(false, true);
        winningSequencesTimer?.Stop();
        if (callCompletion)
            _completed?.Invoke();
    }

    private void StartNext()
    {
        if (!_steps.TryDequeue(out KRTIWinningSequence? step))
        {
            currWinningSequence = null;
            winningSequencesTimer?.Stop();
            _completed?.Invoke();
            return;
        }
        // Set before StartSequence, because a step may complete within that call and End would
        // otherwise reject it.
        currWinningSequence = step;
        _started?.Invoke(step);
        step.StartSequence(() => End(step));
    }

    private void End(KRTIWinningSequence step)
    {
        if (step != currWinningSequence)
            return;
        _ended?.Invoke(step);
        StartNext();
    }
}
