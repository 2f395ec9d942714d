/*
 * Checks how scheduled reminders reach the player, as entries handed to the notification system
 * and as a toast inside the running game. Most tests start a game, schedule through the shared
 * KRTNotificationManager instance with Remind, move time on with Run or the clock's skew, and then
 * ask IsReminded whether the underlined toast text is on the screen. Others put a race, a winning
 * celebration or a replay in the way to see whether the toast waits or stays. The first and last
 * tests talk to the notification services directly.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class ReminderTests
{
    [Fact]
    public void Reminders_reach_the_system_by_kind_and_code()
    {
        using GameTest game = GameFixture.StartAtTable("--now 2026-03-02T10:00");
        var system = new KRTNotificationServices();
        // The service takes a function that supplies the system. The four channels must be there
        // once it is built, before anything is scheduled.
        var service = new WendrelAndroidNotificationService(() => system);
        Assert.Equal(4, system.Channels.Count);
        Assert.DoesNotContain(KRTNotificationManager.NOTIFICATION_CHANNEL_ID_PUZZLE_PIECE, system.Channels);

        KRTNotificationManager reminders = KRTNotificationManager.instance;
        reminders.localNotificationService = service;
        reminders.RefreshLocalNotifications();
        // Subset takes the larger set first, so the codes 7, 8 and 9 must be among those
        // scheduled, and further codes are allowed.
        Assert.Subset(system.ScheduledCodes.ToHashSet(), new HashSet<int> { 7, 8, 9 });
        // A fire date one second in the past must not reach the system.
        reminders.ScheduleLocalNotification(new KRTNotification { requestCode = 15, fireDate = KRTDateTime.Now.AddSeconds(-1) });
        Assert.DoesNotContain(15, system.ScheduledCodes);
        reminders.CancelAllLocalNotifications();
        Assert.Empty(system.ScheduledCodes);

        // They still come when the window has been open for a month.
        KRT.Timer.KRTTimerManager.instance.DoUpdate(new KRTTimeVals(0, 30 * 24 * 3600));
        // After 2,592,000 seconds of timer time, a reminder three seconds ahead must still arrive,
        // and the quotes in its text must come through unchanged.
        reminders.ScheduleLocalNotification(new KRTNotification("Cards", "Time for a \"game\"?")
        {
            requestCode = 99, notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_COME_BACK,
            fireDate = KRTDateTime.Now.AddSeconds(3),
        });
        game.RunUntil(static () => EngineTest.Text("toastLabel") == "<u>Time for a \"game\"?</u>", 15);
    }

    [Theory]
    [InlineData(WindowEventKind.Minimised, 1.5, true)]
    [InlineData(WindowEventKind.Minimised, 2.5, false)]
    [InlineData(WindowEventKind.FocusLost, 1.5, true)]
    [InlineData(WindowEventKind.FocusLost, 2.5, false)]
    [InlineData(null, 1.5, true)]
    public void Reminders_that_fall_due_while_nobody_is_there_are_given_once_on_return(WindowEventKind? leave, double hours, bool isInTime)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Remind lets each reminder expire an hour after it is due. These fall due at 1 and 1.2
        // hours and expire at 2 and 2.2, so a return at 1.5 hours finds both valid and one at 2.5
        // finds neither.
        Remind(KRTDateTime.Now.AddHours(1));
        Remind(KRTDateTime.Now.AddHours(1.2), index: 1);
        if (leave is { } how)
            game.Machine.Window.Send(new WindowEvent(how));
        else
            game.Run(130);
        // Each skew replaces the one before. At 1.1 hours only the first reminder is due, at 1.3
        // both are, and the short runs let the game notice each in turn.
        game.Machine.Clock.Skew = TimeSpan.FromHours(1.1);
        game.Run(10);
        game.Machine.Clock.Skew = TimeSpan.FromHours(1.3);
        game.Run(10);
        game.Machine.Clock.Skew = TimeSpan.FromHours(hours);
        game.Run(10);
        Assert.False(IsReminded());
        // With the focus lost, the two due reminders make two requests for attention. A minimised
        // window, or an open one left without input for 130 seconds, makes none.
        Assert.Equal(leave == WindowEventKind.FocusLost ? 2 : 0, game.Machine.Platform.AttentionRequests);
        if (leave is null)
            game.PointTo(new Vector2(20, 20));
        else
            game.Machine.Window.Send(new WindowEvent(WindowEventKind.FocusGained));
        game.Run(3);
        Assert.Equal(isInTime, IsReminded());
        // Ten seconds later the toast must be gone, with no second one following for the other
        // reminder, which has the same text.
        game.Run(10);
        Assert.False(IsReminded());
    }

    [Fact]
    public void A_reminder_waits_for_the_end_of_a_race()
    {
        using GameTest game = GameFixture.StartRace();
        Remind(KRTDateTime.Now.AddSeconds(1));
        // The reminder is due after one second, so the remaining seven show that the race holds it
        // back.
        game.Run(8);
        Assert.False(IsReminded());
        GameLogic.gameInstance.OnMultiplayerMatchForfeited();
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.RunUntil(IsReminded, 15);
    }

    [Fact]
    public void A_reminder_waits_for_the_end_of_the_celebration()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance;
        TableFixture.LayAlmostWon(logic);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        Remind(KRTDateTime.Now);
        game.RunUntil(logic.IsDoingWinningSequence, 10);
        // The reminder was due before the celebration began. Six seconds in, the sequence must
        // still be running, or the missing toast would prove nothing.
        game.Run(6);
        Assert.True(logic.IsDoingWinningSequence());
        Assert.False(IsReminded());
        GameFixture.WaitForResults(game);
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.RunUntil(IsReminded, 15);
    }

    [Fact]
    public void A_click_on_a_reminder_opens_nothing_over_the_celebration()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameLogic logic = GameLogic.gameInstance;
        TableFixture.LayAlmostWon(logic);
        Remind(KRTDateTime.Now);
        // Here the toast has to be up before the winning move, because a celebration would hold
        // back a new one.
        game.RunUntil(IsReminded, 15);
        game.Run(1);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        game.RunUntil(logic.IsDoingWinningSequence, 10);
        game.Click("clickableArea");
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.IsDailyChallengesUIShowing());
    }

    [Fact]
    public void A_reminder_on_the_screen_runs_out_its_time()
    {
        using var game = GameTest.Start();
        GameLogic logic = GameFixture.StartTable(game);
        logic.DealGame(WendrelDeal.CreateWinningDealForOstrel(
            new(5, SolvedDeals.DrawThreeCards, SolvedDeals.DrawThreeSolution), new(DrawOption.DrawThree)), isReplay: false);
        Remind(KRTDateTime.Now.AddSeconds(1));
        game.RunUntil(IsReminded, 15);
        // The replay starts while the toast is showing. Two seconds later both must be there, so
        // starting a replay does not remove a toast.
        logic.ReplaySolutionForDeal(logic.currDeal!);
        game.Run(2);
        Assert.True(logic.IsGameBeingReplayed);
        Assert.True(IsReminded());
    }

    [Fact]
    public void A_system_without_notifications_allows_none()
    {
        using EngineTest game = EngineTest.Start(static () => { });
        // The supplier throws, yet scheduling and cancelling must return normally. The failure
        // shows only as disabled notifications and the reported error expected below.
        var service = new KRTAndroidNotificationService(static () => throw new InvalidOperationException("none here"));
        service.ScheduleLocalNotification(new KRTNotification("a", "b"));
        service.CancelAllLocalNotifications();
        Assert.False(service.localNotificationsEnabled);
        game.ExpectError("Failed to get the Android Notification Manager!");
    }

    private static void Remind(DateTime time, int index = 0) =>
        KRTNotificationManager.instance.ScheduleLocalNotification(new KRTNotification("", "Play")
        {
            requestCode = KRTNotificationManager.comeBackRequestCodes[index],
            notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_COME_BACK,
            fireDate = time,
            expiryDate = time.AddHours(1),
            userInfo = KRTNotification.Info("isDailyChallengeReminder", true),
        });

    /// <summary>
    /// The visibility check comes first, so the text is read only when the label can be seen.
    /// </summary>
    private static bool IsReminded() => EngineTest.Sees("toastLabel") && EngineTest.Text("toastLabel") == "<u>Play</u>";
}
