/*
 * Stands in for a social platform by answering with false, null or nothing. Callbacks run before
 * the call returns, so a caller that waits for one isn't left hanging, but it must be ready to be
 * called back that early.
 */
namespace KRT.Social;

/// <summary>The social platform used when there is none: every call fails immediately.</summary>
public sealed class KRTDummySocialPlatform : KRTSocialPlatform
{
    public override KRTSocialUser? localUser => null;

    /// <summary>
    /// The callback is optional here and in the report methods, hence the null check. The load
    /// methods require one and call it directly.
    /// </summary>
    public override void Authenticate(KRTSocialUser? user, Action<bool>? callback) => callback?.Invoke(false);

    public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback) => callback?.Invoke(false, null);

    /// <summary>
    /// There is no sign-in to show or hide, so the silent flag makes no difference.
    /// </summary>
    public override void Authenticate(KRTSocialUser? user, Action<bool>? callback, bool silent) => Authenticate(user, callback);

    public override void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback, bool silent) => Authenticate(user, callback);

    /// <summary>
    /// Passes null, not an empty array, so receivers must tell "failed" from "no users".
    /// </summary>
    public override void LoadUsers(string[] userIDs, Action<KRTSocialUser[]?> callback) => callback(null);

    public override void LoadFriends(KRTSocialUser? user, Action<bool> callback) => callback(false);

    public override KRTSocialAchievement? CreateAchievement() => null;

    public override void LoadAchievementDescriptions(Action<string[]?> callback) => callback(null);

    public override void LoadAchievements(Action<KRTSocialAchievement[]?> callback) => callback(null);

    public override void ReportProgress(string achievementID, double progress, Action<bool>? callback) => callback?.Invoke(false);

    public override KRTSocialLeaderboard? CreateLeaderboard() => null;

    public override void LoadScores(string boardID, Action<KRTSocialScore[]?> callback) => callback(null);

    public override void LoadScores(KRTSocialLeaderboard board, Action<bool> callback) => callback(false);

    /// <summary>
    /// A load is over by the time LoadScores returns, so none is ever in progress.
    /// </summary>
    public override bool GetLoading(KRTSocialLeaderboard board) => false;

    public override void ReportScore(long score, string board, Action<bool>? callback) => callback?.Invoke(false);

    public override void ShowAchievementsUI() { }

    public override void ShowLeaderboardUI() { }
}
