/*
 * Follows the badge on the goals button through two refreshes: one with goal animations off, which
 * leaves no badge, and one where a queued toast must come first.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class GoalsBadgeTests
{
    [Fact]
    public void New_goals_mark_their_button_unless_a_toast_is_to_do_it_or_nobody_wants_to_know()
    {
        using GameTest game = GameFixture.StartAtTable("");
        WendrelGoalsManager goals = WendrelGoalsManager.gameInstance!;
        SceneObject button = KRTUIManager.instance.toolBar!.currentlyDisplayedElement.GetToolbarButton(KRTToolbarButtons.Goals)!.Object;
        GameManager.AsGM!.playerProfile.SetPlayerProgressionLevel(WendrelProgressionManager.GOALS_UNLOCK_LEVEL_FOR_USER);
        goals.SetGoalAnimationsEnabled(false);
        goals.UpdateGameStateForGoalsUnlock();
        goals.RefreshGoalsIfNeeded(true);
        Assert.True(goals.hasOldGoals);
        Assert.Null(button.Below<KRTBadge>());

        // At midnight the toast waits for somebody who sees it.
        game.Run(130);
        // After 130 seconds without input the new toast stays queued, and the badge waits with it.
        goals.SetGoalAnimationsEnabled(true);
        goals.RefreshGoalsIfNeeded(true);
        game.Run(10);
        Assert.True(goals.isNewGoalsToastQueued);
        Assert.Null(button.Below<KRTBadge>());
        // Moving the pointer counts as somebody being there, which releases the toast and then the
        // badge.
        game.PointTo(new Vector2(20, 20));
        game.Run(10);
        Assert.NotNull(button.Below<KRTBadge>());
    }
}
