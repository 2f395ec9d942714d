/*
 * Shows a message box near the end of a month and, when the player accepts, deals an available
 * challenge from the month before. AttemptToShow runs ShouldShow, marks the session flag and calls
 * Show, which stamps lastDayShown. That date is saved and keeps warnings apart across sessions,
 * whereas hasShown is held in memory. Play looks up the day to deal when the button is pressed.
 */
using KRT.Common;
using KRT.Localization;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.UI.Popups;

/// <summary>Warns in the last days of a month that the previous month's challenges are about to expire.</summary>
public sealed class KRTDailyChallengeMonthExpirationNotification : KRTISaveable
{
    private const int MINIMUM_COMPLETED_CHALLENGES_FOR_WARNING = 5, MAX_DAYS_LEFT = 7, MIN_DAYS_BETWEEN_WARNINGS = 10;
    private const string LAST_DAY_SHOWN_KEY = "DAILY_CHALLENGE_EXPIRATION_NOTIFICATION_LAST_SHOWN";

    private DateTime lastDayShown;

    /// <summary>Whether it was shown in this session and on this day.</summary>
    public bool hasShown { get; set; }

    public bool AttemptToShow() => AttemptToShow(KRTDateTime.Now);

    public bool AttemptToShow(DateTime now)
    {
        if (!ShouldShow(now))
            return false;
        // Set here rather than in Show, so a direct call to Show leaves the flag as it was.
        hasShown = true;
        Show();
        return true;
    }

    /// <summary>
    /// In a 31-day month the window opens on the 24th (31 - 24 = 7) and so lasts eight days. The
    /// ten-day gap is longer than that, which limits it to one warning per month end. A missing
    /// manager fails the pattern and gives false, and a gold trophy for last month makes the
    /// warning needless.
    /// </summary>
    public bool ShouldShow(DateTime now) =>
        !hasShown && !KRTGameManagerBase.instance.isFreshInstall &&
        KRTDailyChallengesManager.instance is { archives: var archives } &&
        archives.totalChallengesCompleted >= MINIMUM_COMPLETED_CHALLENGES_FOR_WARNING &&
        DateTime.DaysInMonth(now.Year, now.Month) - now.Day <= MAX_DAYS_LEFT && !KRTUIManager.instance.IsShowingUI<KRTIPopup>() &&
        now - lastDayShown >= TimeSpan.FromDays(MIN_DAYS_BETWEEN_WARNINGS) &&
        archives.GetCurrentTrophyForMonth(now.AddMonths(-1)) != KRTDailyChallengeTrophyType.Gold;

    public void Show()
    {
        DateTime now = lastDayShown = KRTDateTime.Now;
        string lastMonth = KRTLocalization.GetMonthName(now.AddMonths(-1).Month);
        string nextMonth = KRTLocalization.GetMonthName(now.AddMonths(1).Month);
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGES_EXPIRATION_HEADER))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGES_EXPIRATION_MESSAGE, lastMonth, nextMonth))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGES_EXPIRATION_DISMISS_BUTTON), null, ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGES_EXPIRATION_AFFIRM_BUTTON), Play, ButtonColor.Green));
        // Keeps the notification prompt from following this box within a day.
        KRTDailyChallengesManager.instance.notificationPrompt.ForbidPromptUntilDate(now.AddDays(1));
    }

    public void SaveMyData(KRTIStorageWriter argWriter) => argWriter.SetDateTime(LAST_DAY_SHOWN_KEY, lastDayShown);

    public void LoadMyData(KRTIStorageReader argReader) => lastDayShown = argReader.GetDateTime(LAST_DAY_SHOWN_KEY, default);

    private static void Play()
    {
        DateTime lastMonth = KRTDateTime.Now.AddMonths(-1);
        // AddMonths clamps the day, so 31 March still leads to February. If that month has no
        // available day, nothing is dealt.
        if (KRTDailyChallengesManager.instance.archives.GetNextAvailableDailyChallengeDateInMonth(lastMonth) is not { } day)
            return;
        KRTUIManager.instance.DequeueNextToast();
        KRTGameLogic.instance.DealDailyChallenge(day, null);
    }
}
