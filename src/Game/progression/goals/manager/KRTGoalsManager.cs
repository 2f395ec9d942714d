using KRT.Common;
using KRT.Core;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>
/// Three goals a day: drawn at midnight, fed with what happens at the table, rewarded with the next won game. Yesterday's are kept
/// until the player has seen the new ones.
/// </summary>
public partial class KRTGoalsManager : KRTSingletonManagerBehaviour<KRTGoalsManager>
{
    public const int MAX_NUM_GOAL_SLOTS = 4, STANDARD_GOAL_SLOTS = 3, FOURTH_SLOT_INDEX = 3;

    private const float SECONDS_BETWEEN_TIME_SYNCS = 10;

    private KRTGoal?[] currentGoals = [], oldGoals = [];

    // The clock is read only now and then; in between the time left is counted down.
    private float secondsSinceLastTimeSync = float.MaxValue, approxSecondsToRefreshTime = float.MaxValue;

    /// <summary>For reaching all three goals of a day.</summary>
    public int bonusExperience = 300;

    public KRTGoalLibrary goalLibrary = new();

    /// <summary>There is a place for a fourth goal.</summary>
    public bool fourthSlotEnabled;

    public KRTStarterGoalsController starterGoals { get; private set; } = null!;

    /// <summary>When the goals of the day end.</summary>
    public DateTime nextGoalRefreshTime { get; private set; }

    public bool hasEverShownGoalsTutorial { get; private set; }

    /// <summary>New goals have come.</summary>
    public KRTEvent onNewGoalsReady { get; set; } = new();

    /// <summary>All conditions of a goal are met.</summary>
    public KRTEvent<KRTGoal> onGoalWasAchieved { get; set; } = new();

    /// <summary>Asked before anything is told to the manager: there may be no goals yet.</summary>
    public static bool IsGoalsEnabled => instance is { } goals && goals.AreGoalsAvailable();

    public int numGoalSlots => fourthSlotEnabled ? MAX_NUM_GOAL_SLOTS : STANDARD_GOAL_SLOTS;

    /// <summary>Goals of an earlier day wait for the player to see their end.</summary>
    public virtual bool hasOldGoals => Array.Exists(oldGoals, static goal => goal is not null);

    public virtual bool AreGoalsAvailable() => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        currentGoals = new KRTGoal?[numGoalSlots];
        oldGoals = new KRTGoal?[numGoalSlots];
        starterGoals = new KRTStarterGoalsController(goalLibrary.starterGoals);
        onNewGoalsReady += AttemptShowNewGoalsToast;
        onGoalWasAchieved += ShowGoalsProgressToast;
        if (goalsProgressToastText.Length == 0)
            goalsProgressToastText = KRTLocalization.Get(LocKey.KRT.GOALS_PROGRESS_TOAST);
    }

    public override void DoFirstUpdate()
    {
        if (IsGoalsEnabled)
        {
            RefreshGoalsIfNeeded(force: false);
            EvaluateGoals();
        }
        KRTNotificationManager.instance?.RegisterNotificationProvider(this);
        reminders.VerifyNotificationsEligibility();
        MarkAllAwardedGoalsAsShown();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!AreGoalsAvailable())
            return;
        secondsSinceLastTimeSync += argTimeVals.deltaRealTime;
        approxSecondsToRefreshTime -= argTimeVals.deltaRealTime;
        bool isOver = approxSecondsToRefreshTime <= 0;
        if (isOver)
            RefreshGoalsIfNeeded(force: false);
        if (!isOver && secondsSinceLastTimeSync <= SECONDS_BETWEEN_TIME_SYNCS)
            return;
        approxSecondsToRefreshTime = (float)(nextGoalRefreshTime - KRTDateTime.Now).TotalSeconds;
        secondsSinceLastTimeSync = 0;
    }

    /// <summary>The program is back from a pause, perhaps on another day.</summary>
    public void OnAppResume()
    {
        RefreshGoalsIfNeeded(force: false);
        reminders.VerifyNotificationsEligibility();
    }

    public KRTGoal? GetActiveGoalAtIndex(int slot) => slot >= 0 && slot < currentGoals.Length ? currentGoals[slot] : null;

    public KRTGoal? GetOldGoalAtIndex(int slot) => slot >= 0 && slot < oldGoals.Length ? oldGoals[slot] : null;

    public List<KRTGoal> GetActiveGoals() => [.. currentGoals.OfType<KRTGoal>()];

    public void ForEachGoal(Action<KRTGoal, int> action)
    {
        for (int i = 0; i < currentGoals.Length; i++)
        {
            if (currentGoals[i] is { } goal)
                action(goal, i);
        }
    }

    public bool IsAnyCurrentGoalAwarded() =>
        Array.Exists(currentGoals, static goal => goal is { currentGoalState: KRTGoal.GoalState.Awarded });

    public bool IsAnyOldGoalAwarded() => Array.Exists(oldGoals, static goal => goal is { currentGoalState: KRTGoal.GoalState.Awarded });

    public bool IsAnyGoalAwarded() => IsAnyCurrentGoalAwarded() || IsAnyOldGoalAwarded();

    public bool ShouldShowFourthSlotGoal() => fourthSlotEnabled;

    /// <summary>The player has seen how the earlier goals ended.</summary>
    public void ClearOldGoals()
    {
        foreach (KRTGoal? goal in oldGoals)
            goal?.Destroy();
        Array.Clear(oldGoals);
    }

    public void OnGoalsTutorialWasShown() => hasEverShownGoalsTutorial = true;

    public void ShowGoals() => KRTUIManager.instance.ShowGoalsUI();
}
