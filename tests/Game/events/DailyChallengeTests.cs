/*
 * Plays daily challenges through the menus, the calendar, the trophy room and the prompts, and
 * checks what the archive keeps. Start opens a table at ten o'clock on 12 March 2026 unless the
 * options say otherwise, and WaitForDeal holds a test until the deal of a given day is ready.
 * Tests that need a history write it with SetDataForDay before they open a view. For a restart the
 * old game is handed to GameTest.Start, so that the new one carries on from it; within one game,
 * time passes by raising the clock's skew.
 */
using KRT.Common;
using KRT.UI;
using KRT.UI.Popups;
using KRT.UI.TrophyRoom;
using Status = KRT.Common.KRTDailyChallengeStatus;

namespace Wendrel.Tests;

/// <summary>A deal for every day: from the play menu to its crown, and back on the next day.</summary>
public class DailyChallengeTests
{
    private static readonly DateTime s_day = new(2026, 3, 12);

    /// <summary>
    /// This and the two properties below read the static instance at each use, because a test that
    /// restarts the game must reach the new game's objects.
    /// </summary>
    private static KRTDailyChallengesManager Daily => KRTDailyChallengesManager.instance;

    private static GameLogic Logic => GameLogic.gameInstance!;

    private static KRTUIManager UI => KRTUIManager.instance;

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void The_first_challenge_is_dealt_at_once_and_later_the_calendar_opens_with_its_crown(string options)
    {
        using GameTest game = Start(options);
        // Before the first challenge this path deals today's at once; in the second game the same
        // clicks open the calendar.
        ChooseInPlayMenu(game);
        WaitForDeal(game, s_day);
        GameFixture.Win(game);
        Assert.Equal(Status.CompletedOnTime, Daily.archives.GetStatusForDay(s_day));
        game.Run(1);
        // Not even a power cut takes a crown away.
        game.Kill();

        using GameTest next = GameFixture.WaitForTable(GameTest.Start(options + " --now 2026-03-13T10:00", game));
        ChooseInPlayMenu(next);
        next.Run(1);
        // The first visit explains itself.
        Assert.True(UI.IsShowingUI<KRTDailyChallengeFTUEController>());
        next.Press(Key.Escape);
        next.Run(0.5);
        Assert.Equal(": 1", GameTest.Text("totalCrownsEarnedLabel"));
        Assert.Equal(s_day.AddDays(1), UI.dailyChallengesMenu!.selectedDay);
        Assert.Equal("Play", GameTest.Text("playButtonParent/playButton"));
        next.Click("playButtonParent/playButton");
        WaitForDeal(next, s_day.AddDays(1));
        // This opens the calendar from the table, where the day already dealt offers Replay
        // instead of Play.
        next.Click("buttonDealType");
        next.Run(0.5);
        Assert.Equal("Replay", GameTest.Text("playButtonParent/playButton"));
    }

    /// <summary>
    /// The challenge is dealt at 23:58 and won after midnight. It still counts as on time, since it
    /// was dealt on its own day; dealt again at 00:05, the same win is late.
    /// </summary>
    [Theory]
    [InlineData(false, Status.CompletedOnTime)]
    [InlineData(true, Status.CompletedLate)]
    public void A_challenge_belongs_to_the_day_on_which_it_was_dealt(bool dealAgainAfterMidnight, Status expected)
    {
        using GameTest game = Start("--now 2026-03-12T23:58");
        ChooseInPlayMenu(game);
        WaitForDeal(game, s_day);
        game.Close();
        using GameTest next = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-13T00:05", game));
        Assert.Equal(s_day, Logic.currDeal!.date);
        if (dealAgainAfterMidnight)
        {
            Logic.DealReplay();
            WaitForDeal(next, s_day);
        }
        GameFixture.Win(next);
        Assert.Equal(expected, Daily.archives.GetStatusForDay(s_day));
        // The first crown without a jewel is explained, once.
        Assert.Equal(
            dealAgainAfterMidnight, UI.IsShowingUI<KRTMessageBoxController>() && GameTest.Text("titleText") == "You earned a crown");
    }

    [Fact]
    public void The_calendar_turns_its_months_and_says_why_it_goes_no_further()
    {
        using GameTest game = Start("--screen 1600x1000@96");
        // Without this, the explanation for first visitors would lie over the calendar.
        Daily.hasViewedDailyChallengeMenu = true;
        // Leaves 20 February as the one day of its month not won, so the calendar selects it on
        // turning back.
        for (int day = 1; day <= 28; day++)
            Daily.SetDataForDay(new DateTime(2026, 2, day), day == 20 ? Status.Attempted : Status.CompletedOnTime, 1, 1, 1);
        UI.ShowDailyChallengesUI();
        game.Run(1);
        Assert.Equal("March", GameTest.Text("headerLabel"));

        game.Click("previous");
        game.Run(0.5);
        Assert.Equal(("February", new DateTime(2026, 2, 20)), (GameTest.Text("headerLabel"), UI.dailyChallengesMenu!.selectedDay));
        // January is not open in March, so the button brings a message and the calendar stays on
        // February.
        game.Click("previous");
        game.Run(0.5);
        Assert.True(UI.IsShowingUI<KRTMessageBoxController>());
        game.Press(Key.Escape);
        game.Run(0.5);

        // A drag to the left turns to the following month, where today is selected again.
        game.Drag("month", new Vector2(-400, 10), 0.1);
        game.Run(0.5);
        Assert.Equal(("March", s_day), (GameTest.Text("headerLabel"), UI.dailyChallengesMenu.selectedDay));
        game.Resize(900, 1400);
        Assert.Equal("March", GameTest.Text("headerLabel"));

        // Midnight passes while it is open.
        game.Machine.Clock.Skew += TimeSpan.FromHours(15);
        // 10:00 plus 15 hours is 01:00 on 13 March, so the tag on the 12th has to go while the
        // calendar stays open.
        game.Run(0.5);
        Assert.False(GameTest.Sees("todayTag"));
    }

    [Fact]
    public void The_trophy_room_goes_back_to_the_years_with_trophies()
    {
        using GameTest game = Start("--screen 1600x1000@96");
        // July is the one month of 2025 with crowns, so the step back a year lands there. With all
        // 31 days won, no next trophy is left to count towards.
        for (int day = 1; day <= 31; day++)
            Daily.SetDataForDay(new DateTime(2025, 7, day), Status.CompletedOnTime, 1, 1, 1);
        Daily.hasViewedDailyChallengeMenu = true;
        UI.ShowDailyChallengesUI();
        game.Run(1);
        game.Click("trophyRoomButton");
        game.Run(0.5);
        Assert.Equal("March 2026", GameTest.Text("monthYearText"));
        game.Click("previousYearButton");
        game.Run(0.5);
        Assert.Equal(("July 2025", "31 of 31 challenges won"), (GameTest.Text("monthYearText"), GameTest.Text("solvedText")));
        Assert.False(GameTest.Sees("numberUntilNextText"));
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(UI.IsShowingUI<KRTTrophyRoomPopupController>());
        Assert.True(UI.IsDailyChallengesUIShowing());
    }

    [Fact]
    public void The_tenth_crown_of_a_month_brings_its_trophy()
    {
        using GameTest game = Start("");
        // Nine crowns before today make today's win the tenth, which earns bronze.
        for (int day = 1; day <= 9; day++)
            Daily.SetDataForDay(new DateTime(2026, 3, day), Status.CompletedOnTime, 1, 1, 1);
        UI.DealCurrentDailyChallenge(0);
        WaitForDeal(game, s_day);
        // The table is laid one move short of a win, so the move below ends the game.
        TableFixture.LayAlmostWon(Logic);
        Logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(static () => GameTest.Sees("iconRoot"), 60);
        // The crown finds its day in whatever window, and nothing stops it.
        game.Run(1.6);
        game.Resize(900, 1400);
        game.Press(Key.Escape);
        GameFixture.WaitForResults(game);
        Assert.Equal(new KRTDailyChallengeResults(Status.CompletedOnTime, KRTDailyChallengeTrophyType.Bronze), Logic.dailyChallengeResults);
    }

    [Fact]
    public void A_link_gives_crowns_back()
    {
        // From 30 June to 2 July 2014; the first of them lies before the game.
        long code = (2014L << 48) | (6L << 40) | (30L << 32) | (2014L << 16) | (7 << 8) | 2;
        // The code packs two dates: year, month and day of the start from bits 48, 40 and 32,
        // those of the end from bits 16, 8 and 0. The hash is taken over the code's digits
        // followed by the salt.
        string hash = KRTUtil.CalcMD5(code + KRTDailyChallengesCrownRestore.MD5_SALT);
        using GameTest game = Start($"--link wendrel://parameters?dccr={code}&dccrh={hash}");
        Assert.Equal(2, Daily.archives.totalChallengesCompleted);
        // This hash belongs to another code, so the call refuses and the total stays at 2.
        Assert.False(KRTDailyChallengesCrownRestore.RestoreCrowns(Daily.archives, "1", hash));
        Assert.Equal(2, Daily.archives.totalChallengesCompleted);

        // Restoring over a day with a real result succeeds but leaves its score, time and moves as
        // they were.
        var day = new DateTime(2014, 7, 1);
        Daily.archives.SetDataForDay(day, Status.CompletedOnTime, 600, 240, 110);
        Assert.True(KRTDailyChallengesCrownRestore.RestoreCrowns(Daily.archives, $"{code}", hash));
        KRTDailyChallengesDayArchive record = Daily.archives.GetArchiveForDay(day, createIfMissing: false)!;
        Assert.Equal((600, 240, 110), (record.score, record.time, record.moves));

        // Adding 400 to the end year stretches the range from 2014 to 2414. The hash matches, so
        // the refusal comes from the dates.
        string endless = $"{code + (400L << 16)}";
        Assert.False(KRTDailyChallengesCrownRestore.RestoreCrowns(
            Daily.archives, endless, KRTUtil.CalcMD5(endless + KRTDailyChallengesCrownRestore.MD5_SALT)));
    }

    [Fact]
    public void Who_fails_again_and_again_is_offered_the_solution()
    {
        using GameTest game = Start("");
        UI.DealCurrentDailyChallenge(0);
        WaitForDeal(game, s_day);
        // An attempt is one move from stock to waste, then DealReplay. No box may show as the
        // first or second attempt begins; it comes after the second replay.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            game.Run(1);
            Assert.False(UI.IsShowingUI<KRTMessageBoxController>());
            Logic.HandleMoveMade(new KRTMoveData(Logic.playfield.stock!, Logic.playfield.waste!, 1, 0, -1, isUndo: false));
            game.Run(0.5);
            Logic.DealReplay();
        }
        game.RunUntil(static () => UI.IsShowingUI<KRTMessageBoxController>(), 5);
        game.Run(1);
        game.Click("button2");
        game.RunUntil(static () => Logic.IsGameBeingReplayed, 5);
    }

    [Fact]
    public void The_last_week_of_a_month_offers_the_days_that_are_about_to_close()
    {
        using GameTest game = Start("--now 2026-03-24T10:00");
        KRTDailyChallengeMonthExpirationNotification notice = GameManager.AsGM!.dailyChallengeMonthExpirationNotification;
        // With 24 to 28 February won, the 23rd is the latest day of that month still to win, and
        // so the one the notice deals.
        for (int day = 24; day <= 28; day++)
            Daily.SetDataForDay(new DateTime(2026, 2, day), Status.CompletedLate, 1, 1, 1);
        // On a fresh install the notice stays away although the date is right.
        Assert.False(notice.AttemptToShow());
        GameManager.AsGM.isFreshInstall = false;
        // 23 March is one day too soon; 24 March already counts.
        Assert.False(notice.ShouldShow(new DateTime(2026, 3, 23)));
        Assert.True(notice.AttemptToShow());
        game.Run(1);
        Assert.Contains("February challenges are available until April", GameTest.Text("mainText"), StringComparison.Ordinal);
        game.Click("button2");
        WaitForDeal(game, new DateTime(2026, 2, 23));
        Assert.False(notice.AttemptToShow());
    }

    [Fact]
    public void Reminders_come_while_the_game_is_open_and_lead_to_the_calendar()
    {
        using GameTest game = Start("");
        Daily.hasViewedDailyChallengeMenu = true;
        Daily.EnableNotifications(null, onlyEnableIfPermissionGranted: true);
        // Opened by hand, the calendar would select the next challenge to win.
        Daily.SetDataForDay(s_day.AddDays(1), Status.CompletedOnTime, 1, 1, 1);
        // 34 hours after 10:00 on the 12th is 20:00 on the 13th, when the reminder is due.
        game.Machine.Clock.Skew += TimeSpan.FromHours(34);
        game.RunUntil(static () => GameTest.Sees("toastLabel"), 10);
        game.Run(0.5);
        game.Click("clickableArea");
        game.Run(1);
        Assert.True(UI.IsDailyChallengesUIShowing());
        Assert.Equal(s_day.AddDays(1), UI.dailyChallengesMenu!.selectedDay);
    }

    private static GameTest Start(string options)
    {
        // The options come last, because tests that bring their own --now count on it to replace
        // the one given here.
        GameTest game = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-12T10:00 " + options));
        // Its message box would get in the way.
        GameManager.AsGM!.tapMovePrompt?.Complete();
        return game;
    }

    private static void ChooseInPlayMenu(GameTest game)
    {
        game.Click("playButton");
        game.Run(0.5);
        game.Click("dailyChallengeButton");
    }

    /// <summary>
    /// The state must be Normal as well, so that callers can move cards straight away. While there
    /// is no current deal the pattern does not match, and the wait goes on.
    /// </summary>
    private static void WaitForDeal(GameTest game, DateTime day) => game.RunUntil(
        () => Logic is { currDeal.type: KRTDealBase.Type.Daily, gameState: KRTGameLogic.State.Normal } && Logic.currDeal.date == day, 15);
}
