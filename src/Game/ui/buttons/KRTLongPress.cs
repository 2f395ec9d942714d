using KRT.Timer;

namespace KRT.UI;

/// <summary>Detects a long press. The button ignores taps briefly afterwards, so that the release does not also count as one.</summary>
internal sealed class KRTLongPress(Action argOnLongPress)
{
    private KRTTimerBase? timer;

    /// <summary>True just after a long press.</summary>
    public bool timedOut { get; private set; }

    public void Begin(float argLongPressTime, float argTimeout)
    {
        if (timedOut)
            return;
        CancelTimer();
        timer = new KRTCountdownTimer(argLongPressTime, _ => LongPress(argTimeout)).Start();
    }

    public void CancelTimer()
    {
        timer?.Stop();
        timer = null;
    }

    public void LongPress(float argTimeout)
    {
        timer = null;
        timedOut = true;
        new KRTCountdownTimer(argTimeout, _ => timedOut = false).Start();
        argOnLongPress();
    }
}
