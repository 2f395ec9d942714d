using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// A built-in community event. Its dates are written as "6/30/2027"; without them it does not start until ad params supply some.
/// </summary>
public sealed class KRTCommunityEventDefinitionSO
{
    public string startDateString { get; init; } = "";

    public string endDateString { get; init; } = "";

    public required KRTCommunityEventDefinition definition { get; init; }

    public KRTCommunityEventDefinition GetDefinition()
    {
        if (startDateString.Length > 0)
            definition.SetStartDate(KRTUtil.DateFromMonthDayYearString(startDateString));
        if (endDateString.Length > 0)
            definition.SetEndDate(KRTUtil.DateFromMonthDayYearString(endDateString));
        return definition;
    }
}
