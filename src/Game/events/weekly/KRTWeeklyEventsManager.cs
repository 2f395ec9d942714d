using KRT.Common;
using KRT.Core;
using KRT.Goals;
using KRT.UI;

namespace KRT.WeeklyEvents;

/// <summary>
/// The manager of weekly events, which run from Sunday to Sunday: a series of deals, each with an objective. Their number depends on the
/// player's pace in earlier weeks. A failed objective can be retried, and is then replaced by an easy one. The feature is dormant. To
/// enable it, add this manager to the scene with its data, and call its first and per-frame update from the game manager's orders.
/// </summary>
public partial class KRTWeeklyEventsManager : KRTSingletonManagerBehaviour<KRTWeeklyEventsManager>
{
    private const float SECONDS_BETWEEN_TIME_SYNCS = 10;

    private float secondsSinceLastTimeSync = float.MaxValue;

    public KRTWeeklyEventsData weeklyEventsData = new();

    public KRTWeeklyEventsArchives archives { get; } = new();

    /// <summary>Counted down by the frame time and synchronized with the clock only occasionally.</summary>
    public float approxSecondsToRefreshTime { get; private set; } = float.MaxValue;

    /// <summary>Check this before using the manager.</summary>
    public static bool IsFeatureAvailable => instance is { } events && events.IsFeatureEnabled();

    private static KRTGameLogic krtGameLogic => KRTGameLogic.instance;

    public virtual bool IsFeatureEnabled() => true;

    public override void DoFirstUpdate()
    {
        tutorialDealObjectives = weeklyEventsData.GetTutorialDealObjectives() ?? [];
        allDealObjectives = weeklyEventsData.GetAllDealObjectives() ?? [];
        easyDealObjectives = weeklyEventsData.GetEasyDealObjectives() ?? [];
        UpdateLatestDateTimeEver();
        RefreshEventIfNeeded(false);
        if (krtGameLogic.currDealBase is { type: KRTDealBase.Type.WeeklyEvent })
        {
            InitializeUIForCurrentDealObjective();
            EvaluateDealObjective();
        }
        KRTUIManager.instance.CreateWeeklyEventsPlayfieldButton();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!IsFeatureAvailable)
            return;
        if (ShouldEvaluateDealObjective() && currentDealObjective?.backingGoal?.GetGoalStatOfType<KRTGoalStatTime>() is not null)
            EvaluateDealObjective();
        secondsSinceLastTimeSync += argTimeVals.deltaRealTime;
        approxSecondsToRefreshTime -= argTimeVals.deltaRealTime;
        // An unfinished event is not refreshed until the next launch.
        if (approxSecondsToRefreshTime <= 0 && eventCompleted && !KRTUIManager.instance.IsViewDisplayed() &&
            !krtGameLogic.IsDoingWinningSequence())
            RefreshEventIfNeeded(false);
        UpdateLatestDateTimeEver();
        if (secondsSinceLastTimeSync <= SECONDS_BETWEEN_TIME_SYNCS && approxSecondsToRefreshTime > 0)
            return;
        approxSecondsToRefreshTime = (float)(nextEventRefreshTime - latestDateTimeEver).TotalSeconds;
        secondsSinceLastTimeSync = 0;
    }

    // Nothing to do: the per-frame update resynchronizes with the clock.
    public static void OnAppResume() { }

    /// <summary>Shows the new event prompt, once per weekly event.</summary>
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
