/*
 * Starts a countdown of the given duration and passes completion on from the timer's callback, so
 * DoUpdate has nothing to advance.
 */
using KRT.Timer;

namespace KRT.Common;

/// <summary>A winning sequence that waits for a timer.</summary>
public sealed class KRTSequencableTimer(float duration, bool canBeSkipped, bool canBeAutoSkipped) : KRTIWinningSequence
{
    private Action? _completed;
    private KRTCountdownTimer? _timer;

    public bool canBeSkipped { get; set; } = canBeSkipped;

    public bool canBeAutoSkipped { get; set; } = canBeAutoSkipped;

    public void StartSequence(Action? onCompleted)
    {
        _completed = onCompleted;
        _timer = KRTTimerManager.instance.StartCountdownTimer(duration, _ => onCompleted?.Invoke());
    }

    public void CancelSequence(bool performCallback, bool immediate)
    {
        // Before StartSequence both fields are null and a cancel does nothing. Afterwards the
        // stored callback runs only if the caller asks for it.
        _timer?.Stop();
        if (performCallback)
            _completed?.Invoke();
    }

    public void SkipSequence() { }

    public float GetDuration() => duration;

    public void DoUpdate(KRTTimeVals timeVals) { }
}
