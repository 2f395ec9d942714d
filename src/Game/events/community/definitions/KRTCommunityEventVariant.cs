using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>A side that players can choose, with its rewards.</summary>
public sealed class KRTCommunityEventVariant
{
    public string variantId { get; init; } = "";

    public string displayName { get; init; } = "";

    /// <summary>One entry for each total to reach.</summary>
    public List<KRTCommunityEventTierRewards> tierRewards { get; init; } = [];

    public List<KRTCommunityEventResourceDefinition> GetAllDefinitionsForRewards() =>
        [.. tierRewards.SelectMany(static tier => tier.GetAllDefinitionsForRewards())];

    /// <summary>The picture of each tier. Tiers with several rewards have none; they leave a gap or nothing.</summary>
    public List<KRTCommunityEventResourceDefinition?> GetPreviewDefinitionsForRewards(bool includeNones) =>
        [.. tierRewards.Select(static tier => tier.GetPreviewDefinitionForRewards()).Where(reward => includeNones || reward is not null)];
}
