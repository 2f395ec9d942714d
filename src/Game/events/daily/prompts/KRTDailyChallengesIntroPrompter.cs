/*
 * Shows an invitation once the player has won enough games and daily challenges are unlocked, and
 * stops for good when any challenge has been played. Show moves the next date a week ahead before
 * it opens the box, so the wait applies whichever button is pressed. That date is kept in UTC
 * throughout and is saved. Play closes the views left over from a game and deals the challenge,
 * and each outcome is reported to analytics.
 */
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

/// <summary>Invites players who have won some games to their first daily challenge, once a week until they try one.</summary>
public sealed class KRTDailyChallengesIntroPrompter : KRTISaveable
{
    public const string NEXT_SHOW_DATE_TIME_KEY = "DailyChallengeIntro_StartDate";

    private const int NORMAL_GAMES_WON_REQ = 3, DAYS_BETWEEN_PROMPTS = 7;

    private DateTime nextShowDateTime;

    public bool AttemptToShowDailyChallengeIntroPrompt()
    {
        KRTDailyChallengesManager daily = KRTDailyChallengesManager.instance;
        // The third win is enough, as only counts below 3 are refused, and the prompt is allowed
        // from the exact moment stored in nextShowDateTime.
        if (daily.archives.hasPlayedAnyChallenges || !daily.AreDailyChallengesUnlocked() ||
            KRTGameLogic.instance.statisticsBase.GetNumGamesEverWon() < NORMAL_GAMES_WON_REQ || KRTDateTime.UtcNow < nextShowDateTime)
            return false;
        Show();
        return true;
    }

    /// <summary>
    /// Callable without showing the prompt, to put it off for a week from now.
    /// </summary>
    public void SetNextShowDateTime() => nextShowDateTime = KRTDateTime.UtcNow.AddDays(DAYS_BETWEEN_PROMPTS);

    public void SaveMyData(KRTIStorageWriter argWriter) => argWriter.SetDateTime(NEXT_SHOW_DATE_TIME_KEY, nextShowDateTime);

    /// <summary>
    /// With nothing saved, the current time is used, so the date check does not delay the first
    /// prompt.
    /// </summary>
    public void LoadMyData(KRTIStorageReader argReader) =>
        nextShowDateTime = argReader.GetDateTime(NEXT_SHOW_DATE_TIME_KEY, KRTDateTime.UtcNow);

    private void Show()
    {
        SetNextShowDateTime();
        KRTAnalyticsManager.Report("DailyPromptFirstTime");
        KRTUIManager ui = KRTUIManager.instance;
        // Cancelling the box is reported in the same way as pressing its first button.
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_INTRO_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_INTRO_BODY))
            .SetImage("Message Box Images/img_messagebox_icon_daily_challenges_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_INTRO_NO), Dismiss, ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_INTRO_YES), Play, ButtonColor.Green)
            .SetCancelAction(Dismiss));
    }

    private static void Dismiss() => KRTAnalyticsManager.Report("DailyPromptFirstTime_Dismissed");

    private static void Play()
    {
        KRTAnalyticsManager.Report("DailyPromptFirstTime_Played");
        KRTUIManager ui = KRTUIManager.instance;
        ui.DismissResultsUI();
        ui.DismissWeeklyEventsUI();
        ui.SetUIForAfterGame();
        ui.DealCurrentDailyChallenge(0);
    }
}
