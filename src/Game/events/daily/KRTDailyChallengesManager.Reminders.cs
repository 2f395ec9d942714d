/*
 * Plans reminders that count from the date of the last refresh, which OnUIShown moves to today
 * when the calendar opens. Turning reminders on or off also refreshes.
 * GetLocalNotificationsToSchedule builds the list from that date and the chosen time, and gives an
 * empty one while reminders are off. VerifyNotificationsEligibility runs at the first update and
 * on app resume, to follow the system setting.
 */
using KRT.Localization;
using KRT.UI;
using KRT.UI.DailyChallenges;

namespace KRT.Common;

// Local notifications at a fixed hour on certain days after the last visit, so a player who comes every day gets none.
public abstract partial class KRTDailyChallengesManager
{
    public const string NOTIFICATION_FLAG = "isDailyChallengeReminder";

    private const int DEFAULT_NOTIFICATION_HOUR = 20, DEFAULT_NOTIFICATION_MINUTE = 0;
    private const string LARGE_NOTIFICATION_ANDROID_ICON = "icon_calendar_notification_large";

    /// <summary>
    /// Offsets in days, matched by index with the request codes, so a new offset needs a code at
    /// the same index.
    /// </summary>
    private static readonly int[] NOTIFICATION_DAYS = [1, 2, 3, 7, 30];

    /// <summary>
    /// The day from which the offsets count, not a day on which a reminder fires.
    /// </summary>
    private DateTime notificationsScheduledDate;

    /// <summary>Whether the player has turned on daily reminders.</summary>
    public bool notificationsEnabled { get; private set; }

    public int notificationHour { get; private set; } = DEFAULT_NOTIFICATION_HOUR;

    public int notificationMinute { get; private set; } = DEFAULT_NOTIFICATION_MINUTE;

    /// <param name="callback">Called with whether notification permission was granted.</param>
    /// <param name="onlyEnableIfPermissionGranted">
    /// Requests permission from the system first; if false, notifications are enabled regardless.
    /// </param>
    public void EnableNotifications(Action<bool>? callback, bool onlyEnableIfPermissionGranted)
    {
        if (onlyEnableIfPermissionGranted)
            KRTNotificationManager.instance.RegisterForLocalNotifications(Enable);
        else
            Enable(true);

        // Without a permission request, granted is simply true. The callback also runs after a
        // refusal and when reminders were already on.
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
        // Cleared before the refresh, so that a list built from now on is empty.
        notificationsEnabled = false;
        RefreshNotifications();
    }

    /// <summary>Disables notifications if the player has turned them off in the system settings.</summary>
    public void VerifyNotificationsEligibility()
    {
        // Works one way: it doesn't turn reminders back on when the system setting returns.
        if (!notificationsEnabled || KRTNotificationManager.instance.localNotificationsEnabled)
            return;
        DisableNotifications();
        KRTUIManager.instance.GetShowingUI<KRTDailyChallengesController>()?.OnNotificationsEnabledStateChanged(false);
    }

    public void RefreshNotifications()
    {
        notificationsScheduledDate = Now.Date;
        KRTNotificationManager.instance.RefreshLocalNotifications();
    }

    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule()
    {
        List<KRTNotification> notifications = [];
        if (!notificationsEnabled)
            return notifications;
        DateTime start = GetNotificationTimeForDate(notificationsScheduledDate), now = Now;
        for (int i = 0; i < NOTIFICATION_DAYS.Length; i++)
        {
            // With the base at day 0 and the time 20:00, reminders fall at 20:00 on days 1, 2, 3,
            // 7 and 30. At 21:00 on day 2 the first two are past and left out.
            DateTime time = start.AddDays(NOTIFICATION_DAYS[i]);
            if (time >= now)
                notifications.Add(ScheduleNotification(time, KRTNotificationManager.dailyChallengeRequestCodes[i]));
        }
        return notifications;
    }

    public DateTime GetNotificationTimeForDate(DateTime date) => date.Date.AddHours(notificationHour).AddMinutes(notificationMinute);

    /// <summary>
    /// Goes by whole days: 3 days after the base gives true, while 4 days, or the base day itself,
    /// gives false.
    /// </summary>
    public bool IsNotificationScheduledForDate(DateTime date) =>
        notificationsEnabled && NOTIFICATION_DAYS.Contains((date.Date - notificationsScheduledDate.Date).Days);

    /// <summary>
    /// Only builds the notification; the caller has to pass it on.
    /// </summary>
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

    /// <summary>Always null: the program's icon has no badge.</summary>
    public KRTNotification? ScheduleIconBadgingNotification(DateTime time) => null;
}
