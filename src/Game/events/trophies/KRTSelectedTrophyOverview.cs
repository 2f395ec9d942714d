/*
 * Turns the selected month into a large trophy or a placeholder, with up to three texts. Init must
 * run first, because SetSelectedMonth uses the archives and the date stored there.
 * SetSelectedMonth reads the month's trophy and crowns, ShowTrophy switches between the two trophy
 * widgets, and GetNextTrophyText picks the line about the next trophy. SetText skips missing
 * labels and hides those without a text.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.UI.DailyChallenges;

namespace KRT.UI.TrophyRoom;

/// <summary>Shows the selected month's trophy in large, and how many crowns the next one needs.</summary>
public class KRTSelectedTrophyOverview : Component
{
    private KRTDailyChallengesArchives dailyChallengeArchives = null!;
    private DateTime currDateTime;

    public KRTHotSwapImage trophyHotSwap = null!;
    public KRTTrophyMonthView trophyMonthView = null!;
    public Label? monthYearText;
    public Label? solvedText;
    public Label? numberUntilNextText;
    public SceneObject? earnedTrophyRadialAnimation;

    public void Init(KRTDailyChallengesArchives archives, DateTime now) => (dailyChallengeArchives, currDateTime) = (archives, now);

    public void SetSelectedMonth(int year, Month month)
    {
        // The archives are asked by date, so the first day stands for the month. DateTime throws
        // unless the month's number is 1 to 12.
        var first = new DateTime(year, (int)month, 1);
        TrophyImages image = TrophyImagesMethods.GetTrophyImageType(dailyChallengeArchives.GetCurrentTrophyForMonth(first), selected: true);
        int solved = dailyChallengeArchives.GetNumEarnedCrownsForMonth(first);
        ShowTrophy(image, month);
        SetText(monthYearText, KRTLocalization.Get(
            LocKey.KRT.TROPHY_OVERVIEW_DATE_FORMAT, KRTLocalization.GetMonthName(first.Month, titleCase: true),
            year.ToString(CultureInfo.InvariantCulture)));
        SetText(solvedText, KRTLocalization.Get(
            LocKey.KRT.TROPHY_OVERVIEW_SOLVED_TEXT_FORMAT, solved, dailyChallengeArchives.GetMaxNumCrownsForMonth(first)));
        SetText(numberUntilNextText, GetNextTrophyText(first, image, solved));
    }

    private void ShowTrophy(TrophyImages image, Month month)
    {
        bool hasTrophy = image.IsTrophy();
        // Exactly one of the two widgets is active: the hot swap image for the placeholder, the
        // month view for a real trophy.
        trophyHotSwap.Object.Active = !hasTrophy;
        trophyMonthView.Object.Active = hasTrophy;
        if (earnedTrophyRadialAnimation is not null)
            earnedTrophyRadialAnimation.Active = hasTrophy;
        // The conversion is done only for real trophies, since it logs an error and returns
        // Invalid for other images.
        if (hasTrophy)
            trophyMonthView.LoadTrophy(month, KRTTrophyMonthView.ConvertTrophyImageToViewTime(image), withWreath: true, isDisabled: false);
        else
            trophyHotSwap.SwapTo(image);
    }

    // The text for the next trophy, or that the month closed without one. Null if there is nothing to add to the trophy shown.
    private string? GetNextTrophyText(DateTime month, TrophyImages image, int solved)
    {
        if (!KRTDailyChallengesManager.CanViewMonth(month, currDateTime))
            return image.IsTrophy() ? null : KRTLocalization.Get(LocKey.KRT.NO_TROPHY);
        if (image == TrophyImages.Gold)
            return null;
        KRTDailyChallengeTrophyType next = dailyChallengeArchives.GetNextTrophyForMonth(month);
        // The text gets the crowns still missing, not the full requirement: if the next trophy
        // needs 20 and 12 are earned, it shows 8.
        return KRTLocalization.Get(
            LocKey.KRT.TROPHY_OVERVIEW_UNTIL_NEXT_TROPHY_FORMAT, dailyChallengeArchives.GetNumCrownsNeededForTrophy(next, month) - solved,
            KRTTrophyMonthView.GetNameForTrophyType(KRTTrophyMonthView.ConvertTrophyTypeToViewType(next)));
    }

    private static void SetText(Label? label, string? text)
    {
        if (label is null)
            return;
        // Null hides the label, whereas an empty string would leave it active but blank.
        label.Object.Active = text is not null;
        label.Text = text ?? "";
    }
}
