using System.Globalization;
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

/// <summary>Asks a few times whether daily reminders are welcome.</summary>
public sealed class KRTDailyChallengeNotificationPrompt : KRTISaveable
{
    private const int MAX_NUM_TIMES_SHOWN = 3, MIN_DAYS_BETWEEN_PROMPTS = 7;
    private const string NUM_TIMES_DISPLAYED_KEY = "NumTimesDisplayed", LAST_TIME_DISPLAYED_KEY = "LastTimeDisplayed",
        EARLIEST_DISPLAY_DATE_KEY = "EarliestDisplayDate";

    private int numTimesDisplayed;
    private DateTime lastTimeDisplayed, earliestDisplayDate;

    public bool ShouldShow()
    {
        DateTime now = KRTDateTime.Now;
        return numTimesDisplayed < MAX_NUM_TIMES_SHOWN && KRTDailyChallengesManager.instance is { notificationsEnabled: false } &&
            now >= earliestDisplayDate && (now - lastTimeDisplayed).TotalDays >= MIN_DAYS_BETWEEN_PROMPTS;
    }

    public bool AttemptToShow()
    {
        if (!ShouldShow())
            return false;
        Show();
        LogEvent("");
        return true;
    }

    public void Show()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_PROMPT_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_ThumbsUp_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_PROMPT_NO), null, ButtonColor.Grey)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_NOTIFICATION_PROMPT_YES), OnAccepted, ButtonColor.Blue));
        lastTimeDisplayed = KRTDateTime.Now;
        numTimesDisplayed++;
    }

    /// <summary>One question at a time: others may keep this one back.</summary>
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
        lastTimeDisplayed = argReader.GetDateTime(LAST_TIME_DISPLAYED_KEY, default);
        earliestDisplayDate = argReader.GetDateTime(EARLIEST_DISPLAY_DATE_KEY, default);
    }

    private void OnAccepted()
    {
        KRTDailyChallengesManager.instance?.EnableNotifications(static granted =>
        {
            if (!granted)
                return;
            KRTAnalyticsManager.instance?.LogEvent(
                AnalyticsServices.FlurryAndTD, "TurnedOnDailyNotifications", "Activation Type", "Intro");
        }, true);
        LogEvent("Yes");
    }

    private void LogEvent(string answer) => KRTAnalyticsManager.instance?.LogEvent(
        AnalyticsServices.FlurryAndTD, string.Create(CultureInfo.InvariantCulture, $"NotificationPrompt{numTimesDisplayed}DC{answer}"));
}
