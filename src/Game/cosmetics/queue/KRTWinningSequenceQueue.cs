using KRT.Timer;

namespace KRT.Common;

/// <summary>Plays steps one after another: fill it, then begin. Its owner steps it every frame. It can be used again and again.</summary>
/// <remarks>A step that throws is logged and given up, and the next one starts: many steps cannot be skipped by the player.</remarks>
public sealed class KRTWinningSequenceQueue
{
    public delegate void WinningSequenceHandler(KRTIWinningSequence step);

    private readonly LinkedList<KRTIWinningSequence> winningSequences = [];
    private Action? onCompleteCB;
    private WinningSequenceHandler? onSequenceStart, onSequenceEnd;

    public KRTIWinningSequence? currWinningSequence { get; private set; }

    /// <summary>Runs since the first step began.</summary>
    public KRTCountupTimer? winningSequencesTimer { get; private set; }

    /// <summary>Of the steps that still wait.</summary>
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
    /// <param name="onStepStarted">Hears of each step just before it starts.</param>
    /// <param name="onStepEnded">Hears of each step that ended by itself.</param>
    public void BeginSequences(Action? onCompleted, WinningSequenceHandler? onStepStarted, WinningSequenceHandler? onStepEnded)
    {
        (onCompleteCB, onSequenceStart, onSequenceEnd) = (onCompleted, onStepStarted, onStepEnded);
        winningSequencesTimer?.Stop();
        winningSequencesTimer = KRTTimerManager.instance?.StartCountupTimer(KRTCountupTimer.INFINITE_COUNT_UP_TIME, null);
        StartNext();
    }

    /// <summary>The player has seen enough of the current step, and of those that go with it.</summary>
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

    // A step that was cancelled, or ends twice, must not move the queue.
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
