using KRT.Ads;
using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// An event in which all players fill one total, each for a side of his choice. Tunable values can describe it anew; the last
/// description is kept, so that the event goes on without them.
/// </summary>
public sealed partial class KRTCommunityEventDefinition : KRTTimedEventDefinition, KRTISaveable
{
    /// <summary>What is counted, by its number on the server.</summary>
    public enum CommunityEventGoal { Wins = 1 }

    private const string COMMUNITY_EVENT_PREFIX = "CommunityEvent_{0}_", AD_PARAMS_CONFIG = "CommunityEvent_{0}_Config",
        AD_PARAMS_VARIANT = "CommunityEvent_{0}_Variants", AD_PARAMS_CONFIG_STRING_SAVE_KEY = "LastAdParamsConfigString",
        AD_PARAMS_VARIANTS_ARRAY_SAVE_KEY = "LastAdParamsVariantsString";

    private string lastAdParamsConfigString = "", lastAdParamsVariantsString = "";

    public int serverEventId { get; set; } = 5;

    public CommunityEventGoal goalType { get; set; }

    /// <summary>Whether players of all platforms fill the same total.</summary>
    public bool usesSharedPlatform { get; set; }

    /// <summary>The sides.</summary>
    public List<KRTCommunityEventVariant> variants { get; set; } = [];

    /// <summary>The totals that open rewards, rising.</summary>
    public List<KRTCommunityEventTierRequirements> tierRequirements { get; set; } = [];

    /// <summary>For each day, the wins that count as full help.</summary>
    public List<int> helperThresholdPerDay { get; set; } = [];

    /// <summary>Among so many players somebody can be.</summary>
    public List<int> helperRankingTiers { get; set; } = [];

    /// <summary>Only players in this bucket of a test take part; empty for everybody.</summary>
    public string requiredBucket { get; set; } = "";

    public int minimumVersionCode { get; set; } = 1;

    public bool automaticallyActivatesFakeServer { get; set; }

    public string GetSaveLoadPrefix() => Format(COMMUNITY_EVENT_PREFIX);

    public void LoadMyData(KRTIStorageReader reader)
    {
        lastAdParamsConfigString = reader.GetString(AD_PARAMS_CONFIG_STRING_SAVE_KEY, "");
        lastAdParamsVariantsString = reader.GetString(AD_PARAMS_VARIANTS_ARRAY_SAVE_KEY, "");
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        if (lastAdParamsConfigString.Length > 0)
            writer.SetString(AD_PARAMS_CONFIG_STRING_SAVE_KEY, lastAdParamsConfigString);
        if (lastAdParamsVariantsString.Length > 0)
            writer.SetString(AD_PARAMS_VARIANTS_ARRAY_SAVE_KEY, lastAdParamsVariantsString);
    }

    public void ClearAdParamsCache() => lastAdParamsConfigString = lastAdParamsVariantsString = "";

    public string GetVariantsString(bool useAdParams) => GetText(AD_PARAMS_VARIANT, lastAdParamsVariantsString, useAdParams);

    public string GetConfigString(bool useAdParams) => GetText(AD_PARAMS_CONFIG, lastAdParamsConfigString, useAdParams);

    public CommunityEventGoal GetGoalType() => Enum.IsDefined(goalType) ? goalType : CommunityEventGoal.Wins;

    /// <summary>The event as it was last described, or null when there is no valid description.</summary>
    public KRTCommunityEventDefinition? AttemptToGetAdParamsUpdatedDefinition(bool updateVariants, bool useAdParams)
    {
        var updated = new KRTCommunityEventDefinition
        {
            eventId = eventId, lastAdParamsConfigString = lastAdParamsConfigString, lastAdParamsVariantsString = lastAdParamsVariantsString,
            serverEventId = serverEventId, goalType = goalType, usesSharedPlatform = usesSharedPlatform, variants = variants,
            tierRequirements = tierRequirements, helperThresholdPerDay = helperThresholdPerDay, helperRankingTiers = helperRankingTiers,
            requiredBucket = requiredBucket, minimumVersionCode = minimumVersionCode,
            automaticallyActivatesFakeServer = automaticallyActivatesFakeServer,
        };
        return (!updateVariants || updated.AttemptUpdateVariants(GetVariantsString(useAdParams))) &&
            updated.AttemptUpdateConfig(GetConfigString(useAdParams)) && updated.IsValid() ? updated : null;
    }

    /// <summary>Says in the log what is wrong.</summary>
    public bool IsValid()
    {
        string? fault =
            variants.Count == 0 ? "Trying to build event '{0}' without variants"
            : tierRequirements.Count == 0 ? "Trying to build event '{0}' without tier requirements"
            : helperThresholdPerDay.Count == 0 ? "Trying to build event '{0}' without helper thresholds"
            : helperRankingTiers.Count == 0 ? "Trying to build event '{0}' without helper ranking tiers"
            : serverEventId <= 0 ? "Trying to build event '{0}' with an invalid server ID"
            : minimumVersionCode < 0 ? "Trying to build event '{0}' with an invalid version number"
            : eventBeforePlayableDayCount < 0 ? "Trying to build event '{0}' with an invalid before playable day count"
            : eventAfterPlayableDayCount < 0 ? "Trying to build event '{0}' with an invalid after playable day count"
            : startDate != default && endDate != default && endDate <= startDate ? "Trying to build event '{0}' with invalid dates"
            : !IsRising(helperThresholdPerDay) ? "Trying to build event '{0}' with invalid helper thresholds"
            : !IsRising(tierRequirements.Select(static tier => tier.requirementCount)) ? "Trying to build event '{0}' with invalid tier requirements"
            : variants.Exists(side => side.tierRewards.Count != tierRequirements.Count) ? "Trying to build event '{0}' with inconsistent tier counts"
            : null;
        if (fault is not null)
            KRTLogger.LogErrorFormat(fault, eventId);
        return fault is null;
    }

    private static bool IsRising(IEnumerable<int> counts)
    {
        int last = 0;
        foreach (int count in counts)
        {
            if (count <= last)
                return false;
            last = count;
        }
        return true;
    }

    private string GetText(string key, string last, bool useAdParams) =>
        useAdParams && KRTAdManager.instance?.GetAdParamString(Format(key), "") is { Length: > 0 } text ? text : last;

    private string Format(string key) => key.Replace("{0}", eventId, StringComparison.Ordinal);
}
