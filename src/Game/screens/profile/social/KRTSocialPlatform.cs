namespace KRT.Social;

/// <summary>A social platform: a service for achievements and leaderboards. Its callbacks may run synchronously.</summary>
public abstract class KRTSocialPlatform
{
    /// <summary>The local user; null on a platform without sign-in.</summary>
    public abstract KRTSocialUser? localUser { get; }

    /// <summary>The callback receives whether the user is signed in.</summary>
    public abstract void Authenticate(KRTSocialUser? user, Action<bool>? callback);

    /// <summary>The callback also receives any error message.</summary>
    public abstract void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback);

    /// <summary>A silent sign-in shows no prompt.</summary>
    public abstract void Authenticate(KRTSocialUser? user, Action<bool>? callback, bool silent);

    public abstract void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback, bool silent);

    public abstract void LoadUsers(string[] userIDs, Action<KRTSocialUser[]?> callback);

    public abstract void LoadFriends(KRTSocialUser? user, Action<bool> callback);

    public abstract KRTSocialAchievement? CreateAchievement();

    public abstract void LoadAchievementDescriptions(Action<string[]?> callback);

    public abstract void LoadAchievements(Action<KRTSocialAchievement[]?> callback);

    public abstract void ReportProgress(string achievementID, double progress, Action<bool>? callback);

    public abstract KRTSocialLeaderboard? CreateLeaderboard();

    public abstract void LoadScores(string boardID, Action<KRTSocialScore[]?> callback);

    public abstract void LoadScores(KRTSocialLeaderboard board, Action<bool> callback);

    public abstract bool GetLoading(KRTSocialLeaderboard board);

    public abstract void ReportScore(long score, string board, Action<bool>? callback);

    public abstract void ShowAchievementsUI();

    public abstract void ShowLeaderboardUI();

    public virtual void ResetAllAchievements() { }
}
