/*
 * Supplies the local notifications that remind the player of new goals. The on state, the
 * permission handling and the building of the notifications lie in the shared KRTReminderSwitch,
 * which is configured here with the texts and channel for goals. DoFirstUpdate registers the
 * manager as a provider, after which GetLocalNotificationsToSchedule answers with the list, empty
 * while goals are unavailable.
 */
using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

// Local notifications about new goals for players who stay away.
public partial class KRTGoalsManager : KRTINotificationProvider
{
    private const string NOTIFICATION_FLAG = "isNewGoalsReminder";

    private static readonly LocKey.KRT[] NOTIFICATION_DAY_BODY_KEYS =
    [
        LocKey.KRT.GOAL_NOTIFICATION_D1_BODY, LocKey.KRT.GOAL_NOTIFICATION_D2_BODY, LocKey.KRT.GOAL_NOTIFICATION_D3_BODY,
        LocKey.KRT.GOAL_NOTIFICATION_D7_BODY, LocKey.KRT.GOAL_NOTIFICATION_D30_BODY,
    ];

    private readonly KRTReminderSwitch reminders = new()
    {
        channelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_NEW_GOALS,
        requestCodes = KRTNotificationManager.newGoalsRequestCodes,
        userInfoKey = NOTIFICATION_FLAG,
        titleKey = LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_TITLE,
        actionKey = LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_ACTION,
        bodyKeys = NOTIFICATION_DAY_BODY_KEYS,
    };

    /// <summary>The hour of the day at which notifications fire.</summary>
    public int notificationHour = 20;

    public bool goalNotificationsEnabled => reminders.isOn;

    /// <summary>
    /// LoadMyData puts a new object here, so a reference kept from before loading goes stale.
    /// </summary>
    public KRTDailyGoalsNotificationPrompt notificationPrompt { get; private set; } = new();

    /// <summary>
    /// Stepping back a day from the next midnight gives today at the notification hour: on a
    /// Monday, at 09:00 as well as at 22:00, the result is Monday 20:00.
    /// </summary>
    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule() =>
        IsGoalsEnabled ? reminders.GetNotifications(GetNextRefreshDate().Date.AddDays(-1).AddHours(notificationHour)) : [];

    /// <summary>
    /// Switching on goes through the permission check and may therefore not take effect; switching
    /// off needs no permission and is set directly.
    /// </summary>
    public virtual void SetGoalNotificationsEnabled(bool enabled)
    {
        if (enabled)
            EnableDailyGoalNotifications(null, onlyIfPermissionGranted: true);
        else
            DoSetGoalNotificationsEnabled(false);
    }

    /// <inheritdoc cref="KRTReminderSwitch.Enable"/>
    public void EnableDailyGoalNotifications(Action<bool>? callback, bool onlyIfPermissionGranted) =>
        reminders.Enable(callback, onlyIfPermissionGranted);

    public void DoSetGoalNotificationsEnabled(bool enabled) => reminders.Set(enabled);

    public void ShowOpenOSNotificationPagePrompt() => reminders.ShowOpenOSNotificationPagePrompt();
}
