using KRT.Localization;
using KRT.UI;
using KRT.UI.DailyChallenges;

namespace KRT.Common;

// Reminders at a fixed hour on some days after the last visit: who comes every day gets none.
public abstract partial class KRTDailyChallengesManager
{
    public const string NOTIFICATION_FLAG = "isDailyChallengeReminder";

    private const int DEFAULT_NOTIFICATION_HOUR = 20, DEFAULT_NOTIFICATION_MINUTE = 0;
    private const string LARGE_NOTIFICATION_ANDROID_ICON = "icon_calendar_notification_large";

    private static readonly int[] NOTIFICATION_DAYS = [1, 2, 3, 7, 30];

    private DateTime notificationsScheduledDate;

    /// <summary>The player wants to be reminded.</summary>
    public bool notificationsEnabled { get; private set; }

    public int notificationHour { get; private set; } = DEFAULT_NOTIFICATION_HOUR;

    public int notificationMinute { get; private set; } = DEFAULT_NOTIFICATION_MINUTE;

    /// <param name="callback">Hears whether the player's system lets the game remind.</param>
    /// <param name="onlyEnableIfPermissionGranted">Asks the system first; else reminders are on in any case.</param>
    public void EnableNotifications(Action<bool>? callback, bool onlyEnableIfPermissionGranted)
    {
        if (onlyEnableIfPermissionGranted && KRTNotificationManager.instance is { } notifications)
            notifications.RegisterForLocalNotifications(Enable);
        else
            Enable(true);

        void Enable(bool granted)
        {
            if (granted && !notificationsEnabled)
            {
                notificationsEnabled = true;
                RefreshNotifications();
            }
            callback?.Invoke(granted);
        }
    }

    public void DisableNotifications()
    {
        if (!notificationsEnabled)
            return;
        notificationsEnabled = false;
        RefreshNotifications();
    }

    /// <summary>The player may have forbidden reminders in the system's own settings.</summary>
    public void VerifyNotificationsEligibility()
    {
        if (!notificationsEnabled || KRTNotificationManager.instance is not { localNotificationsEnabled: false })
            return;
        DisableNotifications();
        KRTUIManager.instance?.GetShowingUI<KRTDailyChallengesController>()?.OnNotificationsEnabledStateChanged(false);
    }

    public void RefreshNotifications()
    {
        notificationsScheduledDate = Now.Date;
        KRTNotificationManager.instance?.RefreshLocalNotifications();
    }

    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule()
    {
        List<KRTNotification> notifications = [];
        if (!notificationsEnabled)
            return notifications;
        DateTime start = GetNotificationTimeForDate(notificationsScheduledDate), now = Now;
        for (int i = 0; i < NOTIFICATION_DAYS.Length; i++)
        {
            DateTime time = start.AddDays(NOTIFICATION_DAYS[i]);
            if (time >= now)
                notifications.Add(ScheduleNotification(time, KRTNotificationManager.dailyChallengeRequestCodes[i]));
        }
        return notifications;
    }

    public DateTime GetNotificationTimeForDate(DateTime date) => date.Date.AddHours(notificationHour).AddMinutes(notificationMinute);

    public bool IsNotificationScheduledForDate(DateTime date) =>
        notificationsEnabled && NOTIFICATION_DAYS.Contains((date.Date - notificationsScheduledDate.Date).Days);

    public KRTNotification ScheduleNotification(DateTime time, int requestCode) => new()
    {
        requestCode = requestCode,
        notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_DAILY_CHALLENGE,
        title = KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_TITLE),
        body = KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_BODY),
        actionTitle = KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_ACTION),
        fireDate = time,
        largeIconName = LARGE_NOTIFICATION_ANDROID_ICON,
        userInfo = KRTNotification.Info(NOTIFICATION_FLAG, true),
    };

    /// <summary>The program's icon carries no numbers.</summary>
    public KRTNotification? ScheduleIconBadgingNotification(DateTime time) => null;
}
