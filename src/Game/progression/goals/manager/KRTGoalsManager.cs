using KRT.Common;
using KRT.Core;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>
/// The manager of the three daily goals: it rolls them at midnight, evaluates them during play and awards achieved ones with the next win.
/// The previous day's goals are kept until the player has seen the new ones.
/// </summary>
public partial class KRTGoalsManager : KRTSingletonManagerBehaviour<KRTGoalsManager>
{
    public const int MAX_NUM_GOAL_SLOTS = 4, STANDARD_GOAL_SLOTS = 3, FOURTH_SLOT_INDEX = 3;

    private const float SECONDS_BETWEEN_TIME_SYNCS = 10;

    private KRTGoal?[] currentGoals = [], oldGoals = [];

    // The time left is counted down each frame and synchronized with the clock only occasionally.
    private float secondsSinceLastTimeSync = float.MaxValue, approxSecondsToRefreshTime = float.MaxValue;

    /// <summary>The experience for completing all three goals of a day.</summary>
    public int bonusExperience = 300;

    public KRTGoalLibrary goalLibrary = new();

    /// <summary>Whether there is a fourth goal slot.</summary>
    public bool fourthSlotEnabled;

    public KRTStarterGoalsController starterGoals { get; private set; } = null!;

    /// <summary>When the current goals expire.</summary>
    public DateTime nextGoalRefreshTime { get; private set; }

    public bool hasEverShownGoalsTutorial { get; private set; }

    /// <summary>Triggered after new goals were rolled.</summary>
    public KRTEvent onNewGoalsReady { get; set; } = new();

    /// <summary>Triggered when all stats of a goal are achieved.</summary>
    public KRTEvent<KRTGoal> onGoalWasAchieved { get; set; } = new();

    /// <summary>Check this before calling the manager: goals may not be unlocked yet.</summary>
    public static bool IsGoalsEnabled => instance is { } goals && goals.AreGoalsAvailable();

    public int numGoalSlots => fourthSlotEnabled ? MAX_NUM_GOAL_SLOTS : STANDARD_GOAL_SLOTS;

    /// <summary>Whether goals from an earlier day are kept because the player has not yet seen their final state.</summary>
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
        KRTNotificationManager.instance.RegisterNotificationProvider(this);
        reminders.VerifyNotificationsEligibility();
        MarkAllAwardedGoalsAsShown();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!AreGoalsAvailable())
            return;
        secondsSinceLastTimeSync += argTimeVals.deltaRealTime;
        approxSecondsToRefreshTime -= argTimeVals.deltaRealTime;
        if (approxSecondsToRefreshTime > 0 && secondsSinceLastTimeSync <= SECONDS_BETWEEN_TIME_SYNCS)
            return;
        // Also between midnights: the clock may have been set back.
        RefreshGoalsIfNeeded(force: false);
        approxSecondsToRefreshTime = (float)(nextGoalRefreshTime - KRTDateTime.Now).TotalSeconds;
        secondsSinceLastTimeSync = 0;
    }

    /// <summary>Called when the program resumes from a pause, possibly on another day.</summary>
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

    /// <summary>Discards the old goals once the player has seen their final state.</summary>
    public void ClearOldGoals()
    {
        foreach (KRTGoal? goal in oldGoals)
            goal?.Destroy();
        Array.Clear(oldGoals);
    }

    public void OnGoalsTutorialWasShown() => hasEverShownGoalsTutorial = true;

    public void ShowGoals() => KRTUIManager.instance.ShowGoalsUI();
}
