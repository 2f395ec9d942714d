/*
 * Adds a month header, a trophy meter and presentation settings to the calendar view. The end-game
 * controller takes the animation settings and target from the layout on display, while the crown
 * sequence prepares each layout with the same day, so that a resize can switch between them.
 */
using KRT.Localization;

namespace KRT.UI.DailyChallenges;

/// <summary>One layout of the small calendar after a win.</summary>
public class KRTDailyChallengesEndGameCalendarElements : KRTDailyChallengesCalendarView, KRTIMultiLayoutElement
{
    public KRTPresentationParams? presentationParams;
    public Transform presentationTarget = null!;
    public Label headerLabel = null!;
    public KRTTrophyMeterView trophyMeter = null!;

    [Unbound("The calendar after a win shows no landscape of its month.")]
    public KRTThemedDailyChallengeUI? themedElements;

    public virtual KRTLayout layoutType { get; set; } = new();

    public Transform GetPresentationTarget() => presentationTarget;

    public KRTPresentationParams? GetPresentationParams() => presentationParams;

    public override void SelectDay(DateTime day)
    {
        base.SelectDay(day);
        headerLabel.Text = KRTLocalization.GetMonthName(day.Month, titleCase: true);
        // Does nothing when no theme component is bound; UnloadResources allows for that as well.
        themedElements?.SetTheme(day.Month);
    }

    public KRTDailyChallengeDayIcon GetDayIconForDate(DateTime day) => GetDayIcon(day);

    public void UnloadResources() => themedElements?.UnloadCurrentTheme();
}
