using KRT.Goals;
using KRT.Timer;
using KRT.UI;
using KRT.UserDataRights;

namespace KRT.Common;

// Pausing and saving. The whole store is written on few occasions, never for a move.
public abstract partial class KRTGameManagerBase
{
    private const float MIN_SECONDS_BETWEEN_SAVES = 1;

    private const string FRESH_INSTALL_TIME = "FreshInstallTime", CURR_VERSION_INSTALL_TIME = "CurrVersionInstallTime";
    private const string GAME_LAST_RAN_TIME = "GameLastRanTime", LAST_APP_VERSION_RAN = "LastAppVersionRan";
    private const string OLDEST_APP_VERSION_RAN = "OldestAppVersionRan", LAST_REAL_DAY_PLAYED = "LastRealDayPlayed";
    private const string REAL_DAYS_PLAYED = "RealDaysPlayedSinceLastUpdate", IS_EXISTING_USER = "IsExistingUser";
    private const string MIGRATED_NATIVE_USER = "MigratedNativeUser", MIGRATED_DATE = "MigratedDate", MIGRATED_VERSION = "MigratedVersion";
    private const string AUTHENTICATION_FAILED = "NumberTimesUserAuthenticationFailedAtLaunch";
    private const string HAS_EVER_WAITED_FOR_AD_PARAMS = "HasEverWaitedForAdParams";

    private double timeOfLastSave = -1;
    private bool savingIsAllowed = true, _somethingFailed;
    private KRTCountdownTimer? _laterSave;
    private int numberTimesUserAuthenticationFailedAtLaunch;

    /// <summary>The data folder itself.</summary>
    private const string SaveFolder = "";

    public void SetSavingIsAllowed(bool argAllowSaving) => savingIsAllowed = argAllowSaving;

    /// <summary>
    /// Writes everything that outlives the program. Skipped before the game has loaded; within a second of the last save it waits
    /// for that second to pass.
    /// </summary>
    public void SavePreferences(bool ignoreMinTimeBetweenSavesRule, bool ignoreInitializedRule, bool saveCloudData)
    {
        if (!savingIsAllowed || (!ignoreInitializedRule && !isInitialized))
            return;
        if (!ignoreMinTimeBetweenSavesRule && timeOfLastSave >= 0 && Time.Seconds - timeOfLastSave <= MIN_SECONDS_BETWEEN_SAVES)
        {
            // What is to be saved may be a won game: dropping it would lose what the win has earned if the program were killed.
            _laterSave ??= KRTTimerManager.instance?.StartCountdownTimer(MIN_SECONDS_BETWEEN_SAVES, _ => SavePreferences(true, false, saveCloudData));
            return;
        }
        _laterSave?.Stop();
        _laterSave = null;
        // What a win earns belongs to several managers; it must be there before the first of them writes.
        gameLogicBase?.SettlePendingWin();
        timeOfLastSave = Time.Seconds;
        KRTStorageManager storage = KRTStorageManager.instance;
        var last = new Dictionary<string, object>(((KRTDictionaryStorage)storage.GetStorageReader(SaveFolder)).GetDictionary());
        var store = (KRTDictionaryStorage)storage.GetAndResetStorageWriter(SaveFolder);
        _somethingFailed = false;
        SaveMyData(store);
        if (_somethingFailed)
            CarryOver(last, store);
        storage.WriteStorageValues(SaveFolder);
        OnSavePreferencesCompleted();
    }

    protected virtual void OnSavePreferencesCompleted() { }

    protected virtual void LoadPreferences(KRTIStorageReader reader)
    {
        _somethingFailed = false;
        LoadMyData(reader);
        if (_somethingFailed)
            KRTStorageManager.instance.KeepUnreadableCopy();
    }

    protected virtual void SaveMyData(KRTIStorageWriter writer)
    {
        SavePart(writer, SaveInstallRecord);
        SavePart(writer, baseSettings);
        foreach (KRTISaveable? companion in Companions)
            SavePart(writer, companion);
    }

    protected virtual void LoadMyData(KRTIStorageReader reader)
    {
        LoadPart(reader, LoadInstallRecord);
        LoadPart(reader, baseSettings);
        LoadPart(reader, r => SetStatusBarState(r.GetBool(KRTUserSettings.STATUS_BAR_KEY, ShouldShowStatusBarByDefault())));
        LoadPart(reader, r => hasEverPerformedATTPromptStartupDelay = r.GetBool(HAS_EVER_WAITED_FOR_AD_PARAMS, false));
        foreach (KRTISaveable? companion in Companions)
            LoadPart(reader, companion);
        if (isFreshInstall)
            termsOfServicePrompt.OnFreshInstall();
    }

    /// <summary>Lets one part of the game write. When it fails, what it wrote is forgotten and its last good values stay.</summary>
    protected void SavePart(KRTIStorageWriter writer, KRTISaveable? part)
    {
        if (part.Live() is not null)
            SavePart(writer, part!.SaveMyData);
    }

    protected void SavePart(KRTIStorageWriter writer, Action<KRTIStorageWriter> save)
    {
        var scratch = new KRTDictionaryStorage();
        try
        {
            save(scratch);
        }
        catch (Exception e)
        {
            _somethingFailed = true;
            KRTLogger.LogException("SaveMyDataFailed", save.Target?.GetType().Name, e);
            return;
        }
        var store = (KRTDictionaryStorage)writer;
        foreach (var (key, value) in scratch.GetDictionary())
            store.SetValue(key, value);
    }

    /// <summary>Lets one part of the game read. When it fails, it goes on with what it has, and so do the others.</summary>
    protected void LoadPart(KRTIStorageReader reader, KRTISaveable? part)
    {
        if (part.Live() is not null)
            LoadPart(reader, part!.LoadMyData);
    }

    protected void LoadPart(KRTIStorageReader reader, Action<KRTIStorageReader> load)
    {
        try
        {
            load(reader);
        }
        catch (Exception e)
        {
            _somethingFailed = true;
            KRTLogger.LogException("LoadMyDataFailed", load.Target?.GetType().Name, e);
        }
    }

    protected virtual void OnFreshInstall()
    {
        isFreshInstall = true;
        freshInstallDateTime = currVersionInstallDateTime = gameLastRanDateTime = KRTDateTime.Now;
        oldestAppVersionRan = CurrentVersion;
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.TreasureData, "newUserInstall");
    }

    protected virtual void OnNewVersion()
    {
        isExistingUser = true;
        currVersionInstallDateTime = KRTDateTime.Now;
        realDaysPlayedSinceLastUpdate = 1;
        lastRealDayPlayed = KRTDateTime.Today;
    }

    /// <summary>Forgets the player: save files, preferences, pictures.</summary>
    public virtual void DeleteGameData(bool argAllowSaving)
    {
        savingIsAllowed = argAllowSaving;
        KRTFileSaveLoad.DeleteAllFilesOnDiskInKnownDirectories();
        KRTPlayerPrefsSaveLoad.DeleteKnownPlayerDataFromPlayerPrefs();
        KRTUserDataRightsFlags.DeleteNativeData();
        KRTNotificationManager.instance?.ClearAllLocalNotifications();
    }

    protected virtual void OnPause()
    {
        KRTAnalyticsManager.instance?.OnAppPause();
        KRTUIManager.instance?.FinishCurrOutTweener();
    }

    protected virtual void OnResume()
    {
        KRTServerTimeManager.instance?.FetchLatestTime(null);
        KRTAnalyticsManager.instance?.OnAppResume();
        KRTNotificationManager.instance?.ClearAllLocalNotifications();
        KRTNotificationManager.instance?.RefreshLocalNotifications();
        KRTDailyChallengesManager.instance?.OnAppResume();
        HandleLaunchFromNotification();
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.OnAppResume();
        KRTPuzzleManager.instance?.OnAppResume();
        if (CanShowResumePrompts())
            AttemptToShowCardBackRewardPopup();
    }

    private static void CarryOver(Dictionary<string, object> last, KRTDictionaryStorage store)
    {
        foreach (var (key, value) in last)
        {
            if (!store.HasKey(key))
                store.SetValue(key, value);
        }
    }

    private void ListenToWindow()
    {
        Window.Paused.Add(HandlePause);
        Window.Focused.Add(HandleFocus);
        Window.Quitting.Add(HandleQuit);
    }

    private void HandlePause(bool pauseStatus)
    {
        if (isPaused == pauseStatus)
            return;
        isPaused = pauseStatus;
        if (!isPaused)
        {
            OnResume();
            return;
        }
        OnPause();
        SaveNow();
    }

    private void HandleFocus(bool haveFocus)
    {
        if (!haveFocus)
            SavePreferences(false, false, false);
    }

    protected virtual void HandleQuit()
    {
        if (!isPaused)
            SaveNow();
    }

    // There may be no later occasion: whoever closes the window right after a deal must find that deal again.
    private void SaveNow() => SavePreferences(true, false, false);

    private void SaveInstallRecord(KRTIStorageWriter writer)
    {
        writer.SetDateTime(FRESH_INSTALL_TIME, freshInstallDateTime);
        writer.SetDateTime(CURR_VERSION_INSTALL_TIME, currVersionInstallDateTime);
        // The next run finds here when this one started.
        writer.SetDateTime(GAME_LAST_RAN_TIME, gameBootDateTime);
        writer.SetString(LAST_APP_VERSION_RAN, CurrentVersion);
        writer.SetString(OLDEST_APP_VERSION_RAN, oldestAppVersionRan);
        writer.SetInt(REAL_DAYS_PLAYED, realDaysPlayedSinceLastUpdate);
        writer.SetDateTime(LAST_REAL_DAY_PLAYED, lastRealDayPlayed);
        writer.SetBool(IS_EXISTING_USER, isExistingUser);
        writer.SetBool(MIGRATED_NATIVE_USER, isMigratedNativeUser);
        writer.SetInt(AUTHENTICATION_FAILED, numberTimesUserAuthenticationFailedAtLaunch);
        writer.SetBool(HAS_EVER_WAITED_FOR_AD_PARAMS, hasEverPerformedATTPromptStartupDelay);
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
        isExistingUser = reader.GetBool(IS_EXISTING_USER, false);
        isMigratedNativeUser = reader.GetBool(MIGRATED_NATIVE_USER, false);
        numberTimesUserAuthenticationFailedAtLaunch = reader.GetInt(AUTHENTICATION_FAILED, 0);
        if (isMigratedNativeUser)
        {
            migratedDate = reader.GetDateTime(MIGRATED_DATE, default);
            migratedVersion = reader.GetString(MIGRATED_VERSION, "");
        }
        if (lastAppVersionRan != CurrentVersion)
        {
            OnNewVersion();
        }
        else if (KRTDateTime.Today > lastRealDayPlayed)
        {
            realDaysPlayedSinceLastUpdate++;
            lastRealDayPlayed = KRTDateTime.Today;
        }
    }
}
