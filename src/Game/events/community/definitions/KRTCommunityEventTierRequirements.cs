namespace KRT.TimedEvents.CommunityEvents;

/// <summary>What the community must reach.</summary>
public sealed class KRTCommunityEventTierRequirements
{
    public int requirementCount { get; init; }
}
