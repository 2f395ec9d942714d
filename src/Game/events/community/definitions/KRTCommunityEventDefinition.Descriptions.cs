using KRT.Common;
using JsonObject = KRT.Common.KRTUtil.JSonObjectDictionary;

namespace KRT.TimedEvents.CommunityEvents;

// Parses an event's two JSON texts: the config (dates and rules) and the variants with their rewards.
public sealed partial class KRTCommunityEventDefinition
{
    /// <summary>
    /// Missing keys keep their current values, except the dates and tier requirements, which are required. Logs an error and returns false
    /// for an invalid config.
    /// </summary>
    public bool AttemptUpdateConfig(string text)
    {
        if (KRTUtil.DeserializeJSonStringToDictionary(text) is not { } config)
            return false;
        try
        {
            minimumVersionCode = config.TryGetInt("minVersion", throwOnError: false, minimumVersionCode);
            requiredBucket = config.TryGetString("bucket", throwOnError: false, requiredBucket) ?? "";
            serverEventId = config.TryGetInt("serverID", throwOnError: false, serverEventId);
            usesSharedPlatform = config.TryGetBool("usesSharedPlatform", throwOnError: false, defaultValue: usesSharedPlatform);
            eventBeforePlayableDayCount = config.TryGetInt("beforePlayableDayCount", throwOnError: false, eventBeforePlayableDayCount);
            eventAfterPlayableDayCount = config.TryGetInt("afterPlayableDayCount", throwOnError: false, eventAfterPlayableDayCount);
            var goal = (CommunityEventGoal)config.TryGetInt("goalType", throwOnError: false, (int)goalType);
            if (Enum.IsDefined(goal))
                goalType = goal;
            helperThresholdPerDay = config.TryGetListOfInt("helperThresholds", throwOnError: false, helperThresholdPerDay);
            helperRankingTiers = config.TryGetListOfInt("helperTiers", throwOnError: false, helperRankingTiers);
            startDate = config.TryGetDate("startDate", throwOnError: true);
            endDate = config.TryGetDate("endDate", throwOnError: true);
            if (endDate <= startDate)
                throw new InvalidDataException("End date is before start date");
            tierRequirements = config.TryGetListOfInt("tierRequirements", throwOnError: true)
                .ConvertAll(static count => new KRTCommunityEventTierRequirements { requirementCount = count });
            lastAdParamsConfigString = text;
            return true;
        }
        catch (InvalidDataException e)
        {
            KRTLogger.LogErrorFormat(
                "Couldn't parse adparam config dictionary for {0}. \n Error: {1} \n\n Dictionary String: {2}", eventId, e.Message, text);
            return false;
        }
    }

    public bool AttemptUpdateVariants(string text)
    {
        if (text.Length == 0)
            return false;
        try
        {
            JsonObject sides = KRTUtil.DeserializeJSonStringToDictionary(text)
                ?? throw new InvalidDataException("The text is no JSON object");
            variants = [.. sides.GetKeys().Select(key => ReadVariant(sides.TryGetObjectDictionary(key, throwOnError: true)))];
            lastAdParamsVariantsString = text;
            return true;
        }
        catch (InvalidDataException e)
        {
            KRTLogger.LogErrorFormat(
                "Couldn't parse adparam variants dictionary for {0}. \n Error: {1} \n\n Dictionary String: {2}", eventId, e.Message, text);
            return false;
        }
    }

    private static KRTCommunityEventVariant ReadVariant(JsonObject side)
    {
        var variant = new KRTCommunityEventVariant
        {
            variantId = side.TryGetString("ID", throwOnError: true)!,
            displayName = side.TryGetString("name", throwOnError: true)!,
        };
        foreach (List<object?> rewards in side.TryGetList<List<object?>>("rewards", throwOnError: true)!)
        {
            if (rewards.Count == 0)
                throw new InvalidDataException($"Variant '{variant.variantId}' has a tier without rewards");
            var tier = new KRTCommunityEventTierRewards();
            foreach (object? reward in rewards)
            {
                tier.tierRewards.Add(ReadReward(new JsonObject(reward as Dictionary<string, object?> ??
                    throw new InvalidDataException($"Variant '{variant.variantId}' has non-dictionaries in one of its rewards lists"))));
            }
            variant.tierRewards.Add(tier);
        }
        return variant;
    }

    private static KRTCommunityEventTierReward ReadReward(JsonObject reward) => new()
    {
        rewardID = reward.TryGetInt("resourceID", throwOnError: true),
        type = (KRTVisualCustomizationRewardType)reward.TryGetInt("resourceType", throwOnError: true),
        optionalResourcesPathName = reward.TryGetString("resourcePath", throwOnError: false, "") ?? "",
    };
}
