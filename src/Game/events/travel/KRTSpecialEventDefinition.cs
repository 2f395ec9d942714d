using System.Text.Json.Serialization;
using KRT.Common;
using KRT.Localization;

namespace KRT.SpecialEvents;

/// <summary>
/// The authored definition of a special event (a journey, to the player): its map path, checkpoints and souvenir. Saves refer to it by
/// <see cref="eventId"/>, so an id must never be reused.
/// </summary>
public sealed record KRTSpecialEventDefinition
{
    /// <summary>The untranslated name, for analytics.</summary>
    public string name { get; init; } = "";

    /// <summary>The rule for the event's own deals; null for ordinary deals.</summary>
    public KRTSpecialEventRuleBase? eventRule { get; init; }

    public string eventId { get; init; } = "";

    /// <summary>The seeds of the event's own deals, in order.</summary>
    public IReadOnlyList<int> eventDealSeeds { get; init; } = [];

    /// <summary>The icon in the next event popup.</summary>
    public string newDealPopupIcon { get; init; } = "";

    public required LocString eventName { get; init; }

    /// <summary>{0} is the event's name, here and in the texts below.</summary>
    public LocString eventResultsMapCompleteTitle { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_ARRIVED);

    public LocString buttonPopupCompleteTextBucketB { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_ARRIVED_BODY);

    public string mapDecorationsLocation { get; init; } = "";

    public string mapBadgeLocation { get; init; } = "";

    public Color mapBackgroundColor { get; init; }

    /// <summary>The color of the path still ahead.</summary>
    public Color mapPathColor { get; init; }

    /// <summary>The color of the traversed path and the checkpoints reached.</summary>
    public Color mapPathColorFilled { get; init; }

    /// <summary>The SVG file whose first path is the map path. Defaults to the map's decoration.</summary>
    public string mapSvgData
    {
        get => field ?? $"Images/Events/UI_Events_Decorations/{mapDecorationsLocation}.svg";
        init;
    }

    /// <summary>The width of the SVG in <see cref="mapSvgData"/>.</summary>
    public int mapOriginalSize { get; init; } = 1600;

    /// <summary>The positions of the checkpoints on the path, from 0 to 1. The first is the start, the last the destination.</summary>
    public IReadOnlyList<float> mapCheckpointsData { get; init; } = [];

    /// <summary>The reward key of the card back unlocked by completing the event; empty if there is no souvenir.</summary>
    public string souvenirReward { get; init; } = "";

    public LocString souvenirPopupText { get; init; } = new(LocKey.KRT.SPECIAL_EVENTS_SOUVENIR);

    /// <summary>The card back of <see cref="souvenirReward"/>, which the popups show.</summary>
    [JsonIgnore]
    public KRTCardBackDefinition? souvenirRewardImage =>
        FindSouvenirReward() is { } reward ? KRTGameLogic.instance.playCustomizationOptions?.GetCardBackForId(reward.cardBackId) : null;

    public KRTCardBackReward? FindSouvenirReward() =>
        KRTGameManagerBase.instance.visualCustomizationUnlockableRewards?.GetRewardDefinition<KRTCardBackReward>(souvenirReward);
}
