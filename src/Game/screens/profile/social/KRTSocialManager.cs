using KRT.Ads;
using KRT.Common;
using KRT.Core;

namespace KRT.Social;

/// <summary>
/// Signs the player in to a social platform for achievements and leaderboards. Progress that has not been reported yet is saved and
/// reported later. Dormant: the game has no platform and does not create this manager. To use one, add the manager to the game's scene.
/// </summary>
public partial class KRTSocialManager : KRTSingletonManagerBehaviour<KRTSocialManager>
{
    private const string SOCIAL_ENABLED_KEY = "SOCIAL_MANAGER_ENABLED", ACTIVE_ACHIEVEMENTS_KEY = "SOCIAL_MANAGER_ACTIVE_ACHIEVEMENTS";
    private const string GOOGLE_PLAY_ENABLED_ADPARAM_KEY = "GPGLoginEnabled";

    private string? pendingActiveAchievementsString;
    private bool wasInitialized, achievementsRequested;

    public bool socialEnabled { get; private set; }

    public KRTSocialPlatform? currentPlatform { get; protected set; }

    public bool isAuthenticated => socialEnabled && currentPlatform?.localUser is { authenticated: true };

    /// <summary>Whether the player has ever signed in during this run.</summary>
    public bool IsInitialized => wasInitialized;

    public bool AreSocialFeaturesAvailable => wasInitialized && isAuthenticated;

    public string GetUserSocialAlias => AreSocialFeaturesAvailable ? currentPlatform!.localUser!.userName : "";

    public override void DoFirstUpdate()
    {
        currentPlatform = CreatePlatform();
        ProcessSavedAchievements();
        socialEnabled = IsLoginEnabled();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        socialEnabled = argReader.GetBool(SOCIAL_ENABLED_KEY, socialEnabled);
        pendingActiveAchievementsString = argReader.GetString(ACTIVE_ACHIEVEMENTS_KEY, null);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetBool(SOCIAL_ENABLED_KEY, socialEnabled);
        // Saved achievements that have not been parsed yet are written back unchanged.
        argWriter.SetString(ACTIVE_ACHIEVEMENTS_KEY, pendingActiveAchievementsString ?? DescribeAchievements());
    }

    public virtual void SetSocialEnabled(bool argEnabled) => SetSocialEnabled(argEnabled, null);

    /// <summary>Enabling also signs the user in.</summary>
    public virtual void SetSocialEnabled(bool argEnabled, Action<bool>? argCallback)
    {
        socialEnabled = argEnabled;
        if (argEnabled)
            AuthenticateUser(argCallback, argSilent: false);
    }

    public void AuthenticateUser(Action<bool>? argCallback, bool argSilent) =>
        AuthenticateUser(argCallback is null ? null : (success, _) => argCallback(success), argSilent);

    /// <summary>The callback receives whether the user is signed in, and any error message.</summary>
    public void AuthenticateUser(Action<bool, string?>? argCallback, bool argSilent)
    {
        socialEnabled = IsLoginEnabled();
        if (socialEnabled)
        {
            if (argCallback is not null && !wasInitialized)
                argCallback += (success, _) => OnInitialAuthentication(success);
            if (!isAuthenticated)
            {
                currentPlatform?.Authenticate(currentPlatform.localUser, argCallback, argSilent);
                return;
            }
        }
        argCallback?.Invoke(socialEnabled, null);
    }

    public virtual void ShowLeaderboardsUI()
    {
        if (AreSocialFeaturesAvailable)
            currentPlatform!.ShowLeaderboardUI();
    }

    public virtual void ReportLeaderboardScore(string argBoard, long argScore)
    {
        if (AreSocialFeaturesAvailable)
            currentPlatform!.ReportScore(argScore, argBoard, null);
    }

    /// <summary>Loads the player's all-time best score. The callback receives whether that succeeded, and the score.</summary>
    public void LoadPlayersLeaderboardScore(string argBoard, Action<bool, long>? argCallback)
    {
        if (argCallback is null || !AreSocialFeaturesAvailable || currentPlatform!.CreateLeaderboard() is not { } board)
            return;
        (board.id, board.timeScope, board.userFilter) = (argBoard, KRTSocialTimeScope.AllTime, [currentPlatform.localUser!.id]);
        LoadSocialScores(argCallback, board);
    }

    public virtual void LoadSocialScores(Action<bool, long> argCallback, KRTSocialLeaderboard argBoard) =>
        currentPlatform?.LoadScores(argBoard, success => argCallback(success, success ? argBoard.localUserScore : 0));

    /// <summary>Whether an ad parameter (remote configuration) enables signing in.</summary>
    protected virtual bool IsLoginEnabled() =>
        KRTAdManager.instance.GetAdParamBool(GOOGLE_PLAY_ENABLED_ADPARAM_KEY, defaultValue: false);

    /// <summary>Creates the social platform. A product that has one overrides this.</summary>
    protected virtual KRTSocialPlatform CreatePlatform() => new KRTDummySocialPlatform();

    protected virtual void OnInitialAuthentication(bool argSuccess)
    {
        if (!argSuccess)
            return;
        wasInitialized = true;
        if (achievementsRequested)
            return;
        achievementsRequested = true;
        currentPlatform?.LoadAchievements(OnInProgressAchievementsLoaded);
    }
}
