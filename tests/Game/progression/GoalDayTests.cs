/*
 * Plays through the life of a player's goals: unlocking at level 9, winning and being paid,
 * skipping, the change at midnight, the bonus, the toasts and the deals that goals start. Most
 * tests run the whole game from 2 March 2026, call OpenGoals to unlock goals, and then let time
 * pass with Run or RunUntil before they look at the manager or the screen. Moving the clock's Skew
 * stands in for days going by. The skipping test needs only a table without a screen and its own
 * goals manager.
 */
using KRT.Common;
using KRT.Goals;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The goals of a player from day to day, in the whole game.</summary>
public class GoalDayTests
{
    /// <summary>
    /// Looked up anew at each use, so after a restart within a test it gives the manager of the new
    /// game.
    /// </summary>
    private static KRTGoalsManager Goals => KRTGoalsManager.instance;

    private static KRTGoalsElements Screen => KRTUIManager.instance.goalController!.currentlyDisplayedElement;

    /// <summary>
    /// The casts fail if any other view is on top, so wait for the tutorial before using this.
    /// </summary>
    private static KRTGoalsTutorialElements Help =>
        (KRTGoalsTutorialElements)((KRTGoalsTutorialController)KRTUIManager.instance.GetTopmostUI()!).currentlyDisplayedElement;

    /// <summary>
    /// Below level 9 the button only brings a message. After unlocking, the first click opens the
    /// tutorial, one win pays the first goal, and the next day brings three new goals that must
    /// also survive a restart.
    /// </summary>
    [Fact]
    public void Goals_open_at_level_nine_are_paid_after_a_win_and_make_room_at_midnight()
    {
        using GameTest game = Start();
        Assert.False(KRTGoalsManager.IsGoalsEnabled);
        game.Click("goalsButton");
        game.Run(1);
        Assert.True(GameTest.Sees("message-box"));
        game.Press(Key.Escape);
        game.Run(1);

        OpenGoals();
        Assert.Equal(["first-win", "first-run", "first-three-wins"], Names());
        // The toast tells of them and marks their button, which takes clicks all the while.
        SceneObject button = KRTUIManager.instance.toolBar!.currentlyDisplayedElement.GetToolbarButton(KRTToolbarButtons.Goals)!.Object;
        // The checks inside run at each look until the badge appears, so the button has to stay
        // under the pointer for the whole time, not only at the end.
        game.RunUntil(() =>
        {
            Vector3 place = button.Transform.Position;
            Assert.Same(button, Pointing.ObjectAt(Window.ToScreen(new Vector2(place.X, place.Y))));
            return button.Below<KRTBadge>() is not null;
        }, 12);

        game.Click("goalsButton");
        game.RunUntil(static () => KRTUIManager.instance.GetTopmostUI() is KRTGoalsTutorialController);
        // Done must not slip away from the pointer while the example goal closes and opens.
        game.RunUntil(static () => !Help.goalView.parentIncomplete.Active);
        game.Step();
        // The place of the button is noted while the open example is hidden and compared once it
        // is shown again.
        Vector3 done = Help.closeButton.Rect.Position;
        game.RunUntil(static () => Help.goalView.parentIncomplete.Active);
        game.Step();
        Assert.Equal(done, Help.closeButton.Rect.Position);
        game.Run(6);
        game.Press(Key.Escape);
        game.Run(1);
        game.RunUntil(static () => Screen.GetDoneButtonInteractable);
        Assert.Equal("Win a game", GameTest.Text("textDescription"));
        game.Press(Key.Escape);
        game.Run(1);

        Assert.False(KRTUIManager.instance.IsViewDisplayed());
        // Taken before the win, so that the later difference covers the win and what it pays, and
        // nothing from the unlocking.
        uint experience = KRTProgressionManager.instance.GetTotalPlayerExp();
        WinUntilGoalsShow(game);
        // Paying comes in two steps: the goal is Awarded when the screen opens, and AwardedAndSeen
        // once the screen has shown it and Done can be pressed. By then no gain may be left
        // waiting.
        Assert.Equal(KRTGoal.GoalState.Awarded, Goals.GetActiveGoalAtIndex(0)!.currentGoalState);
        game.RunUntil(static () => Screen.GetDoneButtonInteractable, 20);
        Assert.Equal(KRTGoal.GoalState.AwardedAndSeen, Goals.GetActiveGoalAtIndex(0)!.currentGoalState);
        Assert.Empty(Goals.goalsProgressionDeltas);
        Assert.True(GameTest.Sees("parentComplete"));
        // The same win also counts as the first of three for the third goal.
        Assert.Equal("1 of 3", Screen.goalViews[2].textProgress.Text);
        // 150 and the day's first win, and the goal.
        Assert.Equal(experience + 300, KRTProgressionManager.instance.GetTotalPlayerExp());
        game.Press(Key.Escape);
        GameFixture.WaitForResults(game);
        KRTUIManager.instance.DismissAllViewsImmediately();

        // The day changes while the game runs, without a restart, and the goals have to be
        // replaced within these seconds.
        game.Machine.Clock.Skew = TimeSpan.FromDays(1);
        game.Run(11);
        Assert.True(Goals.hasOldGoals);
        Assert.Equal(["first-foundations", "first-wins", "first-time"], Names());
        game.Close();

        using GameTest again = GameTest.Start("--now 2026-03-03T11:00", earlier: game);
        again.RunUntil(
            static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame, 30);
        again.Run(1);
        Assert.Equal(["first-foundations", "first-wins", "first-time"], Names());
        // The mark for unseen new goals must outlast the restart; it goes only when the goals
        // screen has been opened.
        Assert.True(Goals.hasOldGoals);
        KRTUIManager.instance.DismissAllViewsImmediately();
        again.Run(1);
        again.Click("goalsButton");
        again.RunUntil(static () => Screen.GetDoneButtonInteractable, 10);
        Assert.False(Goals.hasOldGoals);
        Assert.Equal("Play 15 cards to the foundations in one game", Screen.goalViews[0].textDescription.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The first skip asks, and button2 confirms it; the second exchanges the goal at once. The
    /// middle goal goes from first-run to first-wins and then to first-hints.
    /// </summary>
    [Fact]
    public void A_goal_can_be_exchanged_and_brings_its_own_deal()
    {
        using GameTest game = Start();
        OpenGoals();
        Goals.OnGoalsTutorialWasShown();
        game.Run(8);
        game.Click("goalsButton");
        game.RunUntil(static () => Screen.GetDoneButtonInteractable);
        Screen.goalViews[1].buttonSkip.Click();
        game.Run(0.5);
        game.Click("button2");
        game.Run(1.5);
        Assert.Equal("first-wins", Goals.GetActiveGoalAtIndex(1)!.name);
        Assert.Equal("Win 2 games", Screen.goalViews[1].textDescription.Text);
        // From now on nobody asks.
        Screen.goalViews[1].buttonSkip.Click();
        game.Run(1);
        Assert.Equal("first-hints", Goals.GetActiveGoalAtIndex(1)!.name);

        // Kept for comparison, because the old game also is in progress and in its normal state
        // and would end the wait below too early.
        KRTDealBase? before = GameLogic.gameInstance.currDeal;
        Screen.goalViews[0].buttonPlay.Click();
        game.Run(0.5);
        game.Click("button2");
        game.RunUntil(() =>
            GameLogic.gameInstance is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal } logic && logic.currDeal != before);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    /// <summary>
    /// Four skips in the third slot lead from Hard over three Medium goals to Easy. The five goals
    /// must all have different numbers, so a skipped goal does not come back within the row.
    /// </summary>
    [Fact]
    public void Goals_that_are_skipped_often_get_easier_and_stay_away_for_a_while()
    {
        using var table = new HeadlessTable();
        IdleManagers.AddForGoals();
        var holder = new SceneObject("Goals");
        KRTGoalsManager goals = holder.Add<HeadlessGoals>(
            static m => m.goalLibrary = new KRTGoalLibrary { allGoals = KRTGoalReader.Read<WendrelGoal>("goals/daily") });
        goals.RefreshGoalsIfNeeded(true);
        var seen = new List<KRTGoal> { goals.GetActiveGoalAtIndex(2)! };
        for (int i = 0; i < 4; i++)
        {
            goals.SkipGoalAtIndex(2);
            seen.Add(goals.GetActiveGoalAtIndex(2)!);
        }
        Assert.Equal("Hard Medium Medium Medium Easy", string.Join(' ', seen.Select(static goal => goal.difficulty)));
        Assert.Equal(seen.Count, seen.DistinctBy(static goal => goal.goalID).Count());
        Assert.True(seen[1].isEased);
        holder.Destroy();
    }

    /// <summary>
    /// GameWon is called on the goals manager alone, so the experience of a won game is not part of
    /// these sums. Two goals bring 150; the third and the bonus bring another 500. The repeated
    /// call adds nothing, which leaves four gains: three goals and one bonus.
    /// </summary>
    [Fact]
    public void The_bonus_comes_once_with_the_third_goal_of_a_day()
    {
        using GameTest game = Start();
        OpenGoals();
        uint before = KRTProgressionManager.instance.GetTotalPlayerExp();
        Goals.GetActiveGoalAtIndex(0)!.currentGoalState = Goals.GetActiveGoalAtIndex(1)!.currentGoalState = KRTGoal.GoalState.Achieved;
        Goals.GameWon();
        Assert.Equal(before + 150, KRTProgressionManager.instance.GetTotalPlayerExp());
        Goals.GetActiveGoalAtIndex(2)!.currentGoalState = KRTGoal.GoalState.Achieved;
        Goals.GameWon();
        Goals.GameWon();
        Assert.Equal(before + 650, KRTProgressionManager.instance.GetTotalPlayerExp());
        Assert.Equal(4, Goals.goalsProgressionDeltas.Count);

        // A clock that went back leaves nobody with goals that never end.
        game.Minimise();
        // Three days before 2 March is 27 February, so the next change is due on 28 February. The
        // finished goals must give way to fresh ones.
        game.Machine.Clock.Skew = TimeSpan.FromDays(-3);
        game.Restore();
        Assert.Equal(new DateTime(2026, 2, 28), Goals.nextGoalRefreshTime);
        Assert.All(Goals.GetActiveGoals(), static goal => Assert.Equal(KRTGoal.GoalState.InProgress, goal.currentGoalState));
        // So does an open window notice it.
        game.Machine.Clock.Skew = TimeSpan.FromDays(-6);
        game.Run(11);
        Assert.Equal(new DateTime(2026, 2, 25), Goals.nextGoalRefreshTime);
    }

    /// <summary>
    /// One win of a daily challenge has to finish two goals: the trophy in the first slot and the
    /// level in the second.
    /// </summary>
    [Fact]
    public void A_days_challenge_can_bring_a_goals_trophy_and_level()
    {
        using GameTest game = Start();
        KRTGoal[] templates = Goals.goalLibrary.allGoals;
        KRTGoal trophy = Array.Find(templates, static goal => goal.name == "trophy-bronze")!;
        Assert.False(KRTGoalLibrary.AreAllAdditionalRequirementsMet(trophy));
        // Marks the nine days from 3 to 11 March as completed in time. The trophy goal is not
        // available before this and is available after it.
        for (int day = 3; day <= 11; day++)
            KRTDailyChallengesManager.instance.SetDataForDay(new DateTime(2026, 3, day), KRTDailyChallengeStatus.CompletedOnTime, 1, 1, 1);
        Assert.True(KRTGoalLibrary.AreAllAdditionalRequirementsMet(trophy));
        // The starter lists have to be replaced before OpenGoals, since that is when the goals are
        // handed out.
        Goals.goalLibrary.starterGoals.easyGoals = [trophy];
        Goals.goalLibrary.starterGoals.mediumGoals = [Array.Find(templates, static goal => goal.name == "level")!];
        OpenGoals();
        KRTProgressionManager.instance.AddExpToPlayer(400, queueDelta: false, allowNewTitleList: false);

        Goals.DealGameForGoalAtIndex(0);
        game.RunUntil(
            static () => GameLogic.gameInstance is { currDeal.type: KRTDealBase.Type.Daily, gameState: KRTGameLogic.State.Normal }, 15);
        Win();
        game.RunUntil(static () => Goals.GetActiveGoalAtIndex(0)!.isDone);
        Assert.True(Goals.GetActiveGoalAtIndex(1)!.isDone);

        // In another month, the same challenge brings nothing.
        game.Machine.Clock.Skew = TimeSpan.FromDays(31);
        game.Step();
        Assert.False(trophy.stats[0].EvaluateGameWin(GameLogic.gameInstance));
    }

    /// <summary>
    /// Each screen is also tried turned on its side, since Resize swaps height and width. The new
    /// goal toast is gone after the first turn, and a goal set to Achieved then brings the progress
    /// toast.
    /// </summary>
    [Theory]
    [InlineData("1600x1000@96")]
    [InlineData("1000x1400@96")]
    [InlineData("1080x2340@420")]
    public void Both_toasts_are_scaled_to_the_toolbar_and_stand_above_it(string screen)
    {
        using GameTest game = GameFixture.StartAtTable("--screen " + screen);
        KRTUIManager ui = KRTUIManager.instance;
        OpenGoals();
        AssertOnToolbar<KRTNewGoalToastElement>(static toast => toast.yOffsetFromToolbar);
        game.Resize(Window.Height, Window.Width);
        Assert.False(GameTest.Sees("clickableArea"));
        Goals.GetActiveGoalAtIndex(1)!.currentGoalState = KRTGoal.GoalState.Achieved;
        AssertOnToolbar<KRTGoalProgressToastElement>(static toast => toast.yOffsetFromToolbar);
        game.Resize(Window.Height, Window.Width);
        AssertOnToolbar<KRTGoalProgressToastElement>(static toast => toast.yOffsetFromToolbar);

        void AssertOnToolbar<T>(Func<T, float> offset) where T : KRTToastElement
        {
            game.RunUntil(() => Shown() is not null, 15);
            game.Run(1);
            T toast = Shown()!;
            float scale = toast.Rect.LocalScale.X;
            Assert.Equal(ui.toolBar!.GetWidth(), toast.Rect.Width * scale, 0.5f);
            Assert.InRange(scale, 0.9f, 1.2f);
            // Turns the toast's place into a height above the lower edge in UI units. Positions
            // count from the middle, so half the height is added: with a height of 1000, a toast
            // 420 below the middle stands at 80.
            float height = ui.uiRoot.Height / 2 + (toast.clickableArea.Rect.Position.Y - ui.uiRoot.Position.Y) / ui.uiRoot.WorldScale.Y;
            Assert.Equal(ui.GetBottomBarHeight() + offset(toast), height, 0.5f);

            // Goes two parents up from the visible click area and gives null while no toast, or
            // one of another kind, is shown, so the wait above goes on until the right one comes.
            static T? Shown() => GameTest.Sees("clickableArea") ? GameTest.Find("clickableArea")!.Parent!.Parent!.Get<T>() : null;
        }
    }

    /// <summary>
    /// The replayer is kept from before the goal's deal, because afterwards the game must no longer
    /// hold it. Shortened races let the match end within the 600 seconds.
    /// </summary>
    [Fact]
    public void The_game_for_a_goal_ends_a_series_of_races()
    {
        using GameTest game = GameFixture.StartRace();
        GameLogic logic = GameLogic.gameInstance!;
        KRTMultiplayerGhostMatchReplayer series = logic.multiplayerReplayer!;
        GameManager.AsGM!.debugShortMultiplayerGames = true;
        game.RunUntil(series.HasMatchEnded, 600);
        OpenGoals();
        Goals.DealGameForGoalAtIndex(0);
        game.RunUntil(() => logic.IsGameInProgress, 15);
        Assert.NotSame(series, logic.multiplayerReplayer);
    }

    private static GameTest Start() => GameFixture.StartAtTable("--screen 1600x1000@96");

    /// <summary>
    /// Sets the level directly on the profile, which earns no experience, and then has the goals
    /// manager look at the unlocking again. The tests that use it need a running game.
    /// </summary>
    private static void OpenGoals()
    {
        GameManager.AsGM!.playerProfile.SetPlayerProgressionLevel(9);
        WendrelGoalsManager.gameInstance!.UpdateGameStateForGoalsUnlock();
    }

    private static string[] Names() => [.. Goals.GetActiveGoals().Select(static goal => goal.name)];

    /// <summary>
    /// Lays a table that lacks one move and makes that move, from column 0 to the fourth
    /// foundation, so the win goes through the game's own handling of moves.
    /// </summary>
    private static void Win()
    {
        GameLogic logic = GameLogic.gameInstance!;
        TableFixture.LayAlmostWon(logic);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
    }

    private static void WinUntilGoalsShow(GameTest game)
    {
        Win();
        // A level-up popup may come before the goals. It is closed as if by the back button, and
        // only when it is on top, since it would otherwise hold up the goals screen until the 90
        // seconds are over.
        game.RunUntil(static () =>
        {
            if (KRTUIManager.instance.levelUpController.Live() is { } levelUp && KRTUIManager.instance.GetTopmostUI() == (object)levelUp)
                levelUp.HandleBackButtonPressed();
            return KRTUIManager.instance.GetTopmostUI() is KRTGoalsController;
        }, 90);
    }
}
