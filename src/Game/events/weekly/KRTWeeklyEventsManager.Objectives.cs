using System.Globalization;
using KRT.Ads;
using KRT.Common;
using KRT.Goals;
using KRT.UI;

namespace KRT.WeeklyEvents;

// The current and next deal objective, and what happens when one is failed.
public partial class KRTWeeklyEventsManager
{
    private const int REPLAYS_REQUIRED_FOR_EASING = 1;

    private List<KRTDealObjective> tutorialDealObjectives = [], allDealObjectives = [], easyDealObjectives = [];

    /// <summary>The objective being played or just completed.</summary>
    private KRTDealObjective? currentDealObjective;

    private KRTDealObjective? nextDealObjective;
    private int numReplaysOfCurrentObjective;

    private KRTGoal? currentGoal => currentDealObjective?.backingGoal;

    public int GetCurrentDealNumber()
    {
        if (currentDealObjective is { } objective)
            return objective.dealNumber;
        KRTLogger.LogError("Error: KRTWeeklyEventsManager returned an invalid deal number.");
        return -1;
    }

    /// <summary>An objective that was just won keeps its index until the next one is assigned.</summary>
    public int GetCurrDealObjectiveIndex() => HasCompletedCurrentEventDeal() ? dealsCompleted - 1 : dealsCompleted;

    public bool HasCompletedDealObjective() => currentGoal is { currentGoalState: KRTGoal.GoalState.Achieved };

    public bool HasCompletedCurrentEventDeal() => currentGoal is { currentGoalState: KRTGoal.GoalState.Awarded };

    public static bool ShouldEvaluateDealObjective() =>
        krtGameLogic is { IsGameInProgress: true, IsGameBeingReplayed: false, currDealBase.type: KRTDealBase.Type.WeeklyEvent };

    public virtual bool ShouldAutoCompleteForCurrDealObjective() =>
        !weeklyEventsData.objectiveGoalsWithoutAutoComplete.Exists(goal => goal.goalID == currentDealObjective?.goalId);

    public virtual int UpdateDealObjectiveStatValue(KRTGoal goal, int value) => value;

    /// <summary>Advances to the next objective, or resets the current one if it is not completed.</summary>
    public void AssignNextDealObjective()
    {
        if (currentDealObjective is null || HasCompletedCurrentEventDeal())
        {
            currentDealObjective = nextDealObjective ?? GetBoundObjective(dealsCompleted);
            nextDealObjective = null;
            numReplaysOfCurrentObjective = 0;
        }
        else
        {
            currentGoal?.ResetGoalStats();
        }
        if (currentGoal is { } goal)
            goal.currentGoalState = KRTGoal.GoalState.InProgress;
        if (nextDealObjective is null && dealsCompleted < dealsInCurrentEvent - 1)
            nextDealObjective = GetBoundObjective(dealsCompleted + 1);
        InitializeUIForCurrentDealObjective();
    }

    /// <summary>The first weekly deal ever sets the tutorial to end with that week.</summary>
    public void OnWeeklyEventGameDelt()
    {
        shouldShowNewEventPopupForCurrEvent = false;
        if (tutorialEndDate == DateTime.MinValue)
            tutorialEndDate = GetNextRefreshDate();
    }

    /// <summary>
    /// Evaluates the objective against the game state. A failed objective loses the game; an unreachable one shows the soft fail popup.
    /// </summary>
    public void EvaluateDealObjective()
    {
        if (!ShouldEvaluateDealObjective() || currentGoal is not { } goal)
            return;
        goal.ProcessCurrentGameState(krtGameLogic, notTriggeredByMove: true);
        KRTUIManager.instance.inGameHeader?.SetObjectiveStatText(GetDealObjectiveStatProgressText());
        if (goal.AreAnyStatsFailed())
            krtGameLogic.LoseGame();
        else if (!goal.CanBeAchievedThisDeal(krtGameLogic))
            KRTUIManager.instance.ShowWeeklyEventSoftFailPopup();
    }

    public void OnDealComplete()
    {
        dealsCompleted = Math.Clamp(dealsCompleted + 1, 0, dealsInCurrentEvent);
        if (currentGoal is { } goal)
            goal.currentGoalState = KRTGoal.GoalState.Awarded;
        UpdateCurrWeekData();
        KRTUIManager.instance.weeklyEventsPlayfieldButton.Live()?.SetButtonVisible(ShouldShowPlayfieldButton());
    }

    public void OnEventDealReset()
    {
        currentGoal?.ResetGoalStats();
        InitializeUIForCurrentDealObjective();
    }

    public void OnDealObjectiveFailed()
    {
        OnEventDealReset();
        krtGameLogic.LoseGame();
    }

    public bool WillNextDealEase() => numReplaysOfCurrentObjective >= REPLAYS_REQUIRED_FOR_EASING;

    /// <summary>The first retry replays the same deal; the next replaces the objective with an easy one.</summary>
    public void ReplayOrEaseDealObjective()
    {
        if (!WillNextDealEase())
        {
            krtGameLogic.DealReplay();
            numReplaysOfCurrentObjective++;
            return;
        }
        currentDealObjective = GetEasyDealObjective();
        currentDealObjective?.RetrieveBackingGoal(true);
        krtGameLogic.DealWeeklyEventGame();
        numReplaysOfCurrentObjective = 0;
    }

    /// <summary>Clears the current deal from the playfield.</summary>
    public static void ClearCurrDeal()
    {
        krtGameLogic.hintManagerBase?.ClearHints();
        krtGameLogic.logicStateBase.ResetToBeginning();
        KRTTouchInputManager.instance.CancelTouchingCardGroup();
        krtGameLogic.playfieldBase?.ClearAllStacks();
        krtGameLogic.StopAutoComplete();
        KRTUIManager.instance.SetUIForAfterGame();
    }

    private KRTDealObjective? GetBoundObjective(int index)
    {
        KRTDealObjective? objective = GetDealObjective(index);
        objective?.RetrieveBackingGoal(true);
        return objective;
    }

    // Each week of each year has its own block of objectives in the full list.
    private KRTDealObjective? GetDealObjective(int index)
    {
        const int perWeek = KRTWeeklyEventsData.NUM_OBJECTIVES_PER_WEEK;
        List<KRTDealObjective> list = isTutorialActive ? tutorialDealObjectives : allDealObjectives;
        int offset = isTutorialActive || list.Count == 0 ? 0 : Math.Abs(
            (sessionStartDate.Year - dateFeatureIntroduced.Year) * NUM_WEEKS_IN_YEAR * perWeek +
            GetCurrentWeekIndex() * perWeek) % list.Count;
        if (index + offset >= 0 && index + offset < list.Count)
            return CopyOf(list[index + offset]);
        KRTLogger.LogError(
            $"GetDealObjective() produced an invalid {(isTutorialActive ? "tutorial " : "")}deal objective index: {index + offset}");
        return null;
    }

    private KRTDealObjective? GetEasyDealObjective()
    {
        HashSet<int?> taken = [.. Enumerable.Range(0, dealsInCurrentEvent).Select(i => GetDealObjective(i)?.dealNumber)];
        KRTDealObjective[] free = [.. easyDealObjectives.Select(CopyOf).Where(objective => !taken.Contains(objective.dealNumber))];
        return free.Length == 0 ? null : free[Engine.Random.Next(free.Length)];
    }

    private static KRTDealObjective CopyOf(KRTDealObjective authored)
    {
        var objective = new KRTDealObjective(authored);
        ReplaceDealNumberIfNeeded(objective);
        return objective;
    }

    // A deal that proves bad can be replaced through an ad param.
    private static void ReplaceDealNumberIfNeeded(KRTDealObjective objective)
    {
        int replacement = KRTAdManager.instance.GetAdParamInt(
            "replaceObjectiveDealNumber_" + objective.dealNumber.ToString(CultureInfo.InvariantCulture), -1);
        if (replacement >= 0)
            objective.dealNumber = replacement;
    }
}
