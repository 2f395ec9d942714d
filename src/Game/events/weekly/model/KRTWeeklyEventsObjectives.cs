namespace KRT.WeeklyEvents;

/// <summary>The lists of deal objectives for weekly events.</summary>
public sealed class KRTWeeklyEventsObjectives
{
    /// <summary>The objectives of the player's first event.</summary>
    public List<KRTDealObjective> tutorialDealObjectives = [];

    /// <summary>In blocks of thirty, one for each week.</summary>
    public List<KRTDealObjective> allDealObjectives = [];

    /// <summary>Replacements for an objective that was failed twice.</summary>
    public List<KRTDealObjective> easyDealObjectives = [];
}
