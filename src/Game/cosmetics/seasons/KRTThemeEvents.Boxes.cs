/*
 * Decides which message box the player sees for the seasonal themes, and reports what happens to
 * analytics. AttemptToShowThemeEventMessageBox takes today's period if it is still unhandled, and
 * turns to the reminder when there is none. Closing the offer schedules the reminder for a day
 * later, while the preview button opens the customization previewer instead. The boxes leave their
 * results in reminderScheduledTime, inGameNotificationsEnabled and yearLastHandled, which
 * LoadMyData and SaveMyData carry from one session to the next.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// The message boxes of theme events. Each theme is offered at most once a year.
public sealed partial class KRTThemeEvents
{
    private const string CHANGE_BACKGROUND_IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_ChangeBackground_";

    /// <summary>
    /// Offers today's theme event, or else shows the customization reminder if it is due. Returns whether a message box was shown.
    /// </summary>
    public bool AttemptToShowThemeEventMessageBox()
    {
        if (KRTGameManagerBase.instance.isFreshInstall)
            return false;
        DateTime now = KRTDateTime.Now;
        if (GetUnhandledThemeEventForDate(now) is not { } period)
        {
            if (!ShouldShowCustomizationReminder())
                return false;
            ShowCustomizationReminderMessagebox();
            return true;
        }
        // The period is not marked as handled here, so it can still be offered if notifications
        // are turned on again before it ends.
        if (!inGameNotificationsEnabled)
            return false;
        // The dictionary lookup below cannot fail, because IsThemeCurrentlySet returns true only
        // for a title that it found there.
        bool isSet = IsThemeCurrentlySet(period);
        if (isSet)
            Report("IAMBackgroundAlreadySet", themeEventSpecsDict[period.title]);
        else
            ShowThemeEventMessageboxForEventPeriod(period);
        // A theme that was already in use is marked too, so it is not offered later in the same
        // period if the player changes the background.
        MarkEventAsHandledForDate(period, now);
        return !isSet;
    }

    /// <summary>
    /// Neither checks nor marks the period as handled; that is left to the caller. argOnClose runs
    /// from the Close button, not from the preview button.
    /// </summary>
    public void ShowThemeEventMessageboxForEventPeriod(KRTEventPeriod argPeriod, Action? argOnClose = null)
    {
        // eventPeriods and themeEventSpecsDict are filled together, so this fails only for a
        // period that does not come from the current specifications.
        if (!themeEventSpecsDict.TryGetValue(argPeriod.title, out KRTThemeEventSpecification? theme))
        {
            KRTLogger.LogErrorFormat("Unable to locate Theme Event specification for event \"{0}\"", argPeriod.title);
            return;
        }
        KRTMessageBoxController box = KRTUIManager.instance.CreateMessageBox();
        box.SetTitle(KRTLocalization.Get(LocKey.KRT.NEW_THEME_TITLE))
            .SetMainText(theme.messageBoxTextKey is { IsValid: true } text
                ? text.Get(KRTGameManagerBase.instance.GetAppTitle()) : KRTLocalization.Get(LocKey.KRT.NEW_THEME_MESSAGE))
            .SetImage(theme.messageBoxImage)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CLOSE), Close, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.PREVIEW), () => MessageboxPreviewThemeFromSpec(theme),
                KRTMessageBoxController.ButtonColor.Blue)
            .SetCheckBox(KRTLocalization.Get(LocKey.KRT.DONT_SHOW_AGAIN), isChecked: false);
        KRTUIManager.instance.ShowMessageBox(box);
        Report("IAMBackground", theme);

        // The checkbox counts as it stands when Close is pressed. The reminder is set after
        // argOnClose, so a callback that unschedules it would be overruled.
        void Close()
        {
            Report("IAMLater", theme);
            if (box.IsChecked)
            {
                inGameNotificationsEnabled = false;
                Report("SeasonalOff");
            }
            argOnClose?.Invoke();
            ScheduleCustomizationReminder();
        }
    }

    public void MessageboxPreviewThemeFromSpec(KRTThemeEventSpecification? argTheme)
    {
        if (argTheme is null)
            return;
        // A theme event has no card face, so the preview keeps the player's current one, or passes
        // 0 if there is none.
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.HolidayTheme, argTheme.backgroundCustomizationId,
            KRTGameLogic.instance.CurrentCardFace?.UniqueId ?? 0, argTheme.cardBackCustomizationId, () => Report("IAMSet", argTheme),
            ShowCustomizationReminderMessagebox);
        Report("IAMPreview", argTheme);
    }

    /// <summary>
    /// An offer closed at 18:00 makes the reminder due from 18:00 the next day, and it stays due
    /// until it is unscheduled.
    /// </summary>
    public bool ShouldShowCustomizationReminder() => reminderScheduledTime != DateTime.MaxValue && reminderScheduledTime <= KRTDateTime.Now;

    /// <summary>
    /// The single button and cancelling both unschedule the reminder. Otherwise its time would stay
    /// in the past and the box would return at the next attempt.
    /// </summary>
    public void ShowCustomizationReminderMessagebox()
    {
        KRTUIManager.instance.ShowMessageBox(KRTUIManager.instance.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.REMINDER_THEME_TITLE)).SetImage(CHANGE_BACKGROUND_IMAGE)
            .SetMainText(KRTLocalization.Get(LocKey.KRT.REMINDER_THEME_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.AWESOME), UnscheduleCustomizationReminder, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false).SetCancelAction(UnscheduleCustomizationReminder));
        Report("IAMBackground");
    }

    public void ScheduleCustomizationReminder() => reminderScheduledTime = KRTDateTime.Now.AddDays(1);

    public void UnscheduleCustomizationReminder() => reminderScheduledTime = DateTime.MaxValue;

    private static void Report(string name, KRTThemeEventSpecification theme)
    {
        if (theme.messageBoxShowEventName.Length > 0)
            Report(name, new Dictionary<string, string> { ["iambackground"] = theme.messageBoxShowEventName });
    }

    /// <summary>
    /// Also serves events that concern no particular theme; these are logged without the name check
    /// above.
    /// </summary>
    private static void Report(string name, Dictionary<string, string>? parameters = null) =>
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name, parameters);
}
