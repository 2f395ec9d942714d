using KRT.CrossPromotion;
using KRT.Goals;
using KRT.Timer;
using KRT.UI;
using KRT.UserDataRights;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Loading and saving. The whole save store is written at a few key moments, never after each move.
public abstract partial class KRTGameManagerBase
{
    private const float MIN_SECONDS_BETWEEN_SAVES = 1, IDLE_SECONDS_BEFORE_SAVE = 15, IDLE_SECONDS_BEFORE_PAUSE = 120;
    private const float LONGEST_UNSAVED_SECONDS = 60, IDLE_SECONDS_BETWEEN_MOVES = 1;

    private const string FRESH_INSTALL_TIME = "FreshInstallTime", CURR_VERSION_INSTALL_TIME = "CurrVersionInstallTime";
    private const string GAME_LAST_RAN_TIME = "GameLastRanTime", LAST_APP_VERSION_RAN = "LastAppVersionRan";
    private const string OLDEST_APP_VERSION_RAN = "OldestAppVersionRan", LAST_REAL_DAY_PLAYED = "LastRealDayPlayed";
    private const string REAL_DAYS_PLAYED = "RealDaysPlayedSinceLastUpdate", IS_EXISTING_USER = "IsExistingUser";
    private const string MIGRATED_NATIVE_USER = "MigratedNativeUser", MIGRATED_DATE = "MigratedDate", MIGRATED_VERSION = "MigratedVersion";
    private const string AUTHENTICATION_FAILED = "NumberTimesUserAuthenticationFailedAtLaunch";
    private const string HAS_EVER_WAITED_FOR_AD_PARAMS = "HasEverWaitedForAdParams";

    private double timeOfLastSave = -1, _timeOfLastInput, _timeOfLastPointerMove;
    private Vector2 _lastPointerPosition;
    private bool savingIsAllowed = true, _hasUnsavedMove;
    private KRTCountdownTimer? _laterSave;
    private int numberTimesUserAuthenticationFailedAtLaunch;

    /// <summary>The root of the data folder.</summary>
    private const string SaveFolder = "";

    /// <summary>Whether there has been no click, key, wheel or movement of the mouse for two minutes.</summary>
    public bool isPlayerIdle => Time.Seconds - Math.Max(_timeOfLastInput, _timeOfLastPointerMove) >= IDLE_SECONDS_BEFORE_PAUSE;

    public void SetSavingIsAllowed(bool argAllowSaving) => savingIsAllowed = argAllowSaving;

    /// <summary>
    /// Saves all persistent data. Does nothing before initialization; within a second of the last save, the save is deferred by a second.
    /// </summary>
    public void SavePreferences(bool ignoreMinTimeBetweenSavesRule = false, bool ignoreInitializedRule = false, bool saveCloudData = false)
    {
        if (!savingIsAllowed || (!ignoreInitializedRule && !isInitialized))
            return;
        if (!ignoreMinTimeBetweenSavesRule && timeOfLastSave >= 0 && Time.Seconds - timeOfLastSave <= MIN_SECONDS_BETWEEN_SAVES)
        {
            // Deferred, not dropped: the request may follow a win, whose rewards would be lost if the process were killed.
            _laterSave ??= KRTTimerManager.instance.StartCountdownTimer(MIN_SECONDS_BETWEEN_SAVES, _ => SaveNow());
            return;
        }
        _laterSave?.Stop();
        _laterSave = null;
        // A win's rewards are spread over several managers and must be settled before the first of them saves.
        gameLogicBase?.SettlePendingWin();
        timeOfLastSave = Time.Seconds;
        _hasUnsavedMove = false;
        KRTStorageManager.instance.Save(SaveFolder, GetSaveParts());
        OnSavePreferencesCompleted();
    }

    /// <summary>Saves at once, however recent the last save is.</summary>
    public void SaveNow() => SavePreferences(ignoreMinTimeBetweenSavesRule: true);

    /// <summary>Saves at once, or a second later if the last save was within the last second.</summary>
    public void SaveSoon() => SavePreferences(ignoreMinTimeBetweenSavesRule: false);

    /// <summary>Marks the game in progress as changed. It is saved once the player is idle, unless another save comes first.</summary>
    public void NoteUnsavedMove()
    {
        _hasUnsavedMove = true;
        _timeOfLastInput = Time.Seconds;
    }

    protected virtual void OnSavePreferencesCompleted() { }

    protected virtual void LoadPreferences(KRTIStorageReader reader)
    {
        KRTStorageManager.instance.Load(reader, GetSaveParts());
        if (isFreshInstall)
            termsOfServicePrompt.OnFreshInstall();
    }

    /// <summary>Lists the parts of the save, in the order in which they are loaded and saved.</summary>
    protected virtual void AddSaveParts(KRTSaveParts parts)
    {
        parts.Add(SaveInstallRecord, LoadInstallRecord);
        parts.Add(baseSettings);
        parts.Add(SaveMyData, LoadMyData);
        parts.Add(
            surveyPrompter, dailyChallengesIntroPrompter, nicknameManager, KRTServerTimeManager.instance, KRTUserDataRightsManager.instance,
            KRTNotificationManager.instance, KRTCrossPromoManager.instance, KRTCrossPromoPlayMenuManager.instance, KRTGoalsManager.instance,
            KRTWeeklyEventsManager.IsFeatureAvailable ? KRTWeeklyEventsManager.instance : null,
            dailyChallengeMonthExpirationNotification, KRTLocalLeaderboardsManager.instance, termsOfServicePrompt);
        parts.Add(privacyPolicyPrompt.SaveMyData, InitializePrivacyPolicyPrompt);
        parts.Add(
            darkModePrompt, disableDarkModePrompt, updateAppPrompt, userTrackingPopup,
            themeEventSpecifications is null ? null : themeEventPrompts, visualCustomizationUnlockableRewards);
        parts.Add(KRTLeaderboardController.SaveMyData, KRTLeaderboardController.LoadMyData);
        parts.Add(tapMovePrompt);
    }

    protected virtual void OnFreshInstall()
    {
        isFreshInstall = true;
        freshInstallDateTime = currVersionInstallDateTime = gameLastRanDateTime = KRTDateTime.Now;
        oldestAppVersionRan = CurrentVersion;
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.TreasureData, "newUserInstall");
    }

    protected virtual void OnNewVersion()
    {
        isExistingUser = true;
        currVersionInstallDateTime = KRTDateTime.Now;
        realDaysPlayedSinceLastUpdate = 1;
        lastRealDayPlayed = KRTDateTime.Today;
    }

    private KRTSaveParts GetSaveParts()
    {
        var parts = new KRTSaveParts();
        AddSaveParts(parts);
        return parts;
    }

    // When a phone's screen times out, the app is paused and saves. A desktop's window just stays open, so idleness does both here.
    private void SaveAndPauseWhenIdle()
    {
        double now = Time.Seconds;
        if (Input.Pointer.Phase != PointerPhase.None || Input.AnyPressed || Input.Wheel != Vector2.Zero)
            _timeOfLastInput = now;
        if (Input.Pointer.Position != _lastPointerPosition)
        {
            _lastPointerPosition = Input.Pointer.Position;
            _timeOfLastPointerMove = now;
        }
        // Who moves the mouse is still thinking about the game, but the move before it is saved all the same.
        // Who plays on without a rest is saved once a minute, between two moves.
        float rest = now - timeOfLastSave >= LONGEST_UNSAVED_SECONDS ? IDLE_SECONDS_BETWEEN_MOVES : IDLE_SECONDS_BEFORE_SAVE;
        if (_hasUnsavedMove && now - _timeOfLastInput >= rest)
            SaveNow();
        if (isPlayerIdle)
            PauseGameplayTimer();
    }

    private void SaveMyData(KRTIStorageWriter writer) =>
        writer.SetBool(HAS_EVER_WAITED_FOR_AD_PARAMS, hasEverPerformedATTPromptStartupDelay);

    private void LoadMyData(KRTIStorageReader reader)
    {
        hasEverPerformedATTPromptStartupDelay = reader.GetBool(HAS_EVER_WAITED_FOR_AD_PARAMS, defaultValue: false);
        SetStatusBarState(reader.GetBool(KRTUserSettings.STATUS_BAR_KEY, ShouldShowStatusBarByDefault()));
    }

    private void SaveInstallRecord(KRTIStorageWriter writer)
    {
        writer.SetDateTime(FRESH_INSTALL_TIME, freshInstallDateTime);
        writer.SetDateTime(CURR_VERSION_INSTALL_TIME, currVersionInstallDateTime);
        // The next run reads this run's boot time as its "last ran" time.
        writer.SetDateTime(GAME_LAST_RAN_TIME, gameBootDateTime);
        writer.SetString(LAST_APP_VERSION_RAN, CurrentVersion);
        writer.SetString(OLDEST_APP_VERSION_RAN, oldestAppVersionRan);
        writer.SetInt(REAL_DAYS_PLAYED, realDaysPlayedSinceLastUpdate);
        writer.SetDateTime(LAST_REAL_DAY_PLAYED, lastRealDayPlayed);
        writer.SetBool(IS_EXISTING_USER, isExistingUser);
        writer.SetBool(MIGRATED_NATIVE_USER, isMigratedNativeUser);
        writer.SetInt(AUTHENTICATION_FAILED, numberTimesUserAuthenticationFailedAtLaunch);
        if (!isMigratedNativeUser)
            return;
        writer.SetDateTime(MIGRATED_DATE, migratedDate);
        writer.SetString(MIGRATED_VERSION, migratedVersion);
    }

    private void LoadInstallRecord(KRTIStorageReader reader)
    {
        if (!reader.HasKey(FRESH_INSTALL_TIME))
        {
            OnFreshInstall();
            return;
        }
        freshInstallDateTime = reader.GetDateTime(FRESH_INSTALL_TIME, default);
        currVersionInstallDateTime = reader.GetDateTime(CURR_VERSION_INSTALL_TIME, default);
        gameLastRanDateTime = reader.GetDateTime(GAME_LAST_RAN_TIME, gameBootDateTime);
        lastAppVersionRan = reader.GetString(LAST_APP_VERSION_RAN, null);
        oldestAppVersionRan = reader.GetString(OLDEST_APP_VERSION_RAN, lastAppVersionRan ?? CurrentVersion);
        realDaysPlayedSinceLastUpdate = reader.GetInt(REAL_DAYS_PLAYED, 0);
        lastRealDayPlayed = reader.GetDateTime(LAST_REAL_DAY_PLAYED, default);
        isExistingUser = reader.GetBool(IS_EXISTING_USER, defaultValue: false);
        isMigratedNativeUser = reader.GetBool(MIGRATED_NATIVE_USER, defaultValue: false);
        numberTimesUserAuthenticationFailedAtLaunch = reader.GetInt(AUTHENTICATION_FAILED, 0);
        if (isMigratedNativeUser)
        {
            migratedDate = reader.GetDateTime(MIGRATED_DATE, default);
            migratedVersion = reader.GetString(MIGRATED_VERSION, "");
        }
        if (lastAppVersionRan != CurrentVersion)
            OnNewVersion();
        else
            CountRealDayPlayed();
    }

    private void CountRealDayPlayed()
    {
        if (KRTDateTime.Today <= lastRealDayPlayed)
            return;
        realDaysPlayedSinceLastUpdate++;
        lastRealDayPlayed = KRTDateTime.Today;
    }
}
