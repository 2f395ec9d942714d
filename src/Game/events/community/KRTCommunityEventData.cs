using System.Globalization;
using KRT.Common;
using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// The local state of a community event: the player's variant (side) and wins, and which popups were shown. The community total comes from
/// the server; the player's own wins only determine the helper ranking.
/// </summary>
public sealed partial class KRTCommunityEventData : KRTTimedEventData<KRTCommunityEventDefinition>
{
    /// <summary>Events with a higher minimum version code are not eligible.</summary>
    public const int currentVersionCode = 1;

    // A player who has won during the event never sees 0 %.
    private const float LEAST_PROGRESS = 0.001f;

    private const int MOST_PLAYERS = 500000;

    private float maxHelperPercentage;
    private List<KRTTuple<float, int>> helperRankingTierThresholds = [];

    /// <summary>The event is finished for this player and is ignored from then on.</summary>
    public bool hasCompletedEvent { get; set; }

    /// <summary>The id of the chosen variant; empty until the player has chosen.</summary>
    public string variantSelected { get; set; } = "";

    public int playerWins { get; set; }

    public KRTCommunityEventServerData serverData { get; } = new();

    private List<KRTCommunityEventTierRequirements> Tiers => eventDefinition?.tierRequirements ?? [];

    public override void SetTimedEventDefinition(KRTCommunityEventDefinition definition)
    {
        base.SetTimedEventDefinition(definition);
        serverData.SetEventDefinition(definition);
        if (definition.helperRankingTiers is { Count: > 0 } players)
        {
            helperRankingTierThresholds = [.. players.OrderDescending().Select((count, i) =>
                new KRTTuple<float, int>(players.Count > 1 ? i / (players.Count - 1f) : 0, count))];
        }
        Array.Resize(ref hasShownUnlockedPopupForTier, Math.Max(hasShownUnlockedPopupForTier.Length, Tiers.Count));
        Array.Resize(ref hasShownPlayfieldMessage_TierUnlocked, Math.Max(hasShownPlayfieldMessage_TierUnlocked.Length, Tiers.Count));
    }

    public override void HandleAdParamsReady()
    {
        if (ShouldIgnoreEvent())
            return;
        if (eventDefinition.AttemptToGetAdParamsUpdatedDefinition(updateVariants: false, useAdParams: true) is { } updated)
            SetTimedEventDefinition(updated);
    }

    public bool ShouldIgnoreEvent() => hasCompletedEvent || (!isActiveEvent && currentEventStatus > KRTTimedEventStatus.AfterPlayable);

    public List<KRTCommunityEventTierRequirements> GetTierRequirements() => Tiers;

    public List<KRTCommunityEventVariant> GetVariants() => eventDefinition.variants;

    public KRTCommunityEventVariant? GetVariant(string id) => GetVariants().Find(side => side.variantId == id);

    public KRTCommunityEventVariant? GetSelectedVariant() => variantSelected.Length > 0 ? GetVariant(variantSelected) : null;

    public string GetSelectedVariantName() => GetSelectedVariant()?.displayName ?? "";

    public List<KRTCommunityEventResourceDefinition?> GetPreviewDefinitionsForSelectedVariants(bool includeNones) =>
        GetSelectedVariant()?.GetPreviewDefinitionsForRewards(includeNones) ?? [];

    public List<KRTCommunityEventResourceDefinition> GetAllRewardsForAllVariants() =>
        [.. GetVariants().SelectMany(static side => side.GetAllDefinitionsForRewards())];

    public List<KRTCommunityEventResourceDefinition> GetRewardsUnlockedForTier(int tier) =>
        GetSelectedVariant() is { } side && tier >= 0 && tier < side.tierRewards.Count
            ? side.tierRewards[tier].GetAllDefinitionsForRewards()
            : [];

    public int GetNumberOfTiersCompleted() =>
        Tiers.TakeWhile(tier => tier.requirementCount <= serverData.cachedCommunityProgress).Count();

    public int GetMaximumNumberOfTiers() => Tiers.Count;

    /// <param name="useLastSeen">Uses the total that the player last viewed instead of the latest cached one.</param>
    public int GetInProgressTierIndex(bool useLastSeen)
    {
        int total = GetTotal(useLastSeen), index = Tiers.FindIndex(tier => tier.requirementCount > total);
        return index >= 0 ? index : Tiers.Count - 1;
    }

    /// <summary>Progress from the last completed tier to the next, from 0 to 1.</summary>
    public float GetProgressTowardsNextTierPercentageValue(bool useLastSeen)
    {
        int index = GetInProgressTierIndex(useLastSeen);
        if (index < 0)
            return 1;
        int previous = index > 0 ? Tiers[index - 1].requirementCount : 0, current = Tiers[index].requirementCount;
        if (current - previous < 1)
            return 1;
        float fraction = Math.Min(1, (GetTotal(useLastSeen) - previous) / (float)(current - previous));
        return fraction <= LEAST_PROGRESS && playerWins > 0 ? LEAST_PROGRESS : fraction;
    }

    public string GetProgressTowardsNextTierPercentageText(bool useLastSeen) =>
        FormatProgressPercentage(GetProgressTowardsNextTierPercentageValue(useLastSeen));

    public static string FormatProgressPercentage(float value) => value.ToString("P2", Localization.KRTLocalization.currentCulture);

    /// <summary>The player's wins as a fraction of today's helper threshold, from 0 to 1.</summary>
    public float GetHelperPercentage(bool getMaximum)
    {
        List<int> thresholds = eventDefinition.helperThresholdPerDay;
        if (thresholds.Count == 0)
            return 1;
        int day = Math.Max(0, (KRTDateTime.Today - GetStartDate()).Days), length = (GetEndDate() - GetStartDate()).Days;
        int index = Math.Clamp(Math.Min(day, length - 1), 0, thresholds.Count - 1);
        float value = Math.Clamp(playerWins / (float)thresholds[index], 0, 1);
        maxHelperPercentage = Math.Max(maxHelperPercentage, value);
        return getMaximum ? maxHelperPercentage : value;
    }

    /// <summary>The formatted N of "among the top N players", such as "10,000".</summary>
    public string GetHelperRankingTopPlayersNumberText(bool getMaximum)
    {
        int count = MOST_PLAYERS;
        if (helperRankingTierThresholds.Count > 0)
        {
            float helped = GetHelperPercentage(getMaximum);
            count = helperRankingTierThresholds.FindLast(tier => helped >= tier.item1)?.item2 ?? MOST_PLAYERS;
        }
        return count.ToString("N0", Localization.KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture);
    }

    public bool IsEligibleForCurrentVersion() => eventDefinition is { } definition && definition.minimumVersionCode <= currentVersionCode;

    public bool IsEligibleForCurrentBucket() => eventDefinition is { } definition && (
        definition.requiredBucket.Length == 0 || KRTABTestManager.instance is not KRTICommunityEventABTest test ||
        test.GetCommunityEventBucketName() == definition.requiredBucket);

    /// <summary>
    /// Unlocks the selected variant's rewards for the completed tiers or, after the end popup, all rewards of all variants.
    /// </summary>
    public void UnlockRewardsIfNeeded()
    {
        if (hasShownEventEndPopup)
        {
            GetAllRewardsForAllVariants().ForEach(static reward => reward.UnlockResource());
            return;
        }
        for (int tier = 0; tier < GetNumberOfTiersCompleted(); tier++)
            GetRewardsUnlockedForTier(tier).ForEach(static reward => reward.UnlockResource());
    }

    public void ForceAllRewardsUnlocked()
    {
        if (GetNumberOfTiersCompleted() < Tiers.Count)
            serverData.SetCommunityValue(Tiers[^1].requirementCount);
        UnlockRewardsIfNeeded();
    }

    private int GetTotal(bool lastSeen) => lastSeen ? serverData.GetLastViewedCommunityValue() : serverData.GetCommunityValue();
}
