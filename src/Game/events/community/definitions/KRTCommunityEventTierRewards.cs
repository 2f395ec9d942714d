/*
 * Resolves a tier's rewards to resource definitions on first use and keeps the list until
 * BuildDefinitions is called again.
 */
using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>The rewards that one tier unlocks for one variant.</summary>
public sealed class KRTCommunityEventTierRewards
{
    /// <summary>
    /// Null until the first build. An empty list counts as built, so GetAllDefinitionsForRewards
    /// does not retry rewards that failed to resolve.
    /// </summary>
    private List<KRTCommunityEventResourceDefinition>? definitions;

    public List<KRTCommunityEventTierReward> tierRewards { get; init; } = [];

    /// <summary>
    /// OfType drops the nulls of unresolved rewards, so the result can be shorter than tierRewards.
    /// </summary>
    public List<KRTCommunityEventResourceDefinition> BuildDefinitions() =>
        definitions = [.. tierRewards
            .Select(static reward => reward.GetResourceDefinitionForReward())
            .OfType<KRTCommunityEventResourceDefinition>()];

    public List<KRTCommunityEventResourceDefinition> GetAllDefinitionsForRewards() => definitions ?? BuildDefinitions();

    /// <summary>Null unless the tier has exactly one reward.</summary>
    public KRTCommunityEventResourceDefinition? GetPreviewDefinitionForRewards() =>
        GetAllDefinitionsForRewards() is [var only] ? only : null;
}
