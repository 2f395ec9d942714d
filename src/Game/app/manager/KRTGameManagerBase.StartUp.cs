using KRT.Ads;
using KRT.Loading;
using KRT.Timer;

namespace KRT.Common;

// Startup, from the creation of the game scene until the player can act.
public abstract partial class KRTGameManagerBase
{
    private static readonly Static<bool> s_dismissLoadingScreen = new();

    private readonly List<Action> _firstUpdateSteps = [];
    private int _firstUpdateStepsDone;
    private bool _dismissWhenInitialized, hasEverPerformedATTPromptStartupDelay;

    /// <summary>Set once, when the loading screen may be dismissed. The loading screen polls it every frame.</summary>
    public static bool _dismissLoadingScreen => s_dismissLoadingScreen.Value;

    /// <summary>The longest time that a first run waits for the ad params (remote configuration), in seconds.</summary>
    public virtual float loadingScreenAdParamsTimeout => 2;

    public KRTFrameRateLimiter? frameRateLimiter { get; private set; }

    /// <summary>Idle seconds and frames per second of each step.</summary>
    public KRTIntTuple[] FramerateLimiterSteps { get; set; } = [new(0, 60), new(0, 20), new(45, 10)];

    protected override void OnCreate()
    {
        if (instance is { } registered)
        {
            KRTLogger.LogError(
                "CRITICAL ERROR - Loading GameManager[" + Object.Name + "], instance already exists[" + registered.Object.Name + "]");
        }
        else
        {
            s_instance.Value = this;
            isPaused = false;
            gameBootDateTime = KRTDateTime.Now;
            nicknameManager = new KRTNickname(new KRTNicknameAndroid());
            ListenToWindow();
        }
        baseSettings.LoadEnginePlayerPrefValues();
        frameRateLimiter = new KRTFrameRateLimiter(FramerateLimiterSteps);
        appRater = new KRTAppRater(GetAppTitle());
    }

    protected override void OnStart()
    {
        if (instance != this)
            return;
        ListenToLinks();
        HandleLaunchFromNotification();
        surveyPrompter = new KRTSurveyPrompter(new KRTAdParamsSurveyDataProvider(this, KRTAdManager.instance));
    }

    public virtual bool ShouldWaitForAdParamsToDismissLoadingScreen() => !hasEverPerformedATTPromptStartupDelay;

    /// <summary>Dismisses the loading screen now, or as soon as the game is initialized.</summary>
    public virtual void DismissLoadingScreen()
    {
        if (_dismissLoadingScreen)
            return;
        _dismissWhenInitialized = !isInitialized;
        if (!isInitialized)
            return;
        s_dismissLoadingScreen.Value = true;
        HandleLoadingScreenDismissed();
    }

    /// <summary>Called when the loading screen has faded out.</summary>
    public virtual void OnLoadingScreenDismissed() { }

    /// <summary>
    /// Runs the steps of the first update. After an exception, the next call resumes at the failed step, because loading the save twice
    /// would count things twice.
    /// </summary>
    protected virtual void DoFirstUpdate()
    {
        if (_firstUpdateSteps.Count == 0)
        {
            // A missing manager throws while the list is made: half a list must not pass for a whole start.
            List<Action> steps = [];
            AddFirstUpdateSteps(steps);
            _firstUpdateSteps.AddRange(steps);
        }
        for (; _firstUpdateStepsDone < _firstUpdateSteps.Count; _firstUpdateStepsDone++)
            _firstUpdateSteps[_firstUpdateStepsDone]();
    }

    protected virtual void AddFirstUpdateSteps(List<Action> steps) => steps.AddRange(
    [
        LoadUserData,
        () => KRTAnalyticsManager.instance.AddCallbackForAdvertisingIdFetched(OnAllAnalyticsInitialized),
        () => KRTNotificationManager.instance.ClearAllLocalNotifications(),
        HideDebugLabel,
        () => KRTAdManager.instance.RegisterOnAdParamsReadyCB(HandleAdParamsReady),
        () => KRTAdManager.instance.RegisterOnAdParamsReadyCB(DismissLoadingScreen),
        () => KRTTimerManager.instance.StartCountdownTimer(loadingScreenAdParamsTimeout, _ => DismissLoadingScreen()),
        () =>
        {
            if (KRTDailyChallengesManager.instance is not null)
                KRTServerTimeManager.instance.FetchLatestTime(null);
        },
        SetUpAppRater,
        () => tapMovePrompt?.StartTrackingIfNeeded(),
    ]);

    protected virtual void HandleAdParamsReady()
    {
        // Stored for the loading screen of the next launch.
        Preferences.Set(KRTTextHintsLoader.HintsTextKey, KRTAdManager.instance.GetAdParamString(KRTTextHintsLoader.AdParamsHintKey));
        termsOfServicePrompt.OnAdParamsReady();
    }

    protected virtual void OnFirstUpdateFinished()
    {
        if (!ShouldWaitForAdParamsToDismissLoadingScreen() || _dismissWhenInitialized)
            DismissLoadingScreen();
        hasEverPerformedATTPromptStartupDelay = true;
        CheckForDailyEvents();
        AttemptPendingRestore();
        KRTNotificationManager.instance.ClearAllLocalNotifications();
        KRTNotificationManager.instance.RefreshLocalNotifications();
    }

    /// <summary>
    /// Makes up for the start that a new day does not have when the window stays open. Returns false if the day has begun already.
    /// </summary>
    public bool BeginNewDay()
    {
        if (KRTDateTime.Today == gameBootDateTime.Date)
            return false;
        gameBootDateTime = KRTDateTime.Now;
        isFreshInstall = enteredFromDailyChallengeNotification = enteredFromGoalsNotification = false;
        CountRealDayPlayed();
        dailyChallengeMonthExpirationNotification.hasShown = false;
        // First, because rescheduling drops overdue notifications.
        KRTNotificationManager.instance.ShowDueLocalNotifications();
        KRTNotificationManager.instance.RefreshLocalNotifications();
        return true;
    }

    protected virtual void OnAllAnalyticsInitialized()
    {
        if (isInitialized)
            UpdateCrashReporterKeyValues();
    }

    /// <summary>Overridden by games that send crash reports, to attach data about the player.</summary>
    protected virtual void UpdateCrashReporterKeyValues() { }

    protected virtual void DoDailyEvents(
        KRTTimeSpan argTimeSinceInstall, KRTTimeSpan argTimeSinceLastRun, KRTTimeSpan argTimeSinceInstallAndLastRun) =>
        FireAnalyticsEvents(argTimeSinceInstall, argTimeSinceLastRun, argTimeSinceInstallAndLastRun);

    protected virtual void FireAnalyticsEvents(
        KRTTimeSpan argTimeSinceInstall, KRTTimeSpan argTimeSinceLastRun, KRTTimeSpan argTimeSinceInstallAndLastRun) =>
        KRTAnalyticsManager.instance.FireDailyAnalyticsEvents(argTimeSinceInstall, argTimeSinceLastRun, argTimeSinceInstallAndLastRun);

    private void HideDebugLabel()
    {
        if (debugLabel is not null)
            debugLabel.Object.Active = false;
    }

    private void CheckForDailyEvents()
    {
        DateTime now = KRTDateTime.Now;
        DoDailyEvents(new(freshInstallDateTime, now), new(gameLastRanDateTime, now), new(freshInstallDateTime, gameLastRanDateTime));
    }

    private void HandleLoadingScreenDismissed()
    {
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.TreasureData, "LoadingScreenDismissed", "adParamsReceivedBeforeTimeOut",
            KRTAdManager.instance.adParamsReceived.ToString());
        ShowBeforeStartupPrompts(AttemptToShowStartupPrompts);
    }
}
