namespace KRT.TimedEvents.CommunityEvents;

/// <summary>The community total that completes a tier.</summary>
public sealed class KRTCommunityEventTierRequirements
{
    public int requirementCount { get; init; }
}
