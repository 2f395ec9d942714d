using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

// Reminders of new goals for players who stay away.
public partial class KRTGoalsManager : KRTINotificationProvider
{
    private const string NOTIFICATION_FLAG = "isNewGoalsReminder";

    private static readonly (int Days, LocKey.KRT Body)[] NOTIFICATIONS =
    [
        (1, LocKey.KRT.GOAL_NOTIFICATION_D1_BODY), (2, LocKey.KRT.GOAL_NOTIFICATION_D2_BODY), (3, LocKey.KRT.GOAL_NOTIFICATION_D3_BODY),
        (7, LocKey.KRT.GOAL_NOTIFICATION_D7_BODY), (30, LocKey.KRT.GOAL_NOTIFICATION_D30_BODY),
    ];

    /// <summary>The hour at which reminders come.</summary>
    public int notificationHour = 20;

    public bool goalNotificationsEnabled { get; protected set; }

    public KRTDailyGoalsNotificationPrompt notificationPrompt { get; private set; } = new();

    /// <summary>They count from today each time that the schedule is made.</summary>
    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule()
    {
        if (!goalNotificationsEnabled || !IsGoalsEnabled)
            return [];
        string title = KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_TITLE), app = KRTGameManagerBase.instance?.GetAppTitle() ?? "";
        DateTime today = GetNextRefreshDate().Date.AddDays(-1).AddHours(notificationHour);
        return [.. NOTIFICATIONS.Select((reminder, i) => new KRTNotification
        {
            requestCode = KRTNotificationManager.newGoalsRequestCodes[i],
            notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_NEW_GOALS,
            title = title,
            body = KRTLocalization.Get(reminder.Body, app),
            fireDate = today.AddDays(reminder.Days),
            actionTitle = KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_ACTION),
            userInfo = KRTNotification.Info(NOTIFICATION_FLAG, true),
        })];
    }

    public virtual void SetGoalNotificationsEnabled(bool enabled)
    {
        if (enabled)
            EnableDailyGoalNotifications(null, true);
        else
            DoSetGoalNotificationsEnabled(false);
    }

    /// <param name="callback">Hears whether reminders are allowed.</param>
    /// <param name="onlyIfPermissionGranted">Asks the system first.</param>
    public void EnableDailyGoalNotifications(Action<bool>? callback, bool onlyIfPermissionGranted)
    {
        if (onlyIfPermissionGranted && KRTNotificationManager.instance is { } notifications)
            notifications.RegisterForLocalNotifications(HandleAnswer);
        else
            HandleAnswer(true);

        void HandleAnswer(bool allowed)
        {
            if (!goalNotificationsEnabled)
            {
                if (allowed)
                    DoSetGoalNotificationsEnabled(true);
                else
                    ShowOpenOSNotificationPagePrompt();
            }
            callback?.Invoke(allowed);
        }
    }

    public void DoSetGoalNotificationsEnabled(bool enabled)
    {
        goalNotificationsEnabled = enabled;
        KRTNotificationManager.instance?.RefreshLocalNotifications();
    }

    public void ShowOpenOSNotificationPagePrompt()
    {
        if (KRTUIManager.instance is not { } ui)
            return;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_MESSAGE))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.NO_THANKS), static () => KRTGameManagerBase.instance?.UpdateSettingsMenu(),
                KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), () =>
            {
                DoSetGoalNotificationsEnabled(true);
                KRTUtil.OpenAppNotificationsPage();
            }, KRTMessageBoxController.ButtonColor.Green));
    }

    private void VerifyNotificationsEligibility()
    {
        if (!goalNotificationsEnabled || KRTNotificationManager.instance is not { localNotificationsEnabled: false })
            return;
        DoSetGoalNotificationsEnabled(false);
        KRTGameManagerBase.instance?.UpdateSettingsMenu();
    }
}
