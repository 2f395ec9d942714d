using System.Text.Json.Serialization;
using KRT.Common;
using KRT.Localization;

namespace KRT.SpecialEvents;

/// <summary>
/// One journey as it is authored: its way over a map, its stops and what the player brings home. Saved games name it by
/// <see cref="eventId"/>, so an id is never given to another journey.
/// </summary>
public sealed record KRTSpecialEventDefinition
{
    /// <summary>The plain name, for statistics.</summary>
    public string name { get; init; } = "";

    /// <summary>How deals of its own differ; null for ordinary ones.</summary>
    public KRTSpecialEventRuleBase? eventRule { get; init; }

    public string eventId { get; init; } = "";

    /// <summary>The shuffles of its own deals, in order.</summary>
    public IReadOnlyList<int> eventDealSeeds { get; init; } = [];

    /// <summary>The picture in the news of the next journey.</summary>
    public string newDealPopupIcon { get; init; } = "";

    public required LocString eventName { get; init; }

    /// <summary>{0} is the journey's name, here and in the texts below.</summary>
    public LocString eventResultsMapCompleteTitle { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_ARRIVED);

    public LocString buttonPopupCompleteTextBucketB { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_ARRIVED_BODY);

    public string mapDecorationsLocation { get; init; } = "";

    public string mapBadgeLocation { get; init; } = "";

    public Color mapBackgroundColor { get; init; }

    /// <summary>The way ahead.</summary>
    public Color mapPathColor { get; init; }

    /// <summary>The way behind, and what was reached.</summary>
    public Color mapPathColorFilled { get; init; }

    /// <summary>A drawing whose first path is the way: the map's picture, unless another one is named.</summary>
    public string mapSvgData
    {
        get => field ?? $"Images/Events/UI_Events_Decorations/{mapDecorationsLocation}.svg";
        init;
    }

    /// <summary>The width of that drawing.</summary>
    public int mapOriginalSize { get; init; } = 1600;

    /// <summary>Where the stops lie on the way, from 0 to 1. The first one is the start, the last one the goal.</summary>
    public IReadOnlyList<float> mapCheckpointsData { get; init; } = [];

    /// <summary>The key of the card back that waits at the goal; empty for none.</summary>
    public string souvenirReward { get; init; } = "";

    public LocString souvenirPopupText { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_SOUVENIR);

    /// <summary>The card back of <see cref="souvenirReward"/>, which the popups show.</summary>
    [JsonIgnore]
    public KRTCardBackDefinition? souvenirRewardImage =>
        FindSouvenirReward() is { } reward ? KRTGameLogic.instance?.playCustomizationOptions?.GetCardBackForId(reward.cardBackId) : null;

    public KRTCardBackReward? FindSouvenirReward() =>
        KRTGameManagerBase.instance?.visualCustomizationUnlockableRewards?.GetRewardDefinition<KRTCardBackReward>(souvenirReward);
}
