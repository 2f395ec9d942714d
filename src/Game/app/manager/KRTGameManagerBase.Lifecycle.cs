using KRT.Goals;
using KRT.UI;
using KRT.UserDataRights;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Pause, resume, focus, quit, and deletion of the player's data.
public abstract partial class KRTGameManagerBase
{
    /// <summary>Deletes the player's data: save files, preferences, custom images and the card atlas, which may show one.</summary>
    public virtual void DeleteGameData(bool argAllowSaving)
    {
        savingIsAllowed = argAllowSaving;
        KRTFileSaveLoad.DeleteAllFilesOnDiskInKnownDirectories();
        KRTPlayerPrefsSaveLoad.DeleteKnownPlayerDataFromPlayerPrefs();
        // After the preferences, because saving them may put a damaged file aside.
        KRTFileSaveLoad.DeleteDamagedFiles();
        KRTImagePickerHandler.DeleteCustomImages();
        KRTCardAtlasLoaderLogic.DeleteAllSaveFiles();
        KRTUserDataRightsFlags.DeleteNativeData();
        KRTNotificationManager.instance.ClearAllLocalNotifications();
    }

    /// <summary>Overridden by games whose third-party services store data of their own.</summary>
    public virtual void DeleteThirdPartyData() { }

    protected virtual void OnPause()
    {
        KRTAnalyticsManager.instance.OnAppPause();
        KRTUIManager.instance.FinishCurrOutTweener();
    }

    protected virtual void OnResume()
    {
        // First, because rescheduling drops overdue notifications.
        KRTNotificationManager.instance.ShowDueLocalNotifications();
        KRTServerTimeManager.instance.FetchLatestTime(null);
        KRTAnalyticsManager.instance.OnAppResume();
        KRTDailyChallengesManager.instance.OnAppResume();
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.OnAppResume();
        if (KRTWeeklyEventsManager.IsFeatureAvailable)
            KRTWeeklyEventsManager.OnAppResume();
        KRTPuzzleManager.instance?.OnAppResume();
        HandleLaunchFromNotification();
        // Last, so that the notifications reflect the updated day and goals.
        KRTNotificationManager.instance.ClearAllLocalNotifications();
        KRTNotificationManager.instance.RefreshLocalNotifications();
        if (CanShowResumePrompts())
            AttemptToShowCardBackRewardPopup();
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
        // Who comes back to the window is there, also before the pointer moves in it.
        if (haveFocus)
            _timeOfLastPointerMove = Time.Seconds;
        else
            SaveSoon();
    }

    // The last chance to save: a deal made just before the window closes must not be lost.
    protected virtual void HandleQuit()
    {
        KRTStorageManager storage = KRTStorageManager.instance;
        if (!isPaused || storage.hasLastSaveFailed)
            SaveNow();
        if (savingIsAllowed && storage.hasLastSaveFailed)
            ReportLostSave();
    }
}
