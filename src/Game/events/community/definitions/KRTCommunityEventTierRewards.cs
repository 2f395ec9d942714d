using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>What one total opens for a side.</summary>
public sealed class KRTCommunityEventTierRewards
{
    private List<KRTCommunityEventResourceDefinition>? definitions;

    public List<KRTCommunityEventTierReward> tierRewards { get; init; } = [];

    public List<KRTCommunityEventResourceDefinition> BuildDefinitions() =>
        definitions = [.. tierRewards.Select(static reward => reward.GetResourceDefinitionForReward()).OfType<KRTCommunityEventResourceDefinition>()];

    public List<KRTCommunityEventResourceDefinition> GetAllDefinitionsForRewards() => definitions ?? BuildDefinitions();

    /// <summary>Null unless there is exactly one.</summary>
    public KRTCommunityEventResourceDefinition? GetPreviewDefinitionForRewards() =>
        GetAllDefinitionsForRewards() is [var only] ? only : null;
}
