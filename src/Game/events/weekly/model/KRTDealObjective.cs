using System.Globalization;
using KRT.Common;
using KRT.Goals;

namespace KRT.WeeklyEvents;

/// <summary>A deal objective of a weekly event: a numbered deal and the goal to achieve while winning it.</summary>
public sealed class KRTDealObjective : KRTISaveable
{
    private const string DEAL_NUMBER = "DealNumber", GOAL_ID = "GoalId", STAT_VALUE = "StatValue";
    private const int NONE = -1;

    public KRTDealObjective() { }

    /// <summary>Copies everything except the backing goal.</summary>
    public KRTDealObjective(KRTDealObjective other) =>
        (dealNumber, goalId, statValue, name) = (other.dealNumber, other.goalId, other.statValue, other.name);

    public KRTDealObjective(int dealNumber, int goalId, int statValue)
    {
        (this.dealNumber, this.goalId, this.statValue) = (dealNumber, goalId, statValue);
        name = ToString();
    }

    /// <summary>A readable name for content authors.</summary>
    public string name { get; } = "";

    public int dealNumber { get; set; }

    public int goalId { get; private set; }

    /// <summary>Overrides the goal's own target; -1 keeps it.</summary>
    public int statValue { get; private set; } = NONE;

    /// <summary>The runtime goal that tracks the game while the deal is played.</summary>
    public KRTGoal? backingGoal { get; private set; }

    /// <summary>Creates the backing goal, unless it exists already or its template is unknown.</summary>
    public void RetrieveBackingGoal(bool updateStatValue)
    {
        if (!KRTWeeklyEventsManager.IsFeatureAvailable || backingGoal is not null)
            return;
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        if (events.weeklyEventsData.GetObjectiveGoalFromGoalID(goalId) is not { } template)
            return;
        backingGoal = KRTGoalLibrary.CreateRuntimeGoalFromTemplate(template);
        if (statValue == NONE)
            return;
        foreach (KRTGoalStatBase stat in backingGoal.stats.Where(static stat => stat.ShouldUseForGoalProgress))
        {
            if (updateStatValue)
                statValue = events.UpdateDealObjectiveStatValue(backingGoal, statValue);
            stat.ImportStatValueFromDealObjective(statValue);
        }
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(DEAL_NUMBER, dealNumber);
        writer.SetInt(GOAL_ID, goalId);
        writer.SetInt(STAT_VALUE, statValue);
        backingGoal?.SaveMyData(writer);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        dealNumber = reader.GetInt(DEAL_NUMBER, 0);
        goalId = reader.GetInt(GOAL_ID, 0);
        statValue = reader.GetInt(STAT_VALUE, NONE);
        RetrieveBackingGoal(false);
        backingGoal?.LoadMyData(reader);
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"Goal ID: {goalId}, Deal #{dealNumber}{(statValue == NONE ? "" : $", Stat Value: {statValue}")}");
}
