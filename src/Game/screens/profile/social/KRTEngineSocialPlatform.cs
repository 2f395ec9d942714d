/*
 * Wraps another social platform and passes calls on to it, adding a log line before
 * authentication. Callbacks are handed over unchanged, so when they run and how a null one is
 * treated depend on the active platform. With KRTDummySocialPlatform as the active one, for
 * example, Authenticate reports false before it returns.
 */
using KRT.Common;

namespace KRT.Social;

/// <summary>Forwards to the system's active social platform. A desktop has none of its own, so it is passed in.</summary>
public sealed class KRTEngineSocialPlatform(KRTSocialPlatform active) : KRTSocialPlatform
{
    private const string AUTHENTICATING = "Authenticating the user! Or at least attempting to.";

    /// <summary>
    /// Read from the active platform on each access instead of being cached, so a user who signs in
    /// later is seen here.
    /// </summary>
    public override KRTSocialUser? localUser => active.localUser;

    public override void Authenticate(KRTSocialUser? user, Action<bool>? callback)
    {
        // Logged before the call, so the attempt is on record even if the platform throws or never
        // calls back.
        KRTLogger.Log(AUTHENTICATING);
        active.Authenticate(user, callback);
    }

    public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback)
    {
        KRTLogger.Log(AUTHENTICATING);
        active.Authenticate(user, callback);
    }

    // The active platform decides for itself whether to prompt the player, so both overloads ignore the silent flag.
    public override void Authenticate(KRTSocialUser? user, Action<bool>? callback, bool silent) => Authenticate(user, callback);

    /// <summary>
    /// Goes through the two-argument overload, so a silent attempt is logged too, and passing true
    /// or false has the same effect.
    /// </summary>
    public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback, bool silent) => Authenticate(user, callback);

    public override void LoadUsers(string[] userIDs, Action<KRTSocialUser[]?> callback) => active.LoadUsers(userIDs, callback);

    public override void LoadFriends(KRTSocialUser? user, Action<bool> callback) => active.LoadFriends(user, callback);

    /// <summary>
    /// Returns the active platform's own object, or null if it has none to give, so callers must
    /// check.
    /// </summary>
    public override KRTSocialAchievement? CreateAchievement() => active.CreateAchievement();

    public override void LoadAchievementDescriptions(Action<string[]?> callback) => active.LoadAchievementDescriptions(callback);

    public override void LoadAchievements(Action<KRTSocialAchievement[]?> callback) => active.LoadAchievements(callback);

    public override void ReportProgress(string achievementID, double progress, Action<bool>? callback) =>
        active.ReportProgress(achievementID, progress, callback);

    public override KRTSocialLeaderboard? CreateLeaderboard() => active.CreateLeaderboard();

    public override void LoadScores(string boardID, Action<KRTSocialScore[]?> callback) => active.LoadScores(boardID, callback);

    /// <summary>
    /// Hands the board over unwrapped. A board from CreateLeaderboard was made by the active
    /// platform, so that platform gets its own object back here and in GetLoading.
    /// </summary>
    public override void LoadScores(KRTSocialLeaderboard board, Action<bool> callback) => active.LoadScores(board, callback);

    public override bool GetLoading(KRTSocialLeaderboard board) => active.GetLoading(board);

    public override void ReportScore(long score, string board, Action<bool>? callback) => active.ReportScore(score, board, callback);

    public override void ShowAchievementsUI() => active.ShowAchievementsUI();

    public override void ShowLeaderboardUI() => active.ShowLeaderboardUI();
}
