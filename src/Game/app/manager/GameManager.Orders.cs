/*
 * Fixes the sequence in which this game's managers work together. AddFirstUpdateSteps builds the
 * list of startup actions, DoUpdate passes each frame's time step on, and AddSaveParts lists what
 * is stored. Each override also calls its base version, and the place of that call is part of the
 * order. When adding a manager, decide its position in each of these methods separately, since the
 * three sequences differ.
 */
using KRT.Ads;
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.CrossPromotion;
using KRT.Goals;
using KRT.SpecialEvents;
using KRT.Timer;
using KRT.UI;
using KRT.UserDataRights;
using KRT.WinningDeals;

namespace Wendrel;

// The order in which the managers get their first update, are updated each frame, and are loaded and saved. A later entry may rely on the
// earlier ones.
public sealed partial class GameManager
{
    private const float SECONDS_BEFORE_SETTINGS_REPORT = 10;
    private const int PROCESS_KILLER_DEFAULT_SECONDS = 600;

    /// <summary>
    /// This only fills the list; the steps run later. An entry written as instance.Method reads its
    /// instance while the list is built, so that manager must already exist. An entry written as a
    /// lambda reads it when the step runs, which also allows the null check for the user data
    /// rights manager.
    /// </summary>
    protected override void AddFirstUpdateSteps(List<Action> steps)
    {
        // These go before the base class's steps, so leaderboards are registered ahead of them.
        steps.AddRange([KRTThreadManager.instance.DoFirstUpdate, KRTABTestManager.instance.DoFirstUpdate, RegisterLocalLeaderboards]);
        base.AddFirstUpdateSteps(steps);
        // Several steps depend on their neighbours. The fresh install flag is set before the tests
        // are initialized with it, the profile is handed to the progression manager before a
        // pending restore is attempted, and the Vegas score is restored after the game logic's
        // first update. The ad manager's early update gets a zero time step, so no time passes for
        // it.
        steps.AddRange(
        [
            () => KRTABTestManager.instance.isFreshInstall = isFreshInstall,
            () => KRTAnalyticsManager.instance.conversionAnalytics.freshInstallDateTime = freshInstallDateTime,
            () => KRTAdManager.instance.onInternalBannerAdClicked.Subscribe(OnInternalBannerAdClicked),
            KRTAdManager.instance.DoFirstUpdate,
            () => KRTAdManager.instance.InitializeAds(true),
            () => KRTAdManager.instance.DoUpdate(KRTTimeVals.ZERO),
            KRTCrossPromoGameList.SendInstalledGameCheckEvent,
            KRTAnalyticsManager.instance.DoFirstUpdate,
            () => KRTABTestManager.instance.InitializeTests(isFreshInstall),
            KRTTimerManager.instance.DoFirstUpdate,
            KRTTweenManager.instance.DoFirstUpdate,
            KRTUIManager.instance.DoFirstUpdate,
            KRTTouchInputManager.instance.DoFirstUpdate,
            gameLogic.DoFirstUpdate,
            KRTMultiplayerManager.instance.DoFirstUpdate,
            KRTAudioManager.instance.DoFirstUpdate,
            KRTPlayableWinningDealsManager.instance.DoFirstUpdate,
            KRTPlayerIDManager.instance.DoFirstUpdate,
            KRTNotificationManager.instance.DoFirstUpdate,
            KRTSpecialEventsManager.instance.DoFirstUpdate,
            KRTDailyChallengesManager.instance.DoFirstUpdate,
            KRTProgressionManager.instance.DoFirstUpdate,
            () => KRTProgressionManager.instance.SetProgressionProfile(playerProfile),
            AttemptPendingRestore,
            KRTGoalsManager.instance.DoFirstUpdate,
            WendrelGoalsManager.gameInstance.UpdateGameStateForGoalsUnlock,
            () => KRTFrameRateLimiter.SetFrameRate(DEFAULT_TARGET_FRAME_RATE),
            () => KRTUtil.AndroidCreateProcessKiller(PROCESS_KILLER_DEFAULT_SECONDS, enableLogging: false),
            RestoreVegasScore,
            () => KRTUserDataRightsManager.instance?.DoFirstUpdate(),
            () => KRTTimerManager.instance.StartCountdownTimer(
                SECONDS_BEFORE_SETTINGS_REPORT, static _ => WendrelAnalytics.gameInstance.UpdateSettingsParameters()),
            ReportStart,
            ScheduleUserAuthentication,
            () =>
            {
                // The pattern also fails if the game logic is null. A multiplayer match or a start
                // without a running game caches nothing.
                if (gameLogic is { IsGameInProgress: true, IsPlayingMultiplayerMatch: false } logic)
                    logic.CacheWinningAnimation();
            },
            DeleteNotificationChannelsOnce,
        ]);
    }

    // A leaderboard must be registered before the save is loaded, or its games are not read.
    private static void RegisterLocalLeaderboards()
    {
        // One leaderboard is registered for each draw option, so a new enum value gets its own
        // without a change here.
        foreach (DrawOption option in Enum.GetValues<DrawOption>())
            KRTLocalLeaderboardsManager.instance.RegisterLeaderboard(GameLogic.GetLocalLeaderboardType(option));
    }

    protected override void HandleAdParamsReady()
    {
        // The reporter is initialized from the ad manager, so it has to wait until the ad params
        // are ready.
        base.HandleAdParamsReady();
        KRTPerformanceReporter.instance.Initialize(KRTAdManager.instance);
    }

    /// <summary>
    /// Touch input is updated before the game logic and the UI after it, so the UI's update follows
    /// the game's changes of the same frame. The frame rate limiter comes last, when the others
    /// have had their turn.
    /// </summary>
    protected override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        KRTThreadManager.instance.DoUpdate(argTimeVals);
        KRTTimerManager.instance.DoUpdate(argTimeVals);
        KRTTweenManager.instance.DoUpdate(argTimeVals);
        KRTTouchInputManager.instance.DoUpdate(argTimeVals);
        gameLogic.DoUpdate(argTimeVals);
        KRTMultiplayerManager.instance.DoUpdate(argTimeVals);
        KRTUIManager.instance.DoUpdate(argTimeVals);
        KRTAudioManager.instance.DoUpdate(argTimeVals);
        KRTAdManager.instance.DoUpdate(argTimeVals);
        KRTPlayerIDManager.instance.DoUpdate(argTimeVals);
        KRTProgressionManager.instance.DoUpdate(argTimeVals);
        KRTGoalsManager.instance.DoUpdate(argTimeVals);
        KRTPerformanceReporter.instance.CountFrame(argTimeVals);
        UpdateFrameRateLimiter(argTimeVals);
    }

    protected override void LoadPreferences(KRTIStorageReader reader)
    {
        base.LoadPreferences(reader);
        // Runs after the base class has loaded the preferences.
        KRTPlayableWinningDealsManager.instance.FillCache();
    }

    protected override void AddSaveParts(KRTSaveParts parts)
    {
        base.AddSaveParts(parts);
        parts.Add(
            KRTThreadManager.instance, KRTAnalyticsManager.instance, KRTABTestManager.instance, playerProfile,
            KRTProgressionManager.instance, gameLogic, KRTAdManager.instance, appRater, KRTPlayableWinningDealsManager.instance,
            KRTDailyChallengesManager.instance, KRTPlayerIDManager.instance, KRTMultiplayerManager.instance,
            KRTPerformanceReporter.instance, KRTSpecialEventsManager.instance);
        // The flags have no object of their own, so they are added as a pair of methods. The two
        // must stay in step.
        parts.Add(SaveFlags, LoadFlags);
    }
}
