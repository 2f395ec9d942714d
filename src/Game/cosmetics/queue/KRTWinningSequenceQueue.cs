using KRT.Timer;

namespace KRT.Common;

/// <summary>
/// Plays winning sequences (steps) one after another: enqueue them, then begin. Its owner updates it every frame. It is reusable.
/// </summary>
/// <remarks>
/// When a step throws, the exception is logged and the next step starts, because the player cannot skip many of the steps.
/// </remarks>
public sealed class KRTWinningSequenceQueue
{
    public delegate void WinningSequenceHandler(KRTIWinningSequence step);

    private readonly LinkedList<KRTIWinningSequence> winningSequences = [];
    private Action? onCompleteCB;
    private WinningSequenceHandler? onSequenceStart, onSequenceEnd;

    public KRTIWinningSequence? currWinningSequence { get; private set; }

    /// <summary>Counts the time since the first step began.</summary>
    public KRTCountupTimer? winningSequencesTimer { get; private set; }

    /// <summary>The number of steps that have not started yet.</summary>
    public int Length => winningSequences.Count;

    public bool IsSequencePlaying() => currWinningSequence is not null;

    public void DoUpdate(KRTTimeVals timeVals)
    {
        if (currWinningSequence is not { } step)
            return;
        try
        {
            step.DoUpdate(timeVals);
        }
        catch (Exception e)
        {
            GiveUp(step, e);
        }
    }

    public void Enqueue(IEnumerable<KRTIWinningSequence?>? steps)
    {
        foreach (KRTIWinningSequence? step in steps ?? [])
        {
            if (step is not null)
                winningSequences.AddLast(step);
        }
    }

    public void InsertAtFront(KRTIWinningSequence step) => winningSequences.AddFirst(step);

    /// <param name="onCompleted">Runs when no step is left.</param>
    /// <param name="onStepStarted">Called just before each step starts.</param>
    /// <param name="onStepEnded">Called for each step that completed by itself.</param>
    public void BeginSequences(Action? onCompleted, WinningSequenceHandler? onStepStarted, WinningSequenceHandler? onStepEnded)
    {
        (onCompleteCB, onSequenceStart, onSequenceEnd) = (onCompleted, onStepStarted, onStepEnded);
        winningSequencesTimer?.Stop();
        winningSequencesTimer = KRTTimerManager.instance.StartCountupTimer(KRTCountupTimer.INFINITE_COUNT_UP_TIME, null);
        StartNext();
    }

    /// <summary>Skips the current step, if it allows that, and the auto-skippable steps that follow it.</summary>
    public void SkipSequence()
    {
        if (currWinningSequence is not { canBeSkipped: true })
            return;
        CancelCurrent();
        while (winningSequences.First?.Value is { canBeAutoSkipped: true } next)
        {
            winningSequences.RemoveFirst();
            TidyUp(next.SkipSequence);
        }
        StartNext();
    }

    public void CancelAllSequences(bool performComplete)
    {
        CancelCurrent();
        End(performComplete);
    }

    public T? GetSequenceOfType<T>() where T : class, KRTIWinningSequence => winningSequences.OfType<T>().FirstOrDefault();

    private void CancelCurrent()
    {
        if (currWinningSequence is not { } step)
            return;
        currWinningSequence = null;
        TidyUp(() => step.CancelSequence(performCallback: false, immediate: true));
    }

    private static void TidyUp(Action tidyUp)
    {
        try
        {
            tidyUp();
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }

    private void GiveUp(KRTIWinningSequence step, Exception error)
    {
        KRTLogger.LogException(error);
        if (currWinningSequence != step)
            return;
        CancelCurrent();
        StartNext();
    }

    private void StartNext()
    {
        if (winningSequences.First?.Value is not { } step)
        {
            End(true);
            return;
        }
        winningSequences.RemoveFirst();
        currWinningSequence = step;
        try
        {
            onSequenceStart?.Invoke(step);
            step.StartSequence(() => OnStepCompleted(step));
        }
        catch (Exception e)
        {
            GiveUp(step, e);
        }
    }

    // A step that was cancelled, or completes twice, must not advance the queue.
    private void OnStepCompleted(KRTIWinningSequence step)
    {
        if (currWinningSequence != step)
            return;
        onSequenceEnd?.Invoke(step);
        StartNext();
    }

    // The callback may fill the queue again.
    private void End(bool performComplete)
    {
        winningSequencesTimer?.Stop();
        winningSequencesTimer = null;
        currWinningSequence = null;
        winningSequences.Clear();
        Action? completed = onCompleteCB;
        (onCompleteCB, onSequenceStart, onSequenceEnd) = (null, null, null);
        if (performComplete)
            completed?.Invoke();
    }
}
