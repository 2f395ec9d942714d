/*
 * Checks the weekly events from their data up to the windows the player sees. Some tests read the
 * data, the archives or the date arithmetic directly; the others start a game, bring in the
 * manager with BeginWeeklyEvents and a save, and then deal, win or miss deals through GameLogic.
 * The current week comes from the machine's clock, and where time has to pass for the manager, the
 * test calls DoUpdate itself.
 */
using KRT.Assets;
using KRT.Common;
using KRT.Localization;
using KRT.UI;
using KRT.WeeklyEvents;

namespace Wendrel.Tests;

/// <summary>The weekly events, which are dormant until their manager is in the scene.</summary>
public class WeeklyEventTests
{
    private static readonly KRTWeeklyEventsData s_data = GameFixture.WeeklyEvents;

    /// <summary>
    /// Read anew at each use, because a test may destroy the manager and begin another; a kept
    /// reference would point to the old one.
    /// </summary>
    private static KRTWeeklyEventsManager Events => KRTWeeklyEventsManager.instance;

    [Fact]
    public void Every_week_has_a_place_and_every_task_a_deal_that_can_be_won()
    {
        // A year can reach index 52: 2012 began on a Sunday, and 364 days later, on 30 December,
        // its 53rd week began.
        Assert.Equal(53, s_data.eventDefinitions.Count);
        Assert.All(s_data.eventDefinitions, static week =>
        {
            Assert.NotEmpty(week.GetEventLocationName());
            KRTEventMapTheme theme = week.mapTheme;
            KRTStringBackedTextureAsset?[] pictures = [week.badgeTexturePath, theme.playAreaLeftDecoration, theme.playAreaRightDecoration];
            // A picture that is not set is looked for under the bare name ".svg", so it fails like
            // a missing file instead of being passed over.
            Assert.All(pictures, static picture => Assert.True(File.Exists(Path.Combine(Content.Root, picture?.assetPath + ".svg"))));
            Assert.Contains("<path", theme.mapPathSvgData, StringComparison.Ordinal);
        });
        KRTWeeklyEventsObjectives tasks = s_data.allEventObjectives!;
        Assert.Equal(7950, tasks.allDealObjectives.Count);
        Assert.All(tasks.allDealObjectives.Chunk(KRTWeeklyEventsData.NUM_OBJECTIVES_PER_WEEK), static week =>
            Assert.Distinct(week.Select(static task => task.dealNumber)));
        HashSet<int> winnable = [.. SolvedDeals.ReadDeals(DrawOption.DrawThree).Select(static deal => deal.id)];
        Assert.All([.. tasks.tutorialDealObjectives, .. tasks.easyDealObjectives, .. tasks.allDealObjectives], task =>
        {
            Assert.Contains(task.dealNumber, winnable);
            Assert.NotNull(s_data.GetObjectiveGoalFromGoalID(task.goalId));
        });
    }

    /// <summary>
    /// A week belongs to the year in which its Sunday falls. 1 January 2022 was a Saturday, so it
    /// still counts to the week of 26 December 2021, which is 51 weeks after that year's first
    /// Sunday, 3 January. The next day starts again at 0.
    /// </summary>
    [Theory]
    [InlineData("2022-01-02", 0)]
    [InlineData("2012-12-30", 52)]
    [InlineData("2022-01-01", 51)]
    [InlineData("2021-12-26", 51)]
    public void Weeks_begin_with_the_first_sunday_of_the_year(string date, int week) =>
        Assert.Equal(week,
            KRTWeeklyEventsManager.GetWeekIndexForDate(DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture)));

    [Fact]
    public void A_week_is_played_deal_by_deal_until_it_earns_its_badge()
    {
        // It is Monday, the second of March.
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        // Far from a new level, and without goals in between.
        GameManager.AsGM!.playerProfile.SetPlayerProgressionLevel(60);
        WendrelGoalsManager.gameInstance!.SetGoalAnimationsEnabled(false);
        GameFixture.BeginWeeklyEvents(new KRTDictionaryStorage());
        Assert.Equal(5, Events.dealsInCurrentEvent);
        Assert.True(Events.AttemptToShowStartupPrompt());
        game.Run(1);
        // The prompt and the hub only leave by their buttons.
        game.Press(Key.Escape);
        game.Run(1);
        // Escape must have left the prompt open, or there would be no view to take the button
        // from.
        KRTUIManager.instance.GetShowingUI<KRTWeeklyEventsNewEventPromptController>()!.currentlyDisplayedElement.playButton.Click();
        GameLogic logic = GameLogic.gameInstance!;
        // The type is part of the condition because the state may still be that of the deal the
        // game started with.
        game.RunUntil(() => logic is { currDeal.type: KRTDealBase.Type.WeeklyEvent, gameState: KRTGameLogic.State.Normal });
        Assert.Equal(s_data.allEventObjectives!.tutorialDealObjectives[0].dealNumber, logic.currDeal!.gameId);
        Assert.False(Events.AttemptToShowStartupPrompt());
        var lastYear = new DateTime(2025, 3, 2);
        // The week has index 8 in both years: 2 March 2025 and 1 March 2026 each lie 56 days after
        // the year's first Sunday. An archive that went by the index alone would mistake this
        // entry for the current one.
        Events.archives.SetDataForWeek(
            lastYear, lastYear.AddDays(6), 8, KRTWeeklyEventBadgeStatus.STARTED, viewed: false, dealsCompleted: 1);
        game.Run(1);
        Assert.True(GameTest.Sees("objectiveLeftDecoration") && GameTest.Sees("objectiveRightDecoration"));

        // A turn wins the current deal and starts the next, so won is also the index of the deal
        // that follows. The fifth turn stops early and leaves the popup open for the checks on the
        // badge page.
        for (int won = 1; won <= 5; won++)
        {
            TableFixture.LayAlmostWon(logic);
            logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
            game.RunUntil(static () => KRTUIManager.instance.IsShowingUI<KRTWeeklyEventsPopupController>(), 60);
            Assert.Equal(won, Events.dealsCompleted);
            game.Run(2);
            // Some advice may come first.
            if (GameTest.Sees("message-box"))
                game.Press(Key.Escape);
            game.Run(7);
            // With five deals the badge is STARTED after wins 1 and 2, MIDWAY after 3 and 4, and
            // COMPLETE after 5.
            Assert.Equal(
                won == 5 ? KRTWeeklyEventBadgeStatus.COMPLETE
                    : won >= 3 ? KRTWeeklyEventBadgeStatus.MIDWAY : KRTWeeklyEventBadgeStatus.STARTED,
                Events.archives.GetArchiveForWeek(KRTDateTime.Now)!.badgeEarnedStatus);
            if (won == 5)
                break;
            Assert.False(KRTUIManager.instance.GetShowingUI<KRTWeeklyEventsPopupController>()!.HandleBackButtonPressed());
            game.Click("buttonPlay");
            game.RunUntil(() => logic is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal });
            Assert.Equal(s_data.allEventObjectives.tutorialDealObjectives[won].dealNumber, logic.currDeal!.gameId);
            // The fourth task counts moves.
            Assert.Equal(won != 3, Events.ShouldAutoCompleteForCurrDealObjective());
        }
        // The badge lies among the others now, and there is nothing left to play.
        Assert.True(GameTest.Sees("badgePage"));
        Assert.False(GameTest.Sees("buttonPlay"));
        Assert.True(GameTest.Sees("gleam"));
        game.Click("badgePageLeftArrowButton");
        Assert.False(GameTest.Sees("gleam"));

        // A new week begins by itself; a fast player gets more to do.
        var save = new KRTDictionaryStorage();
        // Saved before the clock moves, so it holds the finished week. Loading it further down
        // shows that a new week also begins from an old save.
        Events.SaveMyData(save);
        KRTUIManager.instance.DismissAllViewsImmediately();
        // From Monday 2 March to Monday 9 March, which lies in the week that began on Sunday the
        // 8th.
        game.Machine.Clock.Skew = TimeSpan.FromDays(7);
        // The game manager does not step the weekly events.
        for (int second = 0; second < 12; second++)
        {
            game.Run(1);
            Events.DoUpdate(new KRTTimeVals(1, 1));
        }
        Assert.Equal((0, new DateTime(2026, 3, 8)), (Events.dealsCompleted, Events.currentEventStartDate));
        Events.Object.Destroy();
        GameFixture.BeginWeeklyEvents(save);
        Assert.Equal((0, 7), (Events.dealsCompleted, Events.dealsInCurrentEvent));

        // So does it from a damaged save.
        save.SetLong("WeeklyEventRefresh", 0);
        // Zero ticks are a date in the year 1, and no week has -1 deals. The start must then come
        // from the clock, which gives the same Sunday as before.
        save.SetInt("DealsInCurrentlyWeeklyEvent", -1);
        Events.Object.Destroy();
        GameFixture.BeginWeeklyEvents(save);
        Assert.Equal((0, new DateTime(2026, 3, 8)), (Events.dealsCompleted, Events.currentEventStartDate));
    }

    [Fact]
    public void A_missed_task_can_be_tried_again_and_is_then_exchanged()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        GameFixture.BeginWeeklyEvents(new KRTDictionaryStorage());
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealWeeklyEventGame();
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal);
        int first = logic.currDeal!.gameId;
        Events.OnDealObjectiveFailed();
        game.Run(1);
        CheckAdvice(LocKey.KRT.DEAL_OBJECTIVE_TRY_AGAIN);
        game.Click("button1");
        game.RunUntil(() => logic is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal });
        Assert.Equal(first, logic.currDeal!.gameId);
        Events.OnDealObjectiveFailed();
        game.Run(1);
        CheckAdvice(LocKey.KRT.DEAL_OBJECTIVE_DIFFERENT_DEAL);
        game.Click("button1");
        game.RunUntil(() => logic is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal });
        // Which easy deal is taken is left open; it just has to come from that list.
        Assert.Contains(s_data.allEventObjectives!.easyDealObjectives, task => task.dealNumber == logic.currDeal!.gameId);

        static void CheckAdvice(LocKey.KRT advice) => Assert.Equal(
            Events.GetDealObjectiveText() + "\n" + KRTLocalization.Get(LocKey.KRT.DEAL_OBJECTIVE_FAIL_POPUP_BODY) + " " +
                KRTLocalization.Get(advice),
            GameTest.Text("mainText"));
    }

    [Theory]
    [InlineData("weekly-moves", true)]
    [InlineData("weekly-time", false)]
    public void Too_many_moves_can_be_undone_but_time_running_out_loses_the_deal(string goal, bool goesOn)
    {
        const string objective = "KRTWeeklyEventsManager.CurrentDealObjective.";
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        var save = new KRTDictionaryStorage();
        save.SetInt("WeeklyEventDealsCompleted", 0);
        // The saved week ends on 8 March and the clock stands at the 2nd, so the save is still
        // current and its task is the one dealt, with a limit of 3.
        save.SetLong("WeeklyEventRefresh", new DateTime(2026, 3, 8).Ticks);
        save.SetInt("DealsInCurrentlyWeeklyEvent", 5);
        save.SetInt(objective + "DealNumber", 2);
        save.SetInt(objective + "GoalId", s_data.objectiveGoalsLibrary.Single(template => template.name == goal).goalID);
        save.SetInt(objective + "StatValue", 3);
        GameFixture.BeginWeeklyEvents(save);
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealWeeklyEventGame();
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal);
        // With a limit of 3, no box may be open before the first three clicks. The timed deal may
        // be lost before the fourth, which ends the loop; the deal that counts moves goes over its
        // limit with the fourth.
        for (int move = 0; move < 4; move++)
        {
            if (move < 3)
                Assert.False(GameTest.Sees("message-box"));
            game.Click("StockStack");
            game.Run(1);
            Events.DoUpdate(new KRTTimeVals(1, 1));
            if (!logic.IsGameInProgress)
                break;
        }
        game.Run(1);
        Assert.True(GameTest.Sees("message-box"));
        Assert.Equal(goesOn, logic.IsGameInProgress);
    }

    [Fact]
    public void Loading_again_does_not_double_the_weeks()
    {
        var archives = new KRTWeeklyEventsArchives();
        var sunday = new DateTime(2026, 3, 1);
        archives.SetDataForWeek(sunday, sunday.AddDays(6), 8, KRTWeeklyEventBadgeStatus.STARTED, viewed: false, dealsCompleted: 1);
        var save = new KRTDictionaryStorage();
        archives.SaveMyData(save);
        // The archive already holds the week it reads back. If loading added to the list instead
        // of replacing it, the count would be 2.
        archives.LoadMyData(save);
        Assert.Equal(1, archives.GetNumBadgesEarned());
    }
}
