/*
 * Drives the social manager through loading, sign-in, reporting and saving, with a fake platform
 * in place of a real service. The nested Manager hands its Platform to KRTEngineSocialPlatform or,
 * without one, falls back to the base class. Reports made through the nested Achievement end up as
 * "id percent" strings in Platform.Reports, so a test can compare both what was sent and in which
 * order. The fakes that answer do so before returning, which lets the tests check callback results
 * on the next line. Each test starts the engine first and disposes of it at the end.
 */
using System.Globalization;
using KRT.Common;
using KRT.Social;

namespace Wendrel.Tests;

public class SocialTests
{
    /// <summary>
    /// The second argument is the value to reach. With smallIsBetter the value must come down to
    /// it, so a time of 59 completes "quick" while 10 wins complete "ten" but only a tenth of
    /// "hundred".
    /// </summary>
    private static readonly KRTSocialAchievementDefinition s_tenWins = new("ten", 10),
        s_hundredWins = new("hundred", 100), s_quick = new("quick", 60, smallIsBetter: true);

    [Fact]
    public void Progress_is_kept_until_somebody_signs_in_and_never_goes_back()
    {
        using var clock = EngineTest.Start(static () => { });
        IdleManagers.AddAnalytics();
        var store = new KRTDictionaryStorage();
        store.SetString(
            "SOCIAL_MANAGER_ACTIVE_ACHIEVEMENTS", "ten\u001F40\u001Enoseparator\u001E\u001F50\u001Eempty\u001F\u001Edone\u001F100\u001E");
        var platform = new Platform();
        KRTSocialManager social = new SceneObject("social").Add<Manager>(m => m.Platform = platform);
        social.LoadMyData(store);
        social.DoFirstUpdate();
        // Nobody is signed in yet, so nothing may be reported. The 60 does not show up later
        // either: after sign-in "ten" is sent with its loaded 40.
        social.SetAchievementProgress("ten", 60);
        Assert.Empty(platform.Reports);

        // The platform knows "ten" at only 20, less than the saved 40, so signing in has to send
        // the higher value. "done" is unknown to it and is sent through a newly created
        // achievement.
        platform.Known = [new Achievement(platform, reported: true) { id = "ten", percentCompleted = 20 }];
        bool? signedIn = null;
        social.SetSocialEnabled(argEnabled: true, s => signedIn = s);
        Assert.True(signedIn);
        Assert.Equal(["ten 40", "done 100"], platform.Reports);

        // The statistics are not handed the social manager, yet their reports arrive in the same
        // platform, so the manager has to exist and be signed in before the calls below.
        var stats = new KRTStatistics(
            [new KRTStatistics.CumulativeRecord("wins"), new KRTStatistics.MinimumRecord("time"), new KRTStatistics.IntRecord("never")]);
        stats.UpdateCumulativeRecord(10, "wins");
        stats.UpdateMinMaxRecord(59, "time");
        // Progress is the share of the goal: 10 wins of 100 give "hundred 10".
        stats.SetIntStatisticAchievementProgress("wins", [s_hundredWins]);
        // Only goals that are met are reported: 10 of 10 completes "ten", 10 of 100 does nothing,
        // and an achievement with an empty id is left out although its goal of 1 is met.
        stats.SetIntStatisticAchievementCompleted("wins", [s_tenWins, s_hundredWins, new KRTSocialAchievementDefinition("", 1)]);
        stats.SetIntStatisticAchievementCompleted("time", [s_quick]);
        // Nothing was ever recorded under "never", and the call adds no report.
        stats.SetIntStatisticAchievementCompleted("never", [s_quick]);
        // Neither call may add a report: 5 is below the 10 already reached, and "ten" is complete
        // already.
        social.SetAchievementProgress("hundred", 5);
        social.SetAchievementCompleted("ten");
        Assert.Equal(["ten 40", "done 100", "hundred 10", "ten 100", "quick 100"], platform.Reports);
        Assert.True(social.IsAchievementCompleted(s_tenWins));

        // Saving writes the records in the order in which they were first met, so "ten" keeps its
        // first place with its new value. The malformed records are gone.
        social.SaveMyData(store);
        Assert.Equal("ten\u001F100\u001Edone\u001F100\u001Ehundred\u001F10\u001Equick\u001F100\u001E",
            store.GetString("SOCIAL_MANAGER_ACTIVE_ACHIEVEMENTS", ""));
    }

    [Theory]
    [InlineData("12.5", ",")]
    [InlineData("12,5", ".")]
    public void Saved_percents_mean_the_same_in_every_culture(string saved, string separator)
    {
        const string key = "SOCIAL_MANAGER_ACTIVE_ACHIEVEMENTS";
        using var clock = EngineTest.Start(static () => { });
        CultureInfo before = CultureInfo.CurrentCulture;
        // InvariantCulture itself is read-only, so its separators can be changed only on a clone.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.NumberDecimalSeparator = separator;
        // The group separator is the other sign, which makes a culture-bound reading go wrong in a
        // visible way: where "," marks decimals, "12.5" would be read as 125.
        culture.NumberFormat.NumberGroupSeparator = separator == "," ? "." : ",";
        var store = new KRTDictionaryStorage();
        store.SetString(key, $"ten\u001F{saved}\u001E");
        KRTSocialManager social = new SceneObject("social").Add<Manager>(static m => m.Platform = new Platform());
        CultureInfo.CurrentCulture = culture;
        try
        {
            social.LoadMyData(store);
            social.DoFirstUpdate();
            social.SaveMyData(store);
        }
        finally
        {
            // The culture belongs to the running thread, so it is put back even when loading
            // throws; otherwise later code on that thread would format numbers with the altered
            // separators.
            CultureInfo.CurrentCulture = before;
        }
        // Both spellings are written back with a point, whatever the culture was while saving.
        Assert.Equal("ten\u001F12.5\u001E", store.GetString(key, ""));
    }

    [Fact]
    public void Without_a_platform_nothing_is_ever_available()
    {
        using var clock = EngineTest.Start(static () => { });
        KRTSocialManager social = new SceneObject("social").Add<Manager>();
        social.DoFirstUpdate();
        bool? signedIn = null;
        social.SetSocialEnabled(argEnabled: true, s => signedIn = s);
        Assert.False(signedIn);
        social.SetAchievementCompleted("ten");
        // The score callback must not run at all here, not even with an empty result.
        social.LoadPlayersLeaderboardScore("wins", static (_, _) => Assert.Fail("There are no scores."));
        Assert.Equal((false, "", false),
            (social.AreSocialFeaturesAvailable, social.GetUserSocialAlias, social.IsAchievementCompleted("ten")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_sign_in_and_a_boards_scores_are_answered_at_once(bool hasPlatform)
    {
        using var clock = EngineTest.Start(static () => { });
        KRTSocialPlatform platform = hasPlatform ? new KRTEngineSocialPlatform(new Platform()) : new KRTDummySocialPlatform();
        List<bool> answers = [];
        // The four forms of Authenticate and LoadScores add one answer each. As the list is
        // compared without any waiting, a callback that came late, twice or not at all would
        // change the count of five.
        platform.Authenticate(platform.localUser, answers.Add);
        platform.Authenticate(platform.localUser, answers.Add, silent: true);
        platform.Authenticate(platform.localUser, (success, _) => answers.Add(success));
        platform.Authenticate(platform.localUser, (success, _) => answers.Add(success), silent: true);
        // Only a single score of 42, the one the fake returns, counts as true, so the dummy
        // platform passes by giving anything else.
        platform.LoadScores("wins", scores => answers.Add(scores is [{ value: 42 }]));
        Assert.Equal(Enumerable.Repeat(hasPlatform, 5), answers);
    }

    private sealed class Manager : KRTSocialManager
    {
        /// <summary>
        /// Has to be set before CreatePlatform runs, which is why the tests assign it in the
        /// callback of Add.
        /// </summary>
        public Platform? Platform;

        protected override bool IsLoginEnabled() => true;

        protected override KRTSocialPlatform CreatePlatform() =>
            Platform is null ? base.CreatePlatform() : new KRTEngineSocialPlatform(Platform);
    }

    private sealed class Achievement(Platform platform, bool reported) : KRTSocialAchievement
    {
        /// <summary>
        /// The date serves as a flag: default means not yet reported, and any other value means
        /// reported.
        /// </summary>
        private DateTime _reported = reported ? DateTime.UnixEpoch : default;

        public override DateTime lastReportedDate => _reported;

        public override void ReportProgress(Action<bool>? callback)
        {
            _reported = DateTime.UnixEpoch;
            platform.Reports.Add($"{id} {percentCompleted}");
        }
    }

    private sealed class Platform : KRTSocialPlatform
    {
        private bool _isSignedIn;

        public List<string> Reports { get; } = [];

        public KRTSocialAchievement[] Known { get; set; } = [];

        /// <summary>
        /// Built anew on each read from the current flag, so a user fetched before Authenticate
        /// still says signed out.
        /// </summary>
        public override KRTSocialUser localUser => new("1", "Ros", _isSignedIn);

        public override void Authenticate(KRTSocialUser? user, Action<bool>? callback) =>
            Authenticate(user, (success, _) => callback?.Invoke(success));

        public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback)
        {
            _isSignedIn = true;
            callback?.Invoke(true, null);
        }

        /// <summary>
        /// The engine platform has to turn silent requests into plain ones. Reaching this overload,
        /// or the one below, means the flag came through, and the test fails.
        /// </summary>
        public override void Authenticate(KRTSocialUser? user, Action<bool>? callback, bool silent) =>
            Assert.Fail("The flag was passed on.");

        public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback, bool silent) =>
            Assert.Fail("The flag was passed on.");

        public override void LoadScores(string boardID, Action<KRTSocialScore[]?> callback) => callback([new("1", 42)]);

        public override KRTSocialAchievement CreateAchievement() => new Achievement(this, reported: false);

        public override void LoadAchievements(Action<KRTSocialAchievement[]?> callback) => callback(Known);

        /// <summary>
        /// The empty methods from here on also ignore their callbacks, so a test that waits for an
        /// answer from one of them needs a real body first.
        /// </summary>
        public override void LoadUsers(string[] userIDs, Action<KRTSocialUser[]?> callback) { }

        public override void LoadFriends(KRTSocialUser? user, Action<bool> callback) { }

        public override void LoadAchievementDescriptions(Action<string[]?> callback) { }

        public override void ReportProgress(string achievementID, double progress, Action<bool>? callback) { }

        public override KRTSocialLeaderboard? CreateLeaderboard() => null;

        public override void LoadScores(KRTSocialLeaderboard board, Action<bool> callback) { }

        public override bool GetLoading(KRTSocialLeaderboard board) => false;

        public override void ReportScore(long score, string board, Action<bool>? callback) { }

        public override void ShowAchievementsUI() { }

        public override void ShowLeaderboardUI() { }
    }
}
