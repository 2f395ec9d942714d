/*
 * Holds the event list and the active event for one kind of timed event, and gives the optional
 * hooks defaults that do nothing or report that no view was shown. Subclasses decide when an event
 * begins or ends in the two abstract attempt methods, and use ActivateEvent and
 * DeactivateActiveEvent to keep the reference and the event's own flag in step.
 */
using KRT.Assets;
using KRT.Common;
using KRT.UI;

namespace KRT.TimedEvents;

/// <summary>The base class of the manager for one kind of timed event. It holds a list of events, of which at most one is active.</summary>
public abstract class KRTTimedEventManagerBase<T> : Component, KRTITimedEventManagerBase where T : class, KRTITimedEventData
{
    public T? activeEvent { get; private set; }

    public List<T> eventList { get; protected set; } = [];

    public virtual KRTITimedEventData? GetActiveEvent() => activeEvent;

    public virtual bool HasActiveEvent() => activeEvent is not null;

    public abstract void LoadMyData(KRTIStorageReader reader);

    public abstract void SaveMyData(KRTIStorageWriter writer);

    public abstract void DoFirstUpdate();

    public abstract void DoUpdate(KRTTimeVals argTimeVals);

    public abstract KRTITimedEventData? AttemptToActivateEvent();

    public abstract bool AttemptToDeactivateEvent();

    public virtual void HandleAdParamsReady()
    {
        // Goes to all listed events, not just the active one, because an inactive event may become
        // the next choice.
        foreach (T data in eventList)
            data.HandleAdParamsReady();
    }

    /// <summary>
    /// The flag of a previously active event is not cleared here, so call DeactivateActiveEvent
    /// before switching.
    /// </summary>
    public virtual void ActivateEvent(T data)
    {
        activeEvent = data;
        data.SetIsActive(true);
    }

    /// <summary>
    /// Does nothing when no event is active, so it can be called repeatedly.
    /// </summary>
    public virtual void DeactivateActiveEvent()
    {
        activeEvent?.SetIsActive(false);
        activeEvent = null;
    }

    public virtual void OnGameWon() { }

    public virtual bool ShowStartupPrompts() => false;

    public virtual bool ShowPromptForDeal() => false;

    public virtual bool ShowAfterGamePrompts() => false;

    public virtual bool HandleToolbarButtonClicked() => false;

    public virtual void PopulatePlayerData(Dictionary<string, object?> data) { }

    public virtual bool WillOverrideUpcomingResultsScreenWindowInAudio() => false;

    public virtual void ConfigureResultsScreen(KRTGameWonResult result, KRTResultsController screen) { }

    public virtual bool ShouldShowToolbar() => HasActiveEvent();

    public abstract string? GetToolbarMessageText();

    public abstract KRTStringBackedSceneObjectAsset? GetToolbarAsset();
}
