using KRT.Common;
using KRT.Core;
using KRT.Goals;
using KRT.UI;

namespace KRT.WeeklyEvents;

/// <summary>
/// An event from Sunday to Sunday: a run of deals, each with a task. How many there are depends on what the player did in the weeks
/// before. A task that is missed can be tried again, and is then exchanged for an easy one. To switch the feature on, add this
/// manager to the scene with its data, and call its first and per-frame update from the game manager's orders.
/// </summary>
public partial class KRTWeeklyEventsManager : KRTSingletonManagerBehaviour<KRTWeeklyEventsManager>
{
    private const float SECONDS_BETWEEN_TIME_SYNCS = 10;

    private float secondsSinceLastTimeSync = float.MaxValue;

    public KRTWeeklyEventsData weeklyEventsData = new();

    public KRTWeeklyEventsArchives archives { get; } = new();

    /// <summary>Counted down by itself; the clock is read only now and then.</summary>
    public float approxSecondsToRefreshTime { get; private set; } = float.MaxValue;

    /// <summary>Asked before anybody uses the manager.</summary>
    public static bool IsFeatureAvailable => instance is { } events && events.IsFeatureEnabled();

    private static KRTGameLogic? krtGameLogic => KRTGameManagerBase.instance?.gameLogicBase;

    public virtual bool IsFeatureEnabled() => true;

    public override void DoFirstUpdate()
    {
        tutorialDealObjectives = weeklyEventsData.GetTutorialDealObjectives() ?? [];
        allDealObjectives = weeklyEventsData.GetAllDealObjectives() ?? [];
        easyDealObjectives = weeklyEventsData.GetEasyDealObjectives() ?? [];
        UpdateLatestDateTimeEver();
        RefreshEventIfNeeded(false);
        if (krtGameLogic?.currDealBase is { type: KRTDealBase.Type.WeeklyEvent })
        {
            InitializeUIForCurrentDealObjective();
            EvaluateDealObjective();
        }
        KRTUIManager.instance?.CreateWeeklyEventsPlayfieldButton();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!IsFeatureAvailable)
            return;
        if (ShouldEvaluateDealObjective() && currentDealObjective?.backingGoal?.GetGoalStatOfType<KRTGoalStatTime>() is not null)
            EvaluateDealObjective();
        secondsSinceLastTimeSync += argTimeVals.deltaRealTime;
        approxSecondsToRefreshTime -= argTimeVals.deltaRealTime;
        // An unfinished week waits for the next start.
        if (approxSecondsToRefreshTime <= 0 && eventCompleted && KRTUIManager.instance?.IsViewDisplayed() != true &&
            krtGameLogic?.IsDoingWinningSequence() != true)
            RefreshEventIfNeeded(false);
        UpdateLatestDateTimeEver();
        if (secondsSinceLastTimeSync <= SECONDS_BETWEEN_TIME_SYNCS && approxSecondsToRefreshTime > 0)
            return;
        approxSecondsToRefreshTime = (float)(nextEventRefreshTime - latestDateTimeEver).TotalSeconds;
        secondsSinceLastTimeSync = 0;
    }

    // The per-frame update notices by itself that time has passed.
    public static void OnAppResume() { }

    /// <summary>Announces a new week, once.</summary>
    public bool AttemptToShowStartupPrompt()
    {
        if (!shouldShowNewEventPopupForCurrEvent)
            return false;
        KRTUIManager.instance.ShowWeeklyEventsNewEventPrompt();
        shouldShowNewEventPopupForCurrEvent = false;
        return true;
    }

    public virtual bool ShouldShowPlayfieldButton() => IsFeatureAvailable && !eventCompleted;
}
