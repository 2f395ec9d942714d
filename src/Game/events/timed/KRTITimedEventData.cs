using KRT.Common;

namespace KRT.TimedEvents;

public interface KRTITimedEventData
{
    /// <summary>Pass this to compute the status from the dates.</summary>
    const int NO_OVERRIDE = -1;

    KRTITimedEventDefinition GetDefinition();

    void HandleAdParamsReady();

    void SetTimedEventStatus(int statusOverride = NO_OVERRIDE);

    KRTTimeSpan GetCountdownTimeSpan(DateTime now);

    DateTime GetStartDate();

    DateTime GetEndDate();

    void SetIsActive(bool active);
}
