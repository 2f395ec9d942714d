using System.Text;
using KRT.Common;
using KRT.Timer;

namespace Wendrel.Tests;

/// <summary>The orders of start and resume, as they look from the reminders, the device and the game manager's hooks.</summary>
public class OrderTests
{
    /// <summary>
    /// Clear is noted by ClearAllLocalNotifications and Refresh by CancelAllLocalNotifications of
    /// the Reminders class below, so a refresh is seen here by the cancelling it does.
    /// </summary>
    private const string Clear = "clear reminders", Refresh = "refresh reminders";

    /// <summary>
    /// Both cases expect the same entries and differ in the place of "dismiss": at the very end
    /// when there was no earlier run, and ahead of the daily events when there was one.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { "load", Clear, "label hidden", "daily events", "restores", Clear, Refresh, "dismiss" })]
    [InlineData(true, new[] { "load", Clear, "label hidden", "dismiss", "daily events", "restores", Clear, Refresh })]
    public void Only_the_first_run_keeps_the_loading_screen_beyond_the_first_update(bool ranBefore, string[] expected)
    {
        using EngineTest? first = ranBefore ? StartFramework(new Diary(), earlier: null) : null;
        // The earlier run writes into a diary of its own, so its calls stay out of the list
        // compared below. It is closed before its state is handed to the next start.
        first?.Run(0.5);
        first?.Close();

        var diary = new Diary();
        using EngineTest game = StartFramework(diary, first);
        // The dismissal is the last thing a first run does, so waiting for this flag covers the
        // whole list. The start fails the test if that takes longer than 2.5 seconds.
        game.RunUntil(static () => KRTGameManagerBase._dismissLoadingScreen, 2.5);
        Assert.Equal(expected, diary.Entries);
    }

    [Fact]
    public void The_first_update_brings_the_managers_up_in_order()
    {
        // The hash covers the score text followed by the salt, so the text hashed here must be the
        // same "250" that the link carries in vcsrst. "Vegas restored" waits for that same number.
        string hash = KRTUtil.CalcMD5("250" + GameManager.VEGAS_RESTORE_MD5_SALT);
        using var game = GameTest.Start($"--link wendrel://launch?vcsrst=250&vcsrsth={hash}");
        game.RunUntil(static () => GameManager.AsGM is not null);
        var diary = new Diary
        {
            ["save loaded"] = static () => GameManager.AsGM!.isFreshInstall,
            ["analytics ready"] = static () => KRTAnalyticsManager.instance.isAdvertisingIDReady,
            ["progression ready"] = static () => KRTProgressionManager.IsInitialized,
            ["Vegas restored"] = static () => GameLogic.gameInstance.vegasCumulativeScore == 250,
            ["initialized"] = static () => GameManager.AsGM!.isInitialized,
        };
        // From here on reminder calls are noted; the first one expected is a Clear, after the save
        // has been loaded.
        KRTNotificationManager.instance.localNotificationService = new Reminders(diary);
        KRTUtil.device = new Device(diary);
        Content.Register(["", ".txt", ".xml", ".json", ".csv"], (bytes, path) =>
        {
            // Reading these two files marks points in the start that no overridden method would
            // show. Other files are decoded without an entry.
            if (path is "data/BuiltInAdparams/Default" or "screens/deal-number")
                diary.Note(path);
            return Encoding.UTF8.GetString(bytes);
        });

        game.RunUntil(static () => GameManager.AsGM!.isInitialized);
        Assert.Equal(
            [
                "save loaded", Clear, "data/BuiltInAdparams/Default", "analytics ready", "screens/deal-number", "progression ready",
                "process killer 600", "Vegas restored", "region", "initialized", Clear, Refresh,
            ],
            diary.Entries);
    }

    /// <summary>
    /// In the second case the daily notifications are found switched off on resume, followed by a
    /// refresh, before the goals reminder counts as opened. Both cases begin with the due reminders
    /// and end with Clear and Refresh.
    /// </summary>
    [Theory]
    [InlineData(false, null, new[] { "show due", Clear, Refresh })]
    [InlineData(true, """{"isNewGoalsReminder":true}""", new[] { "show due", "daily forbidden", Refresh, "opened", Clear, Refresh })]
    public void A_resume_asks_the_features_first_and_refreshes_the_reminders_last(bool remindsDaily, string? reminder, string[] expected)
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Minimise();
        var diary = new Diary { ["opened"] = static () => GameManager.AsGM!.enteredFromGoalsNotification };
        if (remindsDaily)
        {
            KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
            daily.EnableNotifications(callback: null, onlyEnableIfPermissionGranted: false);
            diary["daily forbidden"] = () => !daily.notificationsEnabled;
        }
        // Put in after minimising and after EnableNotifications, so that reminder calls made by
        // those do not reach the diary.
        KRTNotificationManager.instance.localNotificationService = new Reminders(diary);
        GameManager.AsGM!.notificationData = reminder;

        game.Restore();
        Assert.Equal(expected, diary.Entries);
    }

    private static EngineTest StartFramework(Diary diary, EngineTest? earlier) => EngineTest.Start(
        () =>
        {
            SceneObject scene = IdleManagers.CreateFrameworkScene();
            // The reminder service goes in before the manager is added, because the manager clears
            // the reminders right after loading and that call has to be noted.
            KRTNotificationManager.instance.localNotificationService = new Reminders(diary);
            Label label = new SceneObject("debug").Add<Label>();
            diary["label hidden"] = () => !label.Object.Active;
            IdleManagers.AddForGameManager();
            scene.Add<Framework>(manager => (manager.Diary, manager.debugLabel) = (diary, label));
        },
        earlier: earlier);

    /// <summary>Notes calls, and before each one the watched conditions that have come true since the last.</summary>
    private sealed class Diary
    {
        /// <summary>
        /// A list, not a dictionary: when several conditions have come true since the last call,
        /// they are entered in the order in which they were added.
        /// </summary>
        private readonly List<(string Name, Func<bool> IsTrue)> _watched = [];

        public List<string> Entries { get; } = [];

        /// <summary>
        /// Having a setter lets conditions stand in an object initializer. It adds and does not
        /// replace, so a name set twice is watched twice but still entered once.
        /// </summary>
        public Func<bool> this[string name] { set => _watched.Add((name, value)); }

        public void Note(string call)
        {
            // Conditions go in ahead of the call that reveals them. If isFreshInstall has become
            // true by the first Clear, the entries read "save loaded", "clear reminders". A name
            // already entered is not tested again, even if its condition turns false later,
            // whereas calls are entered each time they happen.
            foreach ((string name, Func<bool> isTrue) in _watched)
            {
                if (!Entries.Contains(name) && isTrue())
                    Entries.Add(name);
            }
            Entries.Add(call);
        }
    }

    private sealed class Reminders(Diary diary) : KRTLocalNotificationServiceBase
    {
        public override void ShowDueLocalNotifications() => diary.Note("show due");

        public override void ClearAllLocalNotifications() => diary.Note(Clear);

        public override void CancelAllLocalNotifications() => diary.Note(Refresh);
    }

    private sealed class Device(Diary diary) : KRTDevice
    {
        public override void EndWhenHidden(int seconds, bool enableLogging) => diary.Note($"process killer {seconds}");

        public override string GetCountryCode(bool useLocaleOnly)
        {
            // Only a lookup that goes beyond the locale is noted; one limited to the locale gets
            // its answer without an entry.
            if (!useLocaleOnly)
                diary.Note("region");
            return "US";
        }
    }

    private sealed class Framework : KRTGameManagerBase
    {
        /// <summary>
        /// Begins with a diary nobody reads, which StartFramework replaces with the test's own as
        /// it adds the manager.
        /// </summary>
        public Diary Diary { get; set; } = new();

        public override KRTUserSettings baseSettings { get; } = new();

        /// <summary>The idle table is not part of this game.</summary>
        public override KRTGameLogic? gameLogicBase => null;

        public override void PauseGameplayTimer() { }

        public override void DismissLoadingScreen()
        {
            // Noted before the base method runs, so the entry stands ahead of whatever that method
            // sets off.
            Diary.Note("dismiss");
            base.DismissLoadingScreen();
        }

        protected override void LoadPreferences(KRTIStorageReader reader)
        {
            Diary.Note("load");
            base.LoadPreferences(reader);
        }

        protected override void DoUpdate(KRTTimeVals argTimeVals) => KRTTimerManager.instance.DoUpdate(argTimeVals);

        protected override void DoDailyEvents(
            KRTTimeSpan argTimeSinceInstall, KRTTimeSpan argTimeSinceLastRun, KRTTimeSpan argTimeSinceInstallAndLastRun) =>
            Diary.Note("daily events");

        protected override void AttemptPendingRestore() => Diary.Note("restores");
    }
}
