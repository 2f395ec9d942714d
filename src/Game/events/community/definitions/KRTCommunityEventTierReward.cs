using KRT.Common;
using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>One reward of a tier: a card face, card back or background, given by its id in the customization options.</summary>
public sealed class KRTCommunityEventTierReward
{
    private KRTCommunityEventResourceDefinition? definition;

    public int rewardID { get; init; }

    /// <summary>The path of a sprite to show in place of the design's own.</summary>
    public string optionalResourcesPathName { get; init; } = "";

    public KRTVisualCustomizationRewardType type { get; init; }

    /// <summary>Logs an error and returns null for an unknown id.</summary>
    public KRTCommunityEventResourceDefinition? GetResourceDefinitionForReward()
    {
        if (definition is not null || KRTGameLogic.instance.playCustomizationOptions is not { } catalogue)
            return definition;
        (KRTResourceDefinition? resource, string kind) = type switch
        {
            KRTVisualCustomizationRewardType.CardFace => (catalogue.GetCardFaceForId(rewardID), "Card Face"),
            KRTVisualCustomizationRewardType.Background => (catalogue.GetBackgroundForId(rewardID), "Background"),
            KRTVisualCustomizationRewardType.CardBack => ((KRTResourceDefinition?)catalogue.GetCardBackForId(rewardID), "Card Back"),
            _ => (null, ""),
        };
        if (resource is not null)
        {
            definition = new KRTCommunityEventResourceDefinition(resource, type, optionalResourcesPathName);
        }
        else if (kind.Length > 0)
        {
            KRTLogger.LogErrorFormat(
                "Unable to find " + kind + " with ID: {0}.  Did you forget to update the VisualCustomizationOptions asset?", rewardID);
        }
        return definition;
    }
}
