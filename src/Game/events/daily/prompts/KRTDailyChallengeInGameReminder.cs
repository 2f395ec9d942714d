/*
 * Decides whether to offer today's challenge in a message box and, when the player accepts, clears
 * the open views and deals it. AttemptToShow asks ShouldShow first, while Show skips those checks
 * when called directly. Show records today's date, which is saved and loaded with the game, so
 * ShouldShow then refuses for the rest of the day. The wording and the dealt challenge both depend
 * on whether today's is already completed.
 */
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

/// <summary>The in-game reminder: offers today's challenge to a player who is in the game before today's notification is due.</summary>
public sealed class KRTDailyChallengeInGameReminder : KRTISaveable
{
    private const string LAST_DISPLAYED_DATE_KEY = "LastDisplayedDate";

    private DateTime lastDisplayedDate;

    public bool ShouldShow()
    {
        DateTime now = KRTDateTime.Now;
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        // With a notification due at 18:00, the reminder can appear up to 18:00 and not later. It
        // is also ruled out if the reminder or the daily challenges UI was already shown today.
        return daily.notificationsEnabled && lastDisplayedDate.Date != now.Date &&
            daily.uiLastShown.Date != now.Date && daily.IsNotificationScheduledForDate(now) && now <= daily.GetNotificationTimeForDate(now);
    }

    public bool AttemptToShow()
    {
        if (!ShouldShow())
            return false;
        Show();
        return true;
    }

    public void Show()
    {
        KRTUIManager ui = KRTUIManager.instance;
        bool isDone = IsTodayDone();
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(
                isDone ? LocKey.KRT.DAILY_CHALLENGE_INTRO_TITLE : LocKey.KRT.DAILY_CHALLENGE_IN_GAME_REMINDER_TITLE))
            .SetMainText(KRTLocalization.Get(
                isDone ? LocKey.KRT.JEWELED_CROWN_PROMPT_TEXT : LocKey.KRT.DAILY_CHALLENGE_IN_GAME_REMINDER_TEXT))
            .SetImage("Message Box Images/img_messagebox_icon_daily_challenges_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_IN_GAME_REMINDER_NO), null, ButtonColor.Grey)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_IN_GAME_REMINDER_YES), Play, ButtonColor.Green));
        // The kind is cleared, leaving a plain calendar day; ShouldShow compares just the date
        // part.
        lastDisplayedDate = DateTime.SpecifyKind(KRTDateTime.Today, DateTimeKind.Unspecified);
    }

    public void SaveMyData(KRTIStorageWriter argWriter) => argWriter.SetDateTime(LAST_DISPLAYED_DATE_KEY, lastDisplayedDate);

    /// <summary>
    /// Without a saved value the date lies in year 1, which cannot equal today, so it does not hold
    /// back the first reminder.
    /// </summary>
    public void LoadMyData(KRTIStorageReader argReader) => lastDisplayedDate = argReader.GetDateTime(LAST_DISPLAYED_DATE_KEY, default);

    // If today's challenge is completed, the last advance day is dealt instead.
    private static void Play()
    {
        KRTUIManager ui = KRTUIManager.instance;
        if (ui.IsResultsUIShowing())
        {
            ui.DismissResultsUI();
            ui.SetUIForAfterGame();
        }
        else
        {
            ui.DismissAllViewsImmediately();
        }
        ui.DealCurrentDailyChallenge(IsTodayDone() ? KRTDailyChallengesArchives.NUM_ADVANCE_DAYS : 0);
    }

    private static bool IsTodayDone() => KRTDailyChallengesManager.instance.archives.HasChallengeBeenCompleted(KRTDateTime.Today);
}
