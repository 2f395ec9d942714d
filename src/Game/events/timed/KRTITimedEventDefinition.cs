/*
 * Describes a timed event by a name, two dates that can be changed and two day counts that can
 * only be read.
 */
namespace KRT.TimedEvents;

public interface KRTITimedEventDefinition
{
    string GetInternalName();

    DateTime GetStartDate();

    void SetStartDate(DateTime date);

    DateTime GetEndDate();

    void SetEndDate(DateTime date);

    int GetEventBeforePlayableDayCount();

    int GetEventAfterPlayableDayCount();
}
