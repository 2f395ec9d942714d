using KRT.Common;
using KRT.UI;

namespace KRT.Goals;

// Which goals a day has, and what the player gets for one that is skipped.
public partial class KRTGoalsManager
{
    private const int MAX_NUM_RECORDED_GOALS_SKIPPED = 3, DAILY_GOAL_REFRESH_HOUR = 0;

    // From so many skips of a day on, the place of a goal is filled with an easier one.
    private const int HARD_SKIPS_FOR_MEDIUM = 1, HARD_SKIPS_FOR_EASY = 4, MEDIUM_SKIPS_FOR_EASY = 3;

    /// <summary>The ids of the last goals skipped, the oldest being overwritten.</summary>
    private readonly int[] skippedGoals = new int[MAX_NUM_RECORDED_GOALS_SKIPPED];

    /// <summary>Of the current day, by place.</summary>
    private readonly int[] numGoalsSkipped = new int[MAX_NUM_GOAL_SLOTS];

    public bool hasEverSkippedGoal { get; private set; }

    public int numTotalGoalsSkipped => numGoalsSkipped.Sum();

    /// <summary>Begins a new day of goals if its time has come.</summary>
    public void RefreshGoalsIfNeeded(bool force)
    {
        if (!IsGoalsEnabled)
            return;
        DateTime next = GetNextRefreshDate();
        // A time beyond the next midnight means that the clock went back.
        if (!force && nextGoalRefreshTime <= next && KRTDateTime.Now < nextGoalRefreshTime)
            return;
        DismissGoalToasts();
        if (hasOldGoals)
            ClearOldGoals();
        currentGoals.CopyTo(oldGoals, 0);
        LogEvent(string.Format(
            System.Globalization.CultureInfo.InvariantCulture, KRTAnalyticsKeys.GOALS_RESET_WITH_X_COMPLETED, oldGoals.Count(static goal => goal is { isDone: true })));
        ResetGoalSkipTracking();
        // A place that is still to be filled holds its earlier goal, which therefore does not come again at once.
        for (int slot = 0; slot < currentGoals.Length; slot++)
            currentGoals[slot] = RollGoalForIndex(slot);
        ForEachGoal((goal, _) =>
        {
            BeginGoal(goal);
            LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_ASSIGNED, goal);
        });
        nextGoalRefreshTime = next;
        onNewGoalsReady.Trigger();
    }

    public virtual KRTGoal? RollGoalForIndex(int slot)
    {
        int gamesWon = KRTGameLogic.instance?.statisticsBase?.GetNumGamesEverWon() ?? 0;
        uint experience = KRTProgressionManager.IsInitialized ? KRTProgressionManager.instance.GetTotalPlayerExp() : 0;
        int[] excluded = GetExcludedGoalsList();
        if (slot == FOURTH_SLOT_INDEX)
        {
            KRTGoal? fourth = fourthSlotEnabled ? goalLibrary.RollFourthSlotGoal(gamesWon, experience, excluded) : null;
            fourth?.MarkGoalAsFourthSlot();
            return fourth;
        }
        var difficulty = (KRTGoal.GoalDifficulty)Math.Clamp(slot, (int)KRTGoal.GoalDifficulty.Easy, (int)KRTGoal.GoalDifficulty.Hard);
        if (starterGoals.HasMoreGoalsAvailableForDifficulty(difficulty) && starterGoals.GetNextGoal(difficulty) is { } starter)
            return starter;
        KRTGoal.GoalDifficulty eased = EaseDifficultyIfAppropriate(difficulty);
        // Rather a goal once more than none.
        KRTGoal? goal = goalLibrary.RollGoal(eased, gamesWon, experience, excluded) ?? goalLibrary.RollGoal(eased, gamesWon, experience, null);
        if (goal is not null)
            goal.isEased = eased != difficulty;
        return goal;
    }

    /// <summary>Exchanges a goal that is not to the player's taste.</summary>
    public void SkipGoalAtIndex(int slot)
    {
        hasEverSkippedGoal = true;
        if (slot < 0 || slot >= MAX_NUM_GOAL_SLOTS)
            KRTLogger.LogError("Index out of Range for HandleGoalWasSkipped(int).");
        else
            numGoalsSkipped[slot]++;
        if (GetActiveGoalAtIndex(slot) is not { } skipped || RollGoalForIndex(slot) is not { } replacement)
            return;
        skippedGoals[Math.Max(0, numTotalGoalsSkipped - 1) % MAX_NUM_RECORDED_GOALS_SKIPPED] = skipped.goalID;
        currentGoals[slot] = replacement;
        BeginGoal(replacement);
        if (ShouldGoalsProcessCurrentGameState())
            replacement.ProcessCurrentGameState(KRTGameLogic.instance!, notTriggeredByMove: true);
        LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_REPLACED, replacement, ("skipped_goal_id", InvariantText(skipped.goalID)));
        skipped.Destroy();
    }

    public void ResetGoalSkipTracking()
    {
        Array.Clear(numGoalsSkipped);
        Array.Clear(skippedGoals);
    }

    /// <summary>Begins anew with the first goals of a new player.</summary>
    public void ResetToStarterGoals()
    {
        starterGoals.ResetNextGoalIndexes();
        RefreshGoalsIfNeeded(force: true);
    }

    /// <summary>As if the player had never seen a goal.</summary>
    public void ResetToFTUE()
    {
        ClearOldGoals();
        ResetGoalSkipTracking();
        hasEverSkippedGoal = hasEverShownGoalsTutorial = false;
        Array.Clear(numGoalsWon);
        totalXPEarnedFromGoals = numTimesBonusEarned = 0;
        goalAnimationsEnabled = true;
        reminders.isOn = false;
        secondsSinceLastTimeSync = approxSecondsToRefreshTime = float.MaxValue;
        ResetToStarterGoals();
    }

    private static DateTime GetNextRefreshDate() => KRTDateTime.Now.Date.AddDays(1).AddHours(DAILY_GOAL_REFRESH_HOUR);

    private void BeginGoal(KRTGoal goal)
    {
        goal.currentGoalState = KRTGoal.GoalState.InProgress;
        goal.onGoalStateChanged += HandleGoalStateChanged;
    }

    private KRTGoal.GoalDifficulty EaseDifficultyIfAppropriate(KRTGoal.GoalDifficulty difficulty)
    {
        int skips = numGoalsSkipped[(int)difficulty];
        KRTGoal.GoalDifficulty eased = difficulty switch
        {
            KRTGoal.GoalDifficulty.Hard when skips >= HARD_SKIPS_FOR_EASY => KRTGoal.GoalDifficulty.Easy,
            KRTGoal.GoalDifficulty.Hard when skips >= HARD_SKIPS_FOR_MEDIUM => KRTGoal.GoalDifficulty.Medium,
            KRTGoal.GoalDifficulty.Medium when skips >= MEDIUM_SKIPS_FOR_EASY => KRTGoal.GoalDifficulty.Easy,
            _ => difficulty,
        };
        if (eased != difficulty)
            KRTAnalyticsManager.instance?.LogEvent(
                AnalyticsServices.TreasureData, KRTAnalyticsKeys.GOAL_EASED, KRTAnalyticsKeys.GOAL_EASED_TYPE, eased.ToString());
        return eased;
    }

    private int[] GetExcludedGoalsList() =>
        [.. skippedGoals.Where(static id => id != 0), .. currentGoals.OfType<KRTGoal>().Select(static goal => goal.goalID)];

    private static void DismissGoalToasts()
    {
        KRTUIManager.instance?.DismissToastsOfType(KRTToastManager.ToastType.NewGoals);
        KRTUIManager.instance?.DismissToastsOfType(KRTToastManager.ToastType.GoalProgress);
    }
}
