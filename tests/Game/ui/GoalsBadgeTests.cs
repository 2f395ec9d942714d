using KRT.Common;
using KRT.Goals;
using KRT.UI;

namespace Wendrel.Tests;

public class GoalsBadgeTests
{
    [Fact]
    public void New_goals_mark_their_button_also_when_they_open_during_the_run()
    {
        using GameTest game = GameTest.Start("--screen 1600x1000@96");
        Goals goals = new SceneObject("goals").Add<Goals>();
        TableButtonsTests.WaitForTable(game);
        SceneObject button = KRTUIManager.instance.toolBar!.currentlyDisplayedElement.GetToolbarButton(KRTToolbarButtons.Goals)!.Object;

        goals.onNewGoalsReady.Trigger();
        Assert.Null(button.Below<KRTBadge>());
        goals.goalAnimationsEnabled = true;
        goals.IsToastComing = true;
        goals.onNewGoalsReady.Trigger();
        Assert.Null(button.Below<KRTBadge>());
        goals.IsToastComing = false;
        goals.onNewGoalsReady.Trigger();
        Assert.NotNull(button.Below<KRTBadge>());
        Assert.Empty(game.Errors);
    }

    public sealed class Goals : KRTGoalsManager
    {
        public bool IsToastComing { set => isNewGoalsToastQueued = value; }

        public override bool hasOldGoals => true;

        public override void DoFirstUpdate() { }

        public override void DoUpdate(KRTTimeVals argTimeVals) { }

        public override void LoadMyData(KRTIStorageReader argReader) { }

        public override void SaveMyData(KRTIStorageWriter argWriter) { }

        public override void GameDealt() { }

        public override void MoveRecorded() { }

        public override void MovePerformed() { }

        public override void GameWon() { }

        public override void GameLost(bool replayingSameDeal) { }

        public override bool IsAnyGoalAwarded() => false;

        public override void MarkAllAwardedGoalsAsShown() { }
    }
}
