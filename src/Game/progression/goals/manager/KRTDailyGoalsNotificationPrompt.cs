using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>Offers to remind of new goals after a day on which all were reached.</summary>
public sealed class KRTDailyGoalsNotificationPrompt : KRTReminderOffer
{
    protected override bool areRemindersMissing => KRTGoalsManager.IsGoalsEnabled && !KRTGoalsManager.instance.goalNotificationsEnabled;

    /// <summary>Says whether the prompt is shown. Only then does the action run, when it closes.</summary>
    public bool AttemptToShow(Action? onClosed)
    {
        if (!ShouldShow())
            return false;
        KRTAnalyticsManager.Report(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT);
        Show(onClosed);
        return true;
    }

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
                            KRTAnalyticsManager.Report(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_YES);
                    }, onlyIfPermissionGranted: true),
                KRTMessageBoxController.ButtonColor.Blue));
        CountAsShown();

        static void Refuse() => KRTAnalyticsManager.Report(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_NO);
    }
}
