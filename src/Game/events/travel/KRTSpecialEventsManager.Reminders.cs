/*
 * Schedules the reminder for the next special event and keeps the setting behind it in step with
 * the system's permission. The settings toggle and the popups end in DoSetNotificationsEnabled,
 * which stores the flag, asks KRTNotificationManager to refresh and redraws the settings menu.
 * This class is itself registered as a provider in DoFirstUpdate and supplies its notification
 * through GetLocalNotificationsToSchedule.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.SpecialEvents;

// The local notification for the next special event.
public abstract partial class KRTSpecialEventsManager : KRTINotificationProvider
{
    private const string NOTIFICATION_FLAG = "isSpecialEventReminder", NOTIFICATION_ICON = "ic_special_events",
        WARNING_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Warning_";

    /// <summary>
    /// Set by AttemptToShowNextEventPopup once the offer was made. It only selects the popup; it
    /// does not say what the player answered.
    /// </summary>
    private bool hasBeenPromptedForNotifications;

    /// <summary>The hour on the event's first day at which the notification fires.</summary>
    public int notificationHour { get; set; } = 12;

    public bool specialEventsNotificationsEnabled { get; set; }

    /// <summary>
    /// Empty when the player has turned off the events or their notifications, or when no event
    /// starts later than now. Date drops the time of day, so with an hour of 12 an event that
    /// starts on a Friday is announced that Friday at 12:00.
    /// </summary>
    public virtual IReadOnlyList<KRTNotification> GetLocalNotificationsToSchedule() =>
        !specialEventsEnabledByUser || !specialEventsNotificationsEnabled || GetNextEvent() is not { } next ? [] :
        [
            new KRTNotification
            {
                requestCode = KRTNotificationManager.specialEventRequestCodes[0],
                notificationChannelID = KRTNotificationManager.NOTIFICATION_CHANNEL_ID_SPECIAL_EVENTS,
                title = KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NOTIFICATION_TITLE),
                body = KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NOTIFICATION_BODY),
                actionTitle = KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_NOTIFICATION_ACTION),
                fireDate = next.eventStartDate.Date.AddHours(notificationHour),
                expiryDate = next.eventEndDate,
                iconName = NOTIFICATION_ICON,
                userInfo = KRTNotification.Info(NOTIFICATION_FLAG, true),
            },
        ];

    /// <summary>Called by the toggle in the settings.</summary>
    public void SetNotificationsEnabled(bool enabled)
    {
        // Only turning on needs the system's permission; turning off takes effect at once.
        if (enabled)
            EnableSpecialEventsNotifications(null, onlyWhenGranted: true);
        else
            DoSetNotificationsEnabled(false);
    }

    /// <param name="callback">Called with whether notifications are allowed.</param>
    /// <param name="onlyWhenGranted">Requests permission from the system first.</param>
    public void EnableSpecialEventsNotifications(Action<bool>? callback, bool onlyWhenGranted)
    {
        // Without the request, permission is taken as given and the callback runs before this
        // method returns.
        if (onlyWhenGranted)
            KRTNotificationManager.instance.RegisterForLocalNotifications(OnAnswer);
        else
            OnAnswer(true);

        void OnAnswer(bool allowed)
        {
            // If the setting is already on, the answer changes nothing, but the callback still
            // receives it.
            if (!specialEventsNotificationsEnabled)
            {
                if (allowed)
                    DoSetNotificationsEnabled(true);
                else
                    ShowOpenOSNotificationPagePrompt();
            }
            callback?.Invoke(allowed);
        }
    }

    public void DoSetNotificationsEnabled(bool enabled)
    {
        // The flag must be set before the refresh, because GetLocalNotificationsToSchedule reads
        // it.
        specialEventsNotificationsEnabled = enabled;
        RefreshNotifications();
        // The popup that offers the notifications can lie over the settings menu.
        KRTGameManagerBase.instance.UpdateSettingsMenu();
    }

    public void RefreshNotifications() => KRTNotificationManager.instance.RefreshLocalNotifications();

    /// <summary>Turns the setting off when the system blocks the game's notifications, so that the toggle does not mislead.</summary>
    public void VerifyNotificationsEligibility()
    {
        if (!specialEventsNotificationsEnabled || KRTNotificationManager.instance.localNotificationsEnabled)
            return;
        specialEventsNotificationsEnabled = false;
        KRTGameManagerBase.instance.UpdateSettingsMenu();
    }

    public void ShowOpenOSNotificationPagePrompt()
    {
        // Declining leaves the flag off and only redraws the menu, so that the toggle shows the
        // real state again. Accepting turns the flag on before the system's page opens; if the
        // player allows nothing there, the next VerifyNotificationsEligibility turns it off.
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetImage(WARNING_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.ALLOW_NOTIFICATIONS_MESSAGE))
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.NO_THANKS), static () => KRTGameManagerBase.instance.UpdateSettingsMenu(),
                KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), () =>
            {
                DoSetNotificationsEnabled(true);
                KRTUtil.OpenAppNotificationsPage();
            }, KRTMessageBoxController.ButtonColor.Green));
    }
}
