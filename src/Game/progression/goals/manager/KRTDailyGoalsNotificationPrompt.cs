using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>Offers to remind of new goals after a day on which all were reached: a few times in all, and not in the same week.</summary>
public sealed class KRTDailyGoalsNotificationPrompt : KRTISaveable
{
    private const int MAX_NUM_TIMES_SHOWN = 3, MIN_DAYS_BETWEEN_PROMPTS = 7;

    private const string NUM_TIMES_DISPLAYED_KEY = "NumTimesDisplayed", LAST_TIME_DISPLAYED_KEY = "LastTimeDisplayed",
        EARLIEST_DISPLAY_DATE_KEY = "EarliestDisplayDate";

    private int numTimesDisplayed;
    private DateTime lastTimeDisplayed, earliestDisplayDate;

    /// <summary>Says whether the prompt is shown. Only then does the action run, when it closes.</summary>
    public bool AttemptToShow(Action? onClosed)
    {
        if (!ShouldShow())
            return false;
        LogEvent(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT);
        Show(onClosed);
        return true;
    }

    public bool ShouldShow() =>
        KRTGoalsManager.IsGoalsEnabled &&
        ShouldShow(numTimesDisplayed, KRTGoalsManager.instance.goalNotificationsEnabled, KRTDateTime.Now, earliestDisplayDate, lastTimeDisplayed);

    public static bool ShouldShow(int timesShown, bool remindersOn, DateTime now, DateTime earliest, DateTime lastShown) =>
        timesShown < MAX_NUM_TIMES_SHOWN && !remindersOn && now >= earliest && (now - lastShown).TotalDays >= MIN_DAYS_BETWEEN_PROMPTS;

    public void Show(Action? onClosed)
    {
        if (!KRTGoalsManager.IsGoalsEnabled || KRTUIManager.instance is not { } ui)
            return;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_ThumbsUp_")
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_NO), Refuse, KRTMessageBoxController.ButtonColor.Grey)
            .SetCancelAction(Refuse)
            .SetOnDismissedAction(onClosed)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_YES), static () => KRTGoalsManager.instance.EnableDailyGoalNotifications(
                    static allowed =>
                    {
                        if (allowed)
                            LogEvent(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_YES);
                    }, true),
                KRTMessageBoxController.ButtonColor.Blue));
        lastTimeDisplayed = KRTDateTime.Now;
        numTimesDisplayed++;

        static void Refuse() => LogEvent(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_NO);
    }

    /// <summary>Keeps the prompt away until then. An earlier date changes nothing.</summary>
    public void ForbidPromptUntilDate(DateTime date)
    {
        if (date > earliestDisplayDate)
            earliestDisplayDate = date;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(NUM_TIMES_DISPLAYED_KEY, numTimesDisplayed);
        argWriter.SetDateTime(LAST_TIME_DISPLAYED_KEY, lastTimeDisplayed);
        argWriter.SetDateTime(EARLIEST_DISPLAY_DATE_KEY, earliestDisplayDate);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        numTimesDisplayed = argReader.GetInt(NUM_TIMES_DISPLAYED_KEY, 0);
        lastTimeDisplayed = argReader.GetDateTime(LAST_TIME_DISPLAYED_KEY, DateTime.MinValue);
        earliestDisplayDate = argReader.GetDateTime(EARLIEST_DISPLAY_DATE_KEY, DateTime.MinValue);
    }

    private static void LogEvent(string name) => KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, name);
}
