/*
 * Builds a message box with a refusing and an accepting button, and reports the player's choice to
 * analytics. AttemptToShow applies the inherited ShouldShow check and reports the prompt before it
 * calls Show. Show can also be called directly, which skips both but still counts as a showing.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

/// <summary>The prompt that offers to turn on goal notifications after all of a day's goals were completed.</summary>
public sealed class KRTDailyGoalsNotificationPrompt : KRTReminderOffer
{
    /// <summary>
    /// The order matters: the manager instance is only touched when goals are enabled.
    /// </summary>
    protected override bool areRemindersMissing => KRTGoalsManager.IsGoalsEnabled && !KRTGoalsManager.instance.goalNotificationsEnabled;

    /// <summary>Returns whether the prompt is shown. The callback runs when it closes, and never if it is not shown.</summary>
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
        // Returns without running onClosed and without counting a showing.
        if (!KRTGoalsManager.IsGoalsEnabled)
            return;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_ThumbsUp_")
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_NO), Refuse, KRTMessageBoxController.ButtonColor.Grey)
            .SetCancelAction(Refuse)
            .SetOnDismissedAction(onClosed)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.GOAL_NOTIFICATION_PROMPT_YES),
                static () => KRTGoalsManager.instance.EnableDailyGoalNotifications(
                    static allowed =>
                    {
                        // Acceptance is reported only once notifications are allowed, so pressing
                        // the button and then being denied reports neither yes nor no.
                        if (allowed)
                            KRTAnalyticsManager.Report(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_YES);
                    }, onlyIfPermissionGranted: true),
                KRTMessageBoxController.ButtonColor.Blue));
        CountAsShown();

        // Shared by the first button and the cancel action, so cancelling is reported as a refusal
        // too.
        static void Refuse() => KRTAnalyticsManager.Report(KRTAnalyticsKeys.GOALS_NOTIFICATION_PROMPT_NO);
    }
}
