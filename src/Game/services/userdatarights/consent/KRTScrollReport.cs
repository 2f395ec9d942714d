namespace KRT.UserDataRights;

/// <summary>Notices how far somebody reads: after a second, then after two more, after three more .., and only when the text moved.</summary>
public sealed class KRTScrollReport
{
    private float _seconds, _lastPosition;
    private int _reports;

    public void Begin(float position) => _lastPosition = position;

    /// <summary>Whether there is something to report.</summary>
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
