using KRT.Goals;

namespace Wendrel.Tools.Screens;

// The goals of a player who has just reached their level.
internal sealed partial class Live
{
    /// <summary>As after a win that reaches all three.</summary>
    private static void PayGoals()
    {
        Goals.OnGoalsTutorialWasShown();
        Goals.RefreshGoalsIfNeeded(true);
        Goals.ClearOldGoals();
        Goals.GetActiveGoals().ForEach(static goal => goal.currentGoalState = KRTGoal.GoalState.Achieved);
        Goals.GameWon();
        UI.ShowGoalsUI(null, true);
    }

    private static void ShowFourGoals()
    {
        SceneObject managers = Goals.Object;
        Goals.Object.Destroy();
        new SceneObject("Goals", managers.Parent).Add<WendrelGoalsManager>(static goals => goals.fourthSlotEnabled = true);
        Goals.UpdateGameStateForGoalsUnlock();
        Goals.OnGoalsTutorialWasShown();
        UI.ShowGoalsUI();
        UI.goalController!.currentlyDisplayedElement.ScrollToGoalAtIndex(3, false, null);
    }
}
