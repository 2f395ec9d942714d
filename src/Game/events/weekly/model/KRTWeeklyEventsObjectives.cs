namespace KRT.WeeklyEvents;

/// <summary>The tasks to choose from.</summary>
public sealed class KRTWeeklyEventsObjectives
{
    /// <summary>Of the first event that a player meets.</summary>
    public List<KRTDealObjective> tutorialDealObjectives = [];

    /// <summary>In blocks of thirty, one for each week.</summary>
    public List<KRTDealObjective> allDealObjectives = [];

    /// <summary>In place of a task that was missed twice.</summary>
    public List<KRTDealObjective> easyDealObjectives = [];
}
