namespace KRT.Social;

/// <summary>A service that keeps achievements and leaderboards. Its answers may come within the call.</summary>
public abstract class KRTSocialPlatform
{
    /// <summary>The player; null where nobody can sign in.</summary>
    public abstract KRTSocialUser? localUser { get; }

    /// <summary>The callback hears whether the user is signed in.</summary>
    public abstract void Authenticate(KRTSocialUser? user, Action<bool>? callback);

    /// <summary>The callback also hears what went wrong.</summary>
    public abstract void Authenticate(KRTSocialUser? user, Action<bool, string?>? callback);

    /// <summary>A silent sign-in asks nothing of the player.</summary>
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
