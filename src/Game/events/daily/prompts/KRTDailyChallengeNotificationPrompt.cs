/*
 * Shows the offer when the inherited ShouldShow allows it, and turns notifications on if the
 * player accepts and grants permission. The inherited numTimesDisplayed numbers the analytics
 * reports, so the order of reporting and counting matters: AttemptToShow reports before Show
 * counts the showing, OnAccepted afterwards.
 */
using System.Globalization;
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

/// <summary>The prompt that offers, a limited number of times, to turn on daily challenge notifications.</summary>
public sealed class KRTDailyChallengeNotificationPrompt : KRTReminderOffer
{
    protected override bool areRemindersMissing => !KRTDailyChallengesManager.instance.notificationsEnabled;

    public bool AttemptToShow()
    {
        if (!ShouldShow())
            return false;
        // Show has not counted this showing yet, hence the + 1: a stored count of 0 reports
        // "NotificationPrompt1DC".
        ReportShowing(numTimesDisplayed + 1, answer: "");
        Show();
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
        CountAsShown();
    }

    private void OnAccepted()
    {
        KRTDailyChallengesManager.instance.EnableNotifications(static granted =>
        {
            // A refused permission logs no activation; the "Yes" report below is sent whatever the
            // answer.
            if (!granted)
                return;
            KRTAnalyticsManager.instance.LogEvent(
                AnalyticsServices.FlurryAndTD, "TurnedOnDailyNotifications", "Activation Type", "Intro");
        }, onlyEnableIfPermissionGranted: true);
        // The showing is counted by now, so the number matches the earlier report:
        // "NotificationPrompt1DCYes".
        ReportShowing(numTimesDisplayed, answer: "Yes");
    }

    private static void ReportShowing(int showing, string answer) =>
        KRTAnalyticsManager.Report(string.Create(CultureInfo.InvariantCulture, $"NotificationPrompt{showing}DC{answer}"));
}
