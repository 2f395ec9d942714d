using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.Timer;
using KRT.UI;

namespace KRT.Goals;

// The toasts for new goals and for an achieved goal.
public partial class KRTGoalsManager
{
    private const float TOAST_DURATION = 4, NEW_GOALS_TOAST_DELAY = 0.1f, NEW_GOALS_TOAST_DELAY_AT_FIRST_START = 1.5f;

    private string goalsProgressToastText = "";

    /// <summary>Whether goal toasts and the award animations after a win are shown.</summary>
    public bool goalAnimationsEnabled { get; set; } = true;

    /// <summary>Whether a new goals toast is waiting to be shown.</summary>
    public bool isNewGoalsToastQueued { get; protected set; }

    public virtual void SetGoalAnimationsEnabled(bool enabled)
    {
        goalAnimationsEnabled = enabled;
        if (enabled)
            return;
        KRTUIManager.instance.UpdateGoalsButtonBadgeIfNeeded();
        DismissGoalToasts();
    }

    public void SetGoalsProgressToastText(string text) => goalsProgressToastText = text;

    /// <summary>On a fresh install the delay is longer, to give the player time to look at the playfield.</summary>
    public virtual float GetNewGoalsToastDelay() =>
        KRTGameManagerBase.instance.isFreshInstall ? NEW_GOALS_TOAST_DELAY_AT_FIRST_START : NEW_GOALS_TOAST_DELAY;

    private void AttemptShowNewGoalsToast()
    {
        if (!goalAnimationsEnabled)
            return;
        isNewGoalsToastQueued = true;
        KRTTimerManager.instance.StartCountdownTimer(GetNewGoalsToastDelay(), _ => ShowNewGoalsToast());
    }

    // The toast layout that flies to the goals button ignores the tap callback.
    private void ShowNewGoalsToast() => KRTUIManager.instance.EnqueueToast(
        KRTToastManager.ToastType.NewGoals,
        new NewGoalsToast(OpenFromToast, () => isNewGoalsToastQueued = false)
        {
            canBeDismissedEarly = false,
        });

    private void OpenFromToast()
    {
        ShowGoals();
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.TreasureData, KRTAnalyticsKeys.GOAL_TOAST_TAP);
    }

    private void ShowGoalsProgressToast(KRTGoal goal)
    {
        if (!ShouldShowGoalsProgressToast(goal))
            return;
        KRTUIManager.instance.EnqueueToast(
            KRTToastManager.ToastType.GoalProgress,
            new KRTGoalProgressToastConfig(
                goalsProgressToastText, Array.IndexOf(currentGoals, goal) + 1, goal, TOAST_DURATION, null, null,
                static () => KRTCoreAudioHooks.instance.goalProgressToast.PlayNullCheck())
            {
                canBeDismissedEarly = false,
            });
    }

    private bool ShouldShowGoalsProgressToast(KRTGoal goal) =>
        !goal.onlyEvaluateOnGameOver && goalAnimationsEnabled && !KRTGameLogic.instance.IsPlayingMultiplayerMatch;

    private sealed class NewGoalsToast(Action tapped, Action showing) : KRTToastConfig(
        KRTLocalization.Get(LocKey.KRT.NEW_GOALS_TOAST), ToastImages.None, TOAST_DURATION, tapped, null,
        argShouldUnderlineTextIfTappable: true, showing)
    {
        // New goals come at midnight, when the window may be open but nobody sees it.
        public override bool MustWait() => KRTGameManagerBase.instance.isPlayerIdle;
    }
}
