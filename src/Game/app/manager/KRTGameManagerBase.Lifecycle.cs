using KRT.Goals;
using KRT.UI;
using KRT.UserDataRights;
using KRT.WeeklyEvents;

namespace KRT.Common;

// Pause, resume, focus and quit, and the end of all that the player has.
public abstract partial class KRTGameManagerBase
{
    /// <summary>Forgets the player: save files, preferences, pictures.</summary>
    public virtual void DeleteGameData(bool argAllowSaving)
    {
        savingIsAllowed = argAllowSaving;
        KRTFileSaveLoad.DeleteAllFilesOnDiskInKnownDirectories();
        KRTPlayerPrefsSaveLoad.DeleteKnownPlayerDataFromPlayerPrefs();
        KRTImagePickerHandler.DeleteCustomImages();
        KRTUserDataRightsFlags.DeleteNativeData();
        KRTNotificationManager.instance?.ClearAllLocalNotifications();
    }

    /// <summary>For games whose services keep data of their own.</summary>
    public virtual void DeleteThirdPartyData() { }

    protected virtual void OnPause()
    {
        KRTAnalyticsManager.instance?.OnAppPause();
        KRTUIManager.instance?.FinishCurrOutTweener();
    }

    protected virtual void OnResume()
    {
        // First, for scheduling anew drops what is overdue.
        KRTNotificationManager.instance?.ShowDueLocalNotifications();
        KRTServerTimeManager.instance?.FetchLatestTime(null);
        KRTAnalyticsManager.instance?.OnAppResume();
        KRTDailyChallengesManager.instance?.OnAppResume();
        if (KRTGoalsManager.IsGoalsEnabled)
            KRTGoalsManager.instance.OnAppResume();
        if (KRTWeeklyEventsManager.IsFeatureAvailable)
            KRTWeeklyEventsManager.OnAppResume();
        KRTPuzzleManager.instance?.OnAppResume();
        HandleLaunchFromNotification();
        // Last: the reminders follow the day and the goals as they are now.
        KRTNotificationManager.instance?.ClearAllLocalNotifications();
        KRTNotificationManager.instance?.RefreshLocalNotifications();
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
        if (!haveFocus)
            SaveSoon();
    }

    // There is no later occasion: whoever closes the window right after a deal must find that deal again.
    protected virtual void HandleQuit()
    {
        KRTStorageManager storage = KRTStorageManager.instance;
        if (!isPaused || storage.hasLastSaveFailed)
            SaveNow();
        if (savingIsAllowed && storage.hasLastSaveFailed)
            ComplainOfLostSave();
    }
}
