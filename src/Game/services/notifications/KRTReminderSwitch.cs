using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>A feature's notifications for players who stay away: their setting, the system's permission and their dates.</summary>
public sealed class KRTReminderSwitch
{
    private static readonly int[] NOTIFICATION_DAYS = [1, 2, 3, 7, 30];

    public required string channelID { get; init; }

    /// <summary>The user info key that identifies a launch from one of these notifications.</summary>
    public required string userInfoKey { get; init; }

    public required LocKey.KRT titleKey { get; init; }

    public required LocKey.KRT actionKey { get; init; }

    /// <summary>One for each of <see cref="NOTIFICATION_DAYS"/>; {0} is the game's title.</summary>
    public required IReadOnlyList<LocKey.KRT> bodyKeys { get; init; }

    /// <summary>One for each of <see cref="NOTIFICATION_DAYS"/>.</summary>
    public required IReadOnlyList<int> requestCodes { get; init; }

    public Action? onTurnedOn { get; init; }

    /// <summary>Called when the system blocks notifications and the player declines to change that.</summary>
    public Action? onDeclined { get; init; }

    /// <summary>The stored setting. <see cref="Set"/> also refreshes the schedule.</summary>
    public bool isOn { get; set; }

    /// <param name="today">Today at the notification hour. The fire dates are counted from it at each refresh.</param>
    public IReadOnlyList<KRTNotification> GetNotifications(DateTime today)
    {
        if (!isOn)
            return [];
        string game = KRTGameManagerBase.instance.GetAppTitle();
        return [.. NOTIFICATION_DAYS.Select((days, i) => new KRTNotification
        {
            requestCode = requestCodes[i],
            notificationChannelID = channelID,
            title = KRTLocalization.Get(titleKey),
            body = KRTLocalization.Get(bodyKeys[i], game),
            fireDate = today.AddDays(days),
            actionTitle = KRTLocalization.Get(actionKey),
            userInfo = KRTNotification.Info(userInfoKey, true),
        })];
    }

    public void Set(bool enabled)
    {
        isOn = enabled;
        KRTNotificationManager.instance.RefreshLocalNotifications();
        if (enabled)
            onTurnedOn?.Invoke();
    }

    /// <param name="callback">Called with whether the system allows notifications.</param>
    /// <param name="onlyIfPermissionGranted">Requests permission from the system first.</param>
    public void Enable(Action<bool>? callback, bool onlyIfPermissionGranted)
    {
        if (onlyIfPermissionGranted)
            KRTNotificationManager.instance.RegisterForLocalNotifications(HandleAnswer);
        else
            HandleAnswer(isAllowed: true);

        void HandleAnswer(bool isAllowed)
        {
            if (!isOn && isAllowed)
                Set(true);
            else if (!isOn)
                ShowOpenOSNotificationPagePrompt();
            callback?.Invoke(isAllowed);
        }
    }

    /// <summary>Turns the notifications off if the system no longer allows them.</summary>
    public void VerifyNotificationsEligibility()
    {
        if (!isOn || KRTNotificationManager.instance.localNotificationsEnabled)
            return;
        Set(false);
        KRTGameManagerBase.instance.UpdateSettingsMenu();
    }

    public void ShowOpenOSNotificationPagePrompt()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
            .SetTitle(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.NO_THANKS), Decline, KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), TurnOn, KRTMessageBoxController.ButtonColor.Green));

        void Decline()
        {
            KRTGameManagerBase.instance.UpdateSettingsMenu();
            onDeclined?.Invoke();
        }

        void TurnOn()
        {
            Set(true);
            KRTUtil.OpenAppNotificationsPage();
        }
    }
}
