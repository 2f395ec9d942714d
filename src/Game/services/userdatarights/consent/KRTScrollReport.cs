namespace KRT.UserDataRights;

/// <summary>
/// Decides when to report a scroll position: after one second, then after two more, then three more and so on, and only if the position
/// changed.
/// </summary>
public sealed class KRTScrollReport
{
    private float _seconds, _lastPosition;
    private int _reports;

    public void Begin(float position) => _lastPosition = position;

    /// <summary>Advances the timer and returns whether to report the position.</summary>
    public bool Step(float seconds, float position)
    {
        _seconds += seconds;
        if (_seconds < KRTCCPAAnalytics.SCROLL_EVENT_TIME * (_reports + 1))
            return false;
        _seconds = 0;
        if (MathF.Abs(position - _lastPosition) <= KRTCCPAAnalytics.SCROLL_EVENT_DELTA)
            return false;
        _lastPosition = position;
        _reports++;
        return true;
    }
}
