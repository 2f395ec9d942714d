using KRT.Ads;
using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// Defines a community event: all players add to one total, each with a variant (side) of their choice. Ad params can update the
/// definition; the last texts are saved, so that the event continues when the ad params are unavailable.
/// </summary>
public sealed partial class KRTCommunityEventDefinition : KRTTimedEventDefinition, KRTISaveable
{
    /// <summary>What the event counts. The value is the server's stat id.</summary>
    public enum CommunityEventGoal { Wins = 1 }

    private const string COMMUNITY_EVENT_PREFIX = "CommunityEvent_{0}_", AD_PARAMS_CONFIG = "CommunityEvent_{0}_Config",
        AD_PARAMS_VARIANT = "CommunityEvent_{0}_Variants", AD_PARAMS_CONFIG_STRING_SAVE_KEY = "LastAdParamsConfigString",
        AD_PARAMS_VARIANTS_ARRAY_SAVE_KEY = "LastAdParamsVariantsString";

    private string lastAdParamsConfigString = "", lastAdParamsVariantsString = "";

    public int serverEventId { get; set; } = 5;

    public CommunityEventGoal goalType { get; set; }

    /// <summary>Whether players on all platforms add to the same total.</summary>
    public bool usesSharedPlatform { get; set; }

    /// <summary>The sides that a player can choose from.</summary>
    public List<KRTCommunityEventVariant> variants { get; set; } = [];

    /// <summary>The community totals that unlock rewards, in ascending order.</summary>
    public List<KRTCommunityEventTierRequirements> tierRequirements { get; set; } = [];

    /// <summary>For each day of the event, the number of wins that gives a helper percentage of 100.</summary>
    public List<int> helperThresholdPerDay { get; set; } = [];

    /// <summary>The possible values of N in "among the top N players".</summary>
    public List<int> helperRankingTiers { get; set; } = [];

    /// <summary>Only players in this A/B test bucket take part; empty for all players.</summary>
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

    /// <summary>A copy updated from the ad params or their saved texts, or null if the result is invalid.</summary>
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

    /// <summary>Logs the first fault that it finds.</summary>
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
            : !IsRising(tierRequirements.Select(static tier => tier.requirementCount))
                ? "Trying to build event '{0}' with invalid tier requirements"
            : variants.Exists(side => side.tierRewards.Count != tierRequirements.Count)
                ? "Trying to build event '{0}' with inconsistent tier counts"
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
        useAdParams && KRTAdManager.instance.GetAdParamString(Format(key), "") is { Length: > 0 } text ? text : last;

    private string Format(string key) => key.Replace("{0}", eventId, StringComparison.Ordinal);
}
