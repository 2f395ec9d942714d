/*
 * Fills the goal slots for a new day and swaps a single goal when the player skips it.
 * RefreshGoalsIfNeeded moves the current goals to oldGoals, clears the skip records and fills the
 * slots through RollGoalForIndex; SkipGoalAtIndex uses the same roll for one slot. Both hand new
 * goals to BeginGoal, which puts them in progress and listens to their state. The skip counts
 * lower the difficulty of a roll, and the recently skipped ids and current goals are excluded from
 * it, so the counts must be up to date before rolling.
 */
using System.Text;
using KRT.Common;
using KRT.UI;

namespace KRT.Goals;

// Rolling each day's goals, and replacing a skipped goal.
public partial class KRTGoalsManager
{
    private static readonly CompositeFormat s_resetEvent = CompositeFormat.Parse(KRTAnalyticsKeys.GOALS_RESET_WITH_X_COMPLETED);

    /// <summary>
    /// The first number is also the number of skip entries that are saved. LoadMyData takes the
    /// hour off the saved refresh time, so a refresh hour other than 0 needs a change there too.
    /// </summary>
    private const int MAX_NUM_RECORDED_GOALS_SKIPPED = 3, DAILY_GOAL_REFRESH_HOUR = 0;

    // After this many skips in a day, a slot is filled with an easier goal.
    private const int HARD_SKIPS_FOR_MEDIUM = 1, HARD_SKIPS_FOR_EASY = 4, MEDIUM_SKIPS_FOR_EASY = 3;

    /// <summary>A ring buffer of the ids of the most recently skipped goals.</summary>
    private readonly int[] skippedGoals = new int[MAX_NUM_RECORDED_GOALS_SKIPPED];

    /// <summary>Today's skips per slot.</summary>
    private readonly int[] numGoalsSkipped = new int[MAX_NUM_GOAL_SLOTS];

    public bool hasEverSkippedGoal { get; private set; }

    public int numTotalGoalsSkipped => numGoalsSkipped.Sum();

    /// <summary>Rolls new goals if the refresh time has passed.</summary>
    public void RefreshGoalsIfNeeded(bool force)
    {
        if (!IsGoalsEnabled)
            return;
        DateTime next = GetNextRefreshDate();
        // A refresh time beyond the next midnight means that the clock was set back.
        if (!force && nextGoalRefreshTime <= next && KRTDateTime.Now < nextGoalRefreshTime)
            return;
        DismissGoalToasts();
        if (hasOldGoals)
            ClearOldGoals();
        // Copies references, so both arrays briefly share the goals. ClearOldGoals has to run
        // before this, or it would destroy the goals that are being kept.
        currentGoals.CopyTo(oldGoals, 0);
        LogEvent(string.Format(
            System.Globalization.CultureInfo.InvariantCulture, s_resetEvent, oldGoals.Count(static goal => goal is { isDone: true })));
        // Comes before the rolls, so that yesterday's skips do not ease today's goals.
        ResetGoalSkipTracking();
        // A slot keeps its previous goal until it is rolled, which excludes that goal from being repeated.
        for (int slot = 0; slot < currentGoals.Length; slot++)
            currentGoals[slot] = RollGoalForIndex(slot);
        ForEachGoal((goal, _) =>
        {
            BeginGoal(goal);
            LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_ASSIGNED, goal);
        });
        // Without this the next time check would find the refresh time still passed and roll
        // again.
        nextGoalRefreshTime = next;
        onNewGoalsReady.Trigger();
    }

    public virtual KRTGoal? RollGoalForIndex(int slot)
    {
        int gamesWon = KRTGameLogic.instance.statisticsBase.GetNumGamesEverWon();
        uint experience = KRTProgressionManager.IsInitialized ? KRTProgressionManager.instance.GetTotalPlayerExp() : 0;
        int[] excluded = GetExcludedGoalsList();
        if (slot == FOURTH_SLOT_INDEX)
        {
            KRTGoal? fourth = fourthSlotEnabled ? goalLibrary.RollFourthSlotGoal(gamesWon, experience, excluded) : null;
            fourth?.MarkGoalAsFourthSlot();
            return fourth;
        }
        // Slots 0, 1 and 2 stand for the easy, medium and hard goal; the clamp keeps other indexes
        // within that range.
        var difficulty = (KRTGoal.GoalDifficulty)Math.Clamp(slot, (int)KRTGoal.GoalDifficulty.Easy, (int)KRTGoal.GoalDifficulty.Hard);
        // Starter goals come first and are neither eased nor checked against the excluded ids.
        // Once a difficulty has none left, its slot is filled from the library.
        if (starterGoals.HasMoreGoalsAvailableForDifficulty(difficulty) && starterGoals.GetNextGoal(difficulty) is { } starter)
            return starter;
        KRTGoal.GoalDifficulty eased = EaseDifficultyIfAppropriate(difficulty);
        // If every eligible goal is excluded, a repeated goal is better than an empty slot.
        KRTGoal? goal = goalLibrary.RollGoal(eased, gamesWon, experience, excluded)
            ?? goalLibrary.RollGoal(eased, gamesWon, experience, excludedGoals: null);
        if (goal is not null)
            goal.isEased = eased != difficulty;
        return goal;
    }

    /// <summary>Replaces the goal in a slot with a newly rolled one.</summary>
    public void SkipGoalAtIndex(int slot)
    {
        hasEverSkippedGoal = true;
        if (slot < 0 || slot >= MAX_NUM_GOAL_SLOTS)
            KRTLogger.LogError("Index out of Range for HandleGoalWasSkipped(int).");
        else
            numGoalsSkipped[slot]++;
        // The skip is counted before the roll, so it already affects the replacement: the first
        // skip of the hard slot gives a medium goal, the fourth an easy one. The skipped goal is
        // still in its slot and is therefore excluded. If nothing can be rolled it stays there,
        // but the skip remains counted.
        if (GetActiveGoalAtIndex(slot) is not { } skipped || RollGoalForIndex(slot) is not { } replacement)
            return;
        // The total over all slots picks the entry: skips 1, 2 and 3 fill entries 0, 1 and 2, and
        // skip 4 overwrites entry 0, the oldest.
        skippedGoals[Math.Max(0, numTotalGoalsSkipped - 1) % MAX_NUM_RECORDED_GOALS_SKIPPED] = skipped.goalID;
        currentGoals[slot] = replacement;
        BeginGoal(replacement);
        // The running game may already satisfy the new goal, so it is checked now and not only at
        // the next move. BeginGoal has run by then, so an immediate achievement is reported.
        if (ShouldGoalsProcessCurrentGameState())
            replacement.ProcessCurrentGameState(KRTGameLogic.instance, notTriggeredByMove: true);
        LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_REPLACED, replacement, ("skipped_goal_id", InvariantText(skipped.goalID)));
        // Comes last because the id of the skipped goal is still read above.
        skipped.Destroy();
    }

    public void ResetGoalSkipTracking()
    {
        Array.Clear(numGoalsSkipped);
        Array.Clear(skippedGoals);
    }

    /// <summary>Starts again with the starter goals.</summary>
    public void ResetToStarterGoals()
    {
        starterGoals.ResetNextGoalIndexes();
        RefreshGoalsIfNeeded(force: true);
    }

    /// <summary>Resets the goals to the first-time user experience.</summary>
    public void ResetToFTUE()
    {
        ClearOldGoals();
        ResetGoalSkipTracking();
        hasEverSkippedGoal = hasEverShownGoalsTutorial = false;
        Array.Clear(numGoalsWon);
        totalXPEarnedFromGoals = numTimesBonusEarned = 0;
        goalAnimationsEnabled = true;
        reminders.isOn = false;
        // The large elapsed time makes the next DoUpdate synchronize with the clock, whatever the
        // time left says.
        secondsSinceLastTimeSync = approxSecondsToRefreshTime = float.MaxValue;
        ResetToStarterGoals();
    }

    /// <summary>
    /// Gives the coming midnight: at 17:20 on a Monday it is Tuesday 00:00, and at exactly 00:00 on
    /// Tuesday it is already Wednesday 00:00.
    /// </summary>
    private static DateTime GetNextRefreshDate() => KRTDateTime.Now.Date.AddDays(1).AddHours(DAILY_GOAL_REFRESH_HOUR);

    /// <summary>
    /// For newly rolled goals only, since it resets the state. A goal loaded from a save gets just
    /// the handler, in LoadCurrentGoals.
    /// </summary>
    private void BeginGoal(KRTGoal goal)
    {
        goal.currentGoalState = KRTGoal.GoalState.InProgress;
        goal.onGoalStateChanged += HandleGoalStateChanged;
    }

    private KRTGoal.GoalDifficulty EaseDifficultyIfAppropriate(KRTGoal.GoalDifficulty difficulty)
    {
        int skips = numGoalsSkipped[(int)difficulty];
        // The stricter hard case must stand first, because four skips also satisfy the limit for
        // medium. Two skips of a medium goal change nothing, the third makes it easy.
        KRTGoal.GoalDifficulty eased = difficulty switch
        {
            KRTGoal.GoalDifficulty.Hard when skips >= HARD_SKIPS_FOR_EASY => KRTGoal.GoalDifficulty.Easy,
            KRTGoal.GoalDifficulty.Hard when skips >= HARD_SKIPS_FOR_MEDIUM => KRTGoal.GoalDifficulty.Medium,
            KRTGoal.GoalDifficulty.Medium when skips >= MEDIUM_SKIPS_FOR_EASY => KRTGoal.GoalDifficulty.Easy,
            _ => difficulty,
        };
        if (eased != difficulty)
            KRTAnalyticsManager.instance.LogEvent(
                AnalyticsServices.TreasureData, KRTAnalyticsKeys.GOAL_EASED, KRTAnalyticsKeys.GOAL_EASED_TYPE, eased.ToString());
        return eased;
    }

    /// <summary>
    /// An id of 0 marks an unused entry of the ring buffer.
    /// </summary>
    private int[] GetExcludedGoalsList() =>
        [.. skippedGoals.Where(static id => id != 0), .. currentGoals.OfType<KRTGoal>().Select(static goal => goal.goalID)];

    private static void DismissGoalToasts()
    {
        KRTUIManager.instance.DismissToastsOfType(KRTToastManager.ToastType.NewGoals);
        KRTUIManager.instance.DismissToastsOfType(KRTToastManager.ToastType.GoalProgress);
    }
}
