/*
 * Stages goals and weekly events by changing the managers' state directly instead of playing games
 * for it. Goals are unlocked first through the player's level, then marked as achieved and
 * awarded, and finally shown by a new manager with a fourth slot. The weekly events get a manager
 * created here, which has to load and update before its screens open. Screenshots share the state
 * left by earlier ones, so their order matters.
 */
using KRT.Common;
using KRT.Goals;
using KRT.UI;
using KRT.WeeklyEvents;

namespace Wendrel.Tools.Screens;

// Screenshots of the goals of a player who has just unlocked them, and of the weekly events, which are dormant.
internal sealed partial class Live
{
    private static WendrelGoalsManager Goals => WendrelGoalsManager.gameInstance!;

    private void KeepGoals()
    {
        Game.playerProfile.SetPlayerProgressionLevel(WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER);
        Goals.UpdateGameStateForGoalsUnlock();
        Keep("new-goals", static () => Goals.RefreshGoalsIfNeeded(true), 3);
        Keep("goals-tutorial", () => UI.ShowGoalsUI(), 2);
        Keep("goals", () => UI.ShowGoalsUI(), 2);
        Keep("goal-question", () =>
        {
            UI.ShowGoalsUI();
            _simulation.Run(2);
            UI.goalController!.HandlePlayButtonClicked(0);
        });
        // Changes the goal's state with no screen open, after the toasts about new goals are gone,
        // so that they do not cover what the change brings up.
        Keep("goal-reached", static () =>
        {
            UI.DismissToastsOfType(KRTToastManager.ToastType.NewGoals);
            Goals.GetActiveGoalAtIndex(1)!.currentGoalState = KRTGoal.GoalState.Achieved;
        }, 2);
        // Runs the same award as the next screenshot; only the waits differ, 3.5 and 14 seconds,
        // to catch two moments of one sequence.
        Keep("goals-paid", PayGoals, 3.5);
        Keep("goals-bonus", PayGoals, 14);
        Keep("goals-four", ShowFourGoals, 3);
    }

    private void KeepWeeklyEvents()
    {
        KRTWeeklyEventsManager events = new SceneObject("WeeklyEvents")
            .Add<KRTWeeklyEventsManager>(static m => m.weeklyEventsData = WendrelWeeklyEvents.Load());
        events.LoadMyData(new KRTDictionaryStorage());
        events.DoFirstUpdate();
        // The game updates only the managers that it started with.
        events.DoUpdate(default);
        Keep("week-no-badges", static () => UI.ShowWeeklyEventsBadgeScreen(), 1.5);
        // Restores badges only after the screenshot without badges. The second argument is the MD5
        // of the same text followed by the manager's salt, so both texts must change together.
        events.AttemptBadgeCollectionRestoreFromUrl("9", KRTUtil.CalcMD5("9" + KRTWeeklyEventsManager.RESTORE_MD5_SALT));
        Keep("week-begins", static () => UI.ShowWeeklyEventsNewEventPrompt());
        Keep("week", static () => UI.ShowWeeklyEventsPopup(), 3);
        Keep("week-badges", static () => UI.ShowWeeklyEventsBadgeScreen(), 1.5);
        Keep("week-deal", static () => GameLogic.gameInstance.DealWeeklyEventGame(), 4);
        events.OnDealComplete();
        Keep("week-badge-earned", static () => UI.ShowWeeklyEventsGameWonPopup(static () => { }, static () => { }), 4.2);
    }

    /// <summary>Awards the goals as after a win that achieves all three.</summary>
    private static void PayGoals()
    {
        Goals.OnGoalsTutorialWasShown();
        Goals.RefreshGoalsIfNeeded(true);
        Goals.ClearOldGoals();
        Goals.GetActiveGoals().ForEach(static goal => goal.currentGoalState = KRTGoal.GoalState.Achieved);
        // The goals have to be marked as achieved before the win is reported and the screen is
        // asked to award them.
        Goals.GameWon();
        UI.ShowGoalsUI(null, argAwardGoalsIfNeeded: true);
    }

    private static void ShowFourGoals()
    {
        // Keeps the old object at hand, because its parent is still needed for the new manager
        // after the old one is destroyed. The Goals property looks up the instance at each use.
        SceneObject managers = Goals.Object;
        Goals.Object.Destroy();
        new SceneObject("Goals", managers.Parent).Add<WendrelGoalsManager>(static goals => goals.fourthSlotEnabled = true);
        Goals.UpdateGameStateForGoalsUnlock();
        Goals.OnGoalsTutorialWasShown();
        UI.ShowGoalsUI();
        // Index 3 is the fourth goal, counted from 0.
        UI.goalController!.currentlyDisplayedElement.ScrollToGoalAtIndex(3, animated: false, null);
    }
}
