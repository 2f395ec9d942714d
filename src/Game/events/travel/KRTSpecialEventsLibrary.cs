namespace KRT.SpecialEvents;

/// <summary>The special events in the order in which they are offered. Each runs at most once.</summary>
public sealed class KRTSpecialEventsLibrary(params KRTSpecialEventDefinition[] eventDefinitions)
{
    public IReadOnlyList<KRTSpecialEventDefinition> eventDefinitions { get; } = eventDefinitions;
}
