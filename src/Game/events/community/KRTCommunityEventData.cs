using System.Globalization;
using KRT.Common;
using KRT.UI.TimedEvents.CommunityEvents;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// A community event as it runs on this device: the player's side and wins, and what he has seen of it. The total of all players
/// comes from the server; the player's own wins only say how much he helped.
/// </summary>
public sealed partial class KRTCommunityEventData : KRTTimedEventData<KRTCommunityEventDefinition>
{
    /// <summary>What this game can run; newer events ask for more.</summary>
    public const int currentVersionCode = 1;

    // Somebody who has won during the event never sees 0 %.
    private const float LEAST_PROGRESS = 0.001f;

    private const int MOST_PLAYERS = 500000;

    private float maxHelperPercentage;
    private List<KRTTuple<float, int>> helperRankingTierThresholds = [];

    /// <summary>Finished for this player, and ignored from then on.</summary>
    public bool hasCompletedEvent { get; set; }

    /// <summary>Empty until the player has chosen.</summary>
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
        if (!ShouldIgnoreEvent() && eventDefinition.AttemptToGetAdParamsUpdatedDefinition(updateVariants: false, useAdParams: true) is { } updated)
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
        GetSelectedVariant() is { } side && tier >= 0 && tier < side.tierRewards.Count ? side.tierRewards[tier].GetAllDefinitionsForRewards() : [];

    public int GetNumberOfTiersCompleted() =>
        Tiers.TakeWhile(tier => tier.requirementCount <= serverData.cachedCommunityProgress).Count();

    public int GetMaximumNumberOfTiers() => Tiers.Count;

    /// <param name="useLastSeen">Measures what the player last saw instead of what is known.</param>
    public int GetInProgressTierIndex(bool useLastSeen)
    {
        int total = GetTotal(useLastSeen), index = Tiers.FindIndex(tier => tier.requirementCount > total);
        return index >= 0 ? index : Tiers.Count - 1;
    }

    /// <summary>From 0 to 1, between the last total reached and the next.</summary>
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

    /// <summary>How much the player has helped, from 0 to 1.</summary>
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

    /// <summary>"10,000": the player is one of so many.</summary>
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

    /// <summary>Opens what the side has reached or, at the end, everything.</summary>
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
