using KRT.Assets;
using KRT.Common;
using KRT.Localization;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// The manager of community events: it holds them all, keeps at most one active, counts the player's wins for it and shows its popups. Like
/// every timed event manager it is dormant until <see cref="KRTTimedEventLibraryManager"/> drives it.
/// </summary>
public sealed partial class KRTCommunityEventManager : KRTTimedEventManagerBase<KRTCommunityEventData>
{
    private const double HOURS_LEFT_TO_WARN = 24;

    private readonly KRTCommunityEventAnalytics analytics = new();
    private KRTCommunityEventServerManager? serverManager;

    public KRTCommunityEventDefinitionLibrary communityEventLibrary { get; set; } = new(static () => []);

    public KRTCommunityEventServerConfiguration communityEventServerConfig { get; set; } = new();

    public KRTCommunityEventAnalytics GetAnalytics() => analytics;

    public override void LoadMyData(KRTIStorageReader reader)
    {
        communityEventLibrary.LoadMyData(reader);
        DeactivateActiveEvent();
        eventList = new List<KRTCommunityEventData>(communityEventLibrary.eventDefinitions.Count);
        foreach (KRTCommunityEventDefinition definition in communityEventLibrary.eventDefinitions.Values)
        {
            KRTCommunityEventData data = BuildEventDataForDefinition(definition);
            reader.LoadMyDataWithPrefix(data, definition.GetSaveLoadPrefix());
            data.SetTimedEventStatus();
            if (data.ShouldIgnoreEvent())
                definition.ClearAdParamsCache();
            if (data.isActiveEvent && activeEvent is null)
                ActivateEvent(data);
        }
        serverManager = new KRTCommunityEventServerManager(communityEventServerConfig, () => activeEvent, () => eventList);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        communityEventLibrary.SaveMyData(writer);
        foreach (KRTCommunityEventData data in eventList)
            writer.SaveMyDataWithPrefix(data, data.eventDefinition.GetSaveLoadPrefix());
    }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) => serverManager?.DoUpdateCycleServerRequest();

    public KRTCommunityEventData BuildEventDataForDefinition(KRTCommunityEventDefinition definition)
    {
        var data = new KRTCommunityEventData();
        data.SetTimedEventDefinition(definition);
        eventList.Add(data);
        return data;
    }

    public override void HandleAdParamsReady()
    {
        foreach (KRTCommunityEventData data in eventList)
        {
            data.HandleAdParamsReady();
            communityEventLibrary.eventDefinitions[data.eventDefinition.eventId] = data.eventDefinition;
        }
        foreach (KRTCommunityEventDefinition added in communityEventLibrary.HandleAdParamsAndReturnNewEvents())
            BuildEventDataForDefinition(added).SetTimedEventStatus();
    }

    public override KRTITimedEventData? AttemptToActivateEvent()
    {
        if (activeEvent is null && eventList.Find(CanBegin) is { } next)
            ActivateEvent(next);
        return activeEvent;

        static bool CanBegin(KRTCommunityEventData data)
        {
            if (data.ShouldIgnoreEvent() || !data.IsEligibleForCurrentVersion() || !data.IsEligibleForCurrentBucket())
                return false;
            data.SetTimedEventStatus();
            return data.currentEventStatus is KRTTimedEventStatus.BeforePlayable or KRTTimedEventStatus.Playable;
        }
    }

    /// <summary>For a participant the event stays active until the end popup has been shown.</summary>
    public override bool AttemptToDeactivateEvent()
    {
        if (activeEvent is not { } active)
            return false;
        active.SetTimedEventStatus();
        bool isOver = active.currentEventStatus switch
        {
            KRTTimedEventStatus.NotStarted => true,
            KRTTimedEventStatus.AfterPlayable => !active.hasParticipatedInEvent,
            KRTTimedEventStatus.Elapsed => active.hasShownEventEndPopup || !active.hasParticipatedInEvent,
            _ => false,
        };
        if (!isOver)
            return false;
        active.hasCompletedEvent = true;
        active.eventDefinition.ClearAdParamsCache();
        DeactivateActiveEvent();
        return true;
    }

    public override void OnGameWon() => WinXGames(1);

    public void WinXGames(int count)
    {
        if (activeEvent is not { currentEventStatus: KRTTimedEventStatus.Playable } active)
            return;
        active.playerWins += count;
        serverManager?.PostStatsToCommunity(active, count, null);
    }

    public bool IsCurrentlyParticipatingInPlayableEvent() =>
        activeEvent is { currentEventStatus: KRTTimedEventStatus.Playable, hasParticipatedInEvent: true };

    public void OnVariantChosen(string id)
    {
        if (activeEvent is not { } active)
            return;
        active.hasParticipatedInEvent = true;
        active.variantSelected = id;
        active.MarkCompletedTiersAsShown();
    }

    public void MarkDidSeeEventEndPopupForEvent(KRTCommunityEventData data)
    {
        data.hasShownEventEndPopup = true;
        data.ForceAllRewardsUnlocked();
        if (data.currentEventStatus <= KRTTimedEventStatus.Playable)
            data.SetTimedEventStatus((int)KRTTimedEventStatus.AfterPlayable);
        KRTTimedEventLibraryManager.instance?.UpdateActiveEventStatusIfNeeded();
    }

    public override void PopulatePlayerData(Dictionary<string, object?> data) => analytics.PopulatePlayerData(this, data);

    public override bool ShouldShowToolbar()
    {
        activeEvent?.SetTimedEventStatus();
        return activeEvent is { currentEventStatus: > KRTTimedEventStatus.NotStarted };
    }

    public override KRTStringBackedSceneObjectAsset? GetToolbarAsset() => GetTemplateDefinitions()?.playfieldButtonBarPath;

    /// <summary>Each message is returned only once.</summary>
    public override string? GetToolbarMessageText()
    {
        if (activeEvent is not { } active)
            return null;
        if (!active.hasShownPlayfieldMessage_Intro)
        {
            active.hasShownPlayfieldMessage_Intro = true;
            return KRTLocalization.Get(LocKey.KRT.COMMUNITY_EVENTS_BUTTON_MESSAGE_FIRST);
        }
        bool isNew = active.TakeTierUnlockedMessage(out int last);
        int left = active.GetMaximumNumberOfTiers() - 1 - last;
        if (isNew && left > 0)
        {
            return KRTLocalization.Get(
                left == 1
                    ? LocKey.KRT.COMMUNITY_EVENTS_BUTTON_MESSAGE_UNLOCK_SINGULAR
                    : LocKey.KRT.COMMUNITY_EVENTS_BUTTON_MESSAGE_UNLOCK_PLURAL,
                active.GetSelectedVariantName());
        }
        if (active.hasShownPlayfieldMessage_Expiring)
            return null;
        if (left <= 0)
        {
            active.hasShownPlayfieldMessage_Expiring = true;
            return null;
        }
        if ((active.GetEndDate() - KRTDateTime.Now).TotalHours is not (> 0 and < HOURS_LEFT_TO_WARN))
            return null;
        active.hasShownPlayfieldMessage_Expiring = true;
        return KRTLocalization.Get(LocKey.KRT.COMMUNITY_EVENTS_BUTTON_MESSAGE_EXPIRES_SOON);
    }
}
