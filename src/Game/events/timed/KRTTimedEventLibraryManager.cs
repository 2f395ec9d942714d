/*
 * Routes game moments such as wins, prompts and results screens to the manager whose event is
 * active, and answers false or does nothing when there is none. Loading, saving, updates, ad
 * parameters and player data go to all managers instead. LoadMyData must run first, since it fills
 * the list that everything else walks. The active event is chosen again after the first update and
 * whenever ad parameters arrive, through UpdateActiveEventStatusIfNeeded.
 */
using System.Text;
using KRT.Ads;
using KRT.Common;
using KRT.Core;
using KRT.Localization;
using KRT.UI;

namespace KRT.TimedEvents;

/// <summary>
/// The entry point to all timed events. It holds one manager per kind of event, found below its own object, and keeps at most one event
/// active. Until it is loaded it has no managers and reports no active event.
/// </summary>
public sealed class KRTTimedEventLibraryManager : KRTSingletonManagerBehaviour<KRTTimedEventLibraryManager>
{
    private IReadOnlyList<KRTITimedEventManagerBase> eventManagers = [];

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        // The managers are collected here and not on first use, so a call made before loading
        // loops over an empty list.
        eventManagers = Object.AllBelow<KRTITimedEventManagerBase>();
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.LoadMyData(argReader);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.SaveMyData(argWriter);
    }

    public override void DoFirstUpdate()
    {
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.DoFirstUpdate();
        // Runs after the loop because the choice of an event relies on managers that have had
        // their first update.
        UpdateActiveEventStatusIfNeeded();
        KRTAdManager.instance?.RegisterOnAdParamsReadyCB(HandleAdParamsReady);
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.DoUpdate(argTimeVals);
    }

    public void HandleAdParamsReady()
    {
        // Every manager passes the parameters on before the active event is chosen again, so the
        // choice sees all events in their new state.
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.HandleAdParamsReady();
        UpdateActiveEventStatusIfNeeded();
    }

    /// <summary>Deactivates an event that is over, activates the next one, and shows or hides its toolbar button.</summary>
    public void UpdateActiveEventStatusIfNeeded()
    {
        // Deactivation comes first because AttemptToActivateEvent refuses while an event is
        // active; in the other order, a successor would have to wait for the next call.
        AttemptToDeactivateEvent();
        AttemptToActivateEvent();
        KRTUIManager? ui = KRTUIManager.instance;
        if (GetActiveManager() is { } manager && manager.ShouldShowToolbar() && manager.GetToolbarAsset() is { } toolbar)
            ui?.SetupTimedEventToolbar(toolbar);
        // Called even when no toolbar was set up, so that the button also follows the end of an
        // event.
        ui?.UpdateTimedEventToolbar(false);
    }

    /// <summary>
    /// If several managers report an active event, the first in list order wins.
    /// </summary>
    public KRTITimedEventManagerBase? GetActiveManager() =>
        eventManagers.FirstOrDefault(static manager => manager.GetActiveEvent() is not null);

    public KRTITimedEventData? GetActiveEvent() => GetActiveManager()?.GetActiveEvent();

    public bool HasActiveEvent() => GetActiveEvent() is not null;

    public T? GetManager<T>() where T : class, KRTITimedEventManagerBase => eventManagers.OfType<T>().FirstOrDefault();

    public bool AttemptToDeactivateEvent()
    {
        if (!HasActiveEvent())
            return false;
        bool ended = false;
        // The compound assignment does not short-circuit, so each manager is asked even after one
        // has ended its event.
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            ended |= manager.AttemptToDeactivateEvent();
        return ended;
    }

    public bool AttemptToActivateEvent()
    {
        if (HasActiveEvent())
            return false;
        // Stops at the first manager that begins an event, which keeps the others inactive and
        // makes list order the priority.
        foreach (KRTITimedEventManagerBase manager in eventManagers)
        {
            KRTITimedEventData? begun = manager.AttemptToActivateEvent();
            if (begun is not null)
                return true;
        }
        return false;
    }

    public bool ShouldShowToolbar() => GetActiveManager()?.ShouldShowToolbar() == true;

    public void HandleToolbarButtonClicked() => GetActiveManager()?.HandleToolbarButtonClicked();

    public void OnGameWon() => GetActiveManager()?.OnGameWon();

    public bool ShowStartupPrompts() => GetActiveManager()?.ShowStartupPrompts() == true;

    public bool ShowPromptForDeal() => GetActiveManager()?.ShowPromptForDeal() == true;

    public bool ShowAfterGamePrompts() => GetActiveManager()?.ShowAfterGamePrompts() == true;

    public bool WillOverrideUpcomingResultsScreenWindowInAudio() =>
        GetActiveManager()?.WillOverrideUpcomingResultsScreenWindowInAudio() == true;

    public void ConfigureResultsScreen(KRTGameWonResult result, KRTResultsController screen) =>
        GetActiveManager()?.ConfigureResultsScreen(result, screen);

    public void PopulatePlayerData(Dictionary<string, object?> data)
    {
        foreach (KRTITimedEventManagerBase manager in eventManagers)
            manager.PopulatePlayerData(data);
    }

    /// <summary>
    /// Replaces whatever the builder held. The cast drops the fraction, so 59.9 seconds are shown
    /// as 59.
    /// </summary>
    public static void SetTimeLeftText(string prefix, StringBuilder text, double approxSecondsLeft) =>
        KRTLocalization.AppendTimeLeft((int)approxSecondsLeft, text.Clear().Append(prefix));
}
