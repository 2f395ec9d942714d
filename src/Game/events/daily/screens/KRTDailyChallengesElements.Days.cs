/*
 * Fills one layout with the selected month and day. Refresh redraws what depends on the archives,
 * while SelectDay moves the calendar and then updates the navigation buttons and the day's
 * details. The details compare the day with the current date, so they must be rebuilt when either
 * changes. The play button has two variants, for ordinary and for advance days, and one of them is
 * visible at a time.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI.DailyChallenges;

// Refreshing the month and the details of the selected day.
public partial class KRTDailyChallengesElements
{
    private const float FLASH_INTENSITY = 0.9f, FLASH_CYCLE = 1.5f, FLASH_FULL_TIME = 0.2f;

    /// <summary>Updates the view from the archives.</summary>
    public void Refresh()
    {
        if (dailyChallengeArchives is not { } archives)
            return;
        calendar.Refresh();
        trophyMeter.SetStateImmediate(selectedDay, 0);
        totalCrownsEarnedLabel.Text = ": " + archives.totalChallengesCompleted.ToString("N0", KRTLocalization.currentCulture);
        SetNotificationsToggleChecked(KRTDailyChallengesManager.instance.notificationsEnabled);
        themedElements.SetTheme(selectedDay.Month);
    }

    public void ClearAndRepopulateCalendar()
    {
        // Populate also decides which day icons and spacers are active, which a plain refresh
        // leaves alone.
        calendar.Populate();
        Refresh();
    }

    public void SelectDay(DateTime day)
    {
        // Must come before calendar.SelectDay, while selectedDay is still the old day; afterwards
        // the months would match and the header would keep the old name.
        if (day.Year != selectedDay.Year || day.Month != selectedDay.Month)
        {
            headerLabel.Text = KRTLocalization.GetMonthName(day.Month, titleCase: true);
            if (dailyChallengeArchives is not null)
                trophyMeter.SetStateImmediate(day, 0);
        }
        calendar.SelectDay(day);
        UpdateNavigationButtons();
        RefreshChallengeDetails();
    }

    public void SelectCurrentDay() => SelectDay(Now.Date);

    public void RefreshChallengeDetails() => UpdateChallengeDetails(selectedDay);

    /// <summary>Shows the selected day's date, status and play button.</summary>
    private void UpdateChallengeDetails(DateTime day)
    {
        DateTime today = Now.Date;
        KRTDailyChallengeStatus status = dailyChallengeArchives?.GetStatusForDay(day) ?? KRTDailyChallengeStatus.NeverAttempted;
        // Title case is applied because some cultures write these names in lower case: French
        // "lundi" becomes "Lundi".
        TextInfo words = (KRTLocalization.currentCulture ?? CultureInfo.CurrentCulture).TextInfo;
        weekdayLabel.Text = words.ToTitleCase(day.ToString("dddd", KRTLocalization.currentCulture));
        dateLabel.Text = KRTLocalization.Get(
            LocKey.KRT.MONTH_AND_DATE, words.ToTitleCase(KRTLocalization.GetMonthAbbreviation(day.Month)), day.Day);
        // Past days get no tag, so the label needs texts for just today and the future.
        todayTag.Active = day >= today;
        todayLabel.Text = KRTLocalization.Get(day == today ? LocKey.KRT.DAILY_CHALLENGES_TODAY : LocKey.KRT.DAILY_CHALLENGES_FUTURE);
        // Perfect is tested first, because a perfect day also counts as completed and would
        // otherwise read as solved.
        solvedStateLabel.Text = KRTLocalization.Get(
            status.IsPerfect() ? LocKey.KRT.PERFECT : status.IsCompleted() ? LocKey.KRT.SOLVED : LocKey.KRT.UNSOLVED);
        solvedStateLabel.Color = status.IsOnTime() ? solvedOnTimeLabelColor : Color.White;
        // Completion outranks the date: a day solved late gets the late crown note, whereas an
        // unsolved one is described as today, ahead or late.
        solvedNoteLabel.Text = KRTLocalization.Get(
            status.IsOnTime() ? LocKey.Game.DAILY_CROWN_ON_TIME : status.IsCompleted() ? LocKey.Game.DAILY_CROWN_LATE
            : day == today ? LocKey.Game.DAILY_WIN_TODAY : day > today ? LocKey.Game.DAILY_WIN_AHEAD : LocKey.Game.DAILY_WIN_LATE);
        solvedIcon.SwapTo(status);
        UpdatePlayButtons(day, status);
    }

    private void UpdatePlayButtons(DateTime day, KRTDailyChallengeStatus status)
    {
        // A day that is valid for replay is also offered as a redeal, even when it is not
        // completed.
        bool isAgain = status.IsCompleted() || KRTDailyChallengesManager.instance.DateIsValidReplay(day);
        playButton.label.Text = KRTLocalization.Get(isAgain ? LocKey.KRT.REDEAL : LocKey.KRT.PLAY);
        bool isAdvanceDay = KRTDailyChallengesManager.IsAdvanceDay(day, Now);
        playButtonParent.Active = !isAdvanceDay;
        advancePlayButtonParent.Active = isAdvanceDay;
        if (!isAdvanceDay)
        {
            playButtonFlasher?.SetFlashing(argFlash: true, FLASH_INTENSITY, FLASH_CYCLE, FLASH_FULL_TIME, argBlockFrameRateLimiter: true);
            return;
        }
        advancePlayButton.label.Text = playButton.label.Text;
        // Gives the advance button the same action as the play button; with no action set, its
        // handler stays as it is.
        if (playButtonAction is not null)
            advancePlayButton.Clicked.Set(playButtonAction);
    }
}
