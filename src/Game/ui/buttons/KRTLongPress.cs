using KRT.Timer;

namespace KRT.UI;

/// <summary>
/// Watches how long a button is held. For a moment after a long press the button hears no clicks, so that the release which
/// ends it does nothing.
/// </summary>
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
