using System.Globalization;
using KRT.Assets;
using KRT.Common;

namespace KRT.SpecialEvents;

/// <summary>
/// The state of one special event (a journey, to the player): its dates, the checkpoints reached and the popups shown. Its status is
/// recomputed only when <see cref="UpdateSpecialEventStatus"/> is called.
/// </summary>
public sealed partial class KRTSpecialEventData
{
    public enum KRTSpecialEventStatus { Inactive, Upcoming, Active }

    public const int EVENT_UPCOMING_DAY_COUNT = 1;

    private const string EVENT_DECORATION_IMAGE_RESOURCE_PATH_PREFIX = "Resources/Images/Events/UI_Events_Decorations",
        EVENT_BADGE_IMAGE_RESOURCE_PATH_PREFIX = "Resources/Images/Events/UI_Events_Badges";

    private int eventDealSeedIndex;
    private KRTAsset<Sprite>? mapDecorationAsset, mapDecorationBadge;

    public KRTSpecialEventData() { }

    public KRTSpecialEventData(KRTSpecialEventDefinition definition, KRTIStorageReader reader)
    {
        eventDefinition = definition;
        LoadEventData(reader);
    }

    public KRTSpecialEventDefinition? eventDefinition { get; private set; }

    /// <summary>The day at whose midnight the event starts, in whatever time zone the player is.</summary>
    public DateTime eventStartDate { get; private set => field = ToCalendarDay(value); }

    /// <summary>The day at whose midnight the event ends.</summary>
    public DateTime eventEndDate { get; private set => field = ToCalendarDay(value); }

    /// <summary>The number of checkpoints reached.</summary>
    public int eventProgress { get; private set; }

    /// <summary>Checkpoints earned by wins but not yet added to the progress. They are added when the results screen appears.</summary>
    public int owedProgress { get; private set; }

    public KRTSpecialEventStatus currentEventStatus { get; private set; }

    public bool hasStartDate => eventStartDate != default;

    private int Points => eventDefinition?.mapCheckpointsData.Count ?? 0;

    public void SetSpecialEventDefinition(KRTSpecialEventDefinition definition) => eventDefinition = definition;

    public void SetEventSchedule(DateTime startDate, int durationInDays) => SetEventSchedule(startDate, startDate.AddDays(durationInDays));

    public void SetEventSchedule(DateTime startDate, DateTime endDate)
    {
        eventStartDate = startDate;
        eventEndDate = endDate;
        UpdateSpecialEventStatus();
    }

    public void UpdateSpecialEventStatus()
    {
        DateTime today = KRTDateTime.Today;
        currentEventStatus =
            !hasStartDate || eventEndDate == default || IsEventCompleted() || today >= eventEndDate ? KRTSpecialEventStatus.Inactive
            : today >= eventStartDate ? KRTSpecialEventStatus.Active
            : today >= eventStartDate.AddDays(-EVENT_UPCOMING_DAY_COUNT) ? KRTSpecialEventStatus.Upcoming
            : KRTSpecialEventStatus.Inactive;
    }

    public int GetNumberOfCheckpoints(bool includeStartPoint = false) => includeStartPoint ? Points : Math.Max(0, Points - 1);

    public int GetEventProgressLeft() => GetNumberOfCheckpoints() - eventProgress;

    public bool IsEventCompleted() => GetEventProgressLeft() <= 0;

    public bool IsEventActive() => eventDefinition is not null && currentEventStatus == KRTSpecialEventStatus.Active && !IsEventCompleted();

    public bool IsEventComingSoon() => eventDefinition is not null && currentEventStatus == KRTSpecialEventStatus.Upcoming;

    /// <summary>The time until the event starts or, once it is active, until it ends.</summary>
    public KRTTimeSpan GetCountdownTimeSpan(DateTime now) => new(now, currentEventStatus switch
    {
        KRTSpecialEventStatus.Upcoming => eventStartDate,
        KRTSpecialEventStatus.Active => eventEndDate,
        _ => now,
    });

    public void OweProgress(int amount) => owedProgress += amount;

    /// <summary>Adds the owed progress even if the event has ended since, because the win was in time.</summary>
    public void PayOwedProgress()
    {
        int amount = owedProgress;
        owedProgress = 0;
        if (amount > 0)
            UpdateEventProgress(amount);
    }

    public void UpdateEventProgress(int amount)
    {
        eventProgress = Math.Min(Points - 1, eventProgress + amount);
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "SpecialEventProgress", "AmountProgressed", amount.ToString(CultureInfo.InvariantCulture),
            "TotalProgression", eventProgress.ToString(CultureInfo.InvariantCulture));
        if (!IsEventCompleted())
            return;
        KRTAnalyticsManager.Report("SpecialEventComplete");
        AttemptToUnlockSouvenirReward();
        KRTSpecialEventsManager.instance.ScheduleNextAvailableSpecialEvent();
    }

    /// <summary>The path positions of the next checkpoints, optionally preceded by the current one.</summary>
    public List<float> GetNextCheckpointNormalizedPoints(int count, bool includeCurrentPoint)
    {
        IReadOnlyList<float> points = eventDefinition?.mapCheckpointsData ?? [];
        var next = new List<float>(count + 1);
        for (int i = includeCurrentPoint ? eventProgress : eventProgress + 1; i <= eventProgress + count && i < points.Count; i++)
            next.Add(points[i]);
        return next;
    }

    public float GetCurrentCheckpointNormalizedPoint() => eventProgress < Points ? eventDefinition!.mapCheckpointsData[eventProgress] : 0;

    /// <summary>Returns -1 when all seeds have been used.</summary>
    public int GetNextDealSeed()
    {
        if (eventDefinition is not { } definition || eventDealSeedIndex >= definition.eventDealSeeds.Count)
            return -1;
        int seed = definition.eventDealSeeds[eventDealSeedIndex];
        eventDealSeedIndex++;
        return seed;
    }

    public bool AttemptToUnlockSouvenirReward() =>
        eventDefinition is { souvenirReward: { Length: > 0 } key } &&
        KRTGameManagerBase.instance.visualCustomizationUnlockableRewards?.AttemptToUnlockCardBackReward(key, showMessage: false) == true;

    public Color GetMapBackgroundColor() => eventDefinition?.mapBackgroundColor ?? default;

    public Color GetMapPathColor() => eventDefinition?.mapPathColor ?? default;

    public Color GetMapPathFilledColor() => eventDefinition?.mapPathColorFilled ?? default;

    // The sprites are never unloaded, because the map is shown after every win.

    public Sprite? GetMapDecorationTexture() => GetSprite(
        ref mapDecorationAsset, EVENT_DECORATION_IMAGE_RESOURCE_PATH_PREFIX, eventDefinition?.mapDecorationsLocation);

    public Sprite? GetMapBadgeTexture() =>
        GetSprite(ref mapDecorationBadge, EVENT_BADGE_IMAGE_RESOURCE_PATH_PREFIX, eventDefinition?.mapBadgeLocation);

    // Earlier versions saved a moment, which in another time zone is some hours before or after midnight.
    private static DateTime ToCalendarDay(DateTime moment) =>
        DateTime.SpecifyKind(moment.AddHours(12).Date, DateTimeKind.Unspecified);

    private static Sprite? GetSprite(ref KRTAsset<Sprite>? asset, string folder, string? name)
    {
        if (asset is not { isLoaded: true } && !string.IsNullOrEmpty(name))
            asset = KRTResourcesAssetLoader.LoadAsset<Sprite>($"{folder}/{name}");
        return asset?.asset;
    }
}
