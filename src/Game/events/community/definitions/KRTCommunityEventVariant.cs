using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>A variant of a community event (a side, to the player), with its rewards.</summary>
public sealed class KRTCommunityEventVariant
{
    public string variantId { get; init; } = "";

    public string displayName { get; init; } = "";

    /// <summary>One entry per tier.</summary>
    public List<KRTCommunityEventTierRewards> tierRewards { get; init; } = [];

    public List<KRTCommunityEventResourceDefinition> GetAllDefinitionsForRewards() =>
        [.. tierRewards.SelectMany(static tier => tier.GetAllDefinitionsForRewards())];

    /// <summary>The preview reward of each tier. A tier with several rewards has no preview: it yields null or is left out.</summary>
    public List<KRTCommunityEventResourceDefinition?> GetPreviewDefinitionsForRewards(bool includeNones) =>
        [.. tierRewards.Select(static tier => tier.GetPreviewDefinitionForRewards()).Where(reward => includeNones || reward is not null)];
}
