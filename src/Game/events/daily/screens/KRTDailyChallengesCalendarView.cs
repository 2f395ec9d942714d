namespace KRT.UI.DailyChallenges;

/// <summary>The days of one month, of which one is chosen.</summary>
public class KRTDailyChallengesCalendarView : Component
{
    public const int MAX_DAYS_PER_MONTH = 31;

    /// <summary>Also carries the days' toggle group.</summary>
    public LayoutGroup calendarGrid = null!;

    public Template calendarDayTemplate = null!;
}
