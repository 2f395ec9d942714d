using System.Globalization;

namespace KRT.SpecialEvents;

/// <summary>The journeys in the order in which they are offered. After the last one they come round again, as journeys of their own.</summary>
public sealed class KRTSpecialEventsLibrary(params KRTSpecialEventDefinition[] eventDefinitions)
{
    public IReadOnlyList<KRTSpecialEventDefinition> eventDefinitions { get; } = eventDefinitions;

    /// <summary>The journey at a place of the endless list.</summary>
    public KRTSpecialEventDefinition GetDefinition(int index)
    {
        (int round, int place) = Math.DivRem(index, eventDefinitions.Count);
        KRTSpecialEventDefinition first = eventDefinitions[place];
        return round == 0 ? first : first with { eventId = string.Create(CultureInfo.InvariantCulture, $"{first.eventId}.{round + 1}") };
    }
}
