using KRT.Common;
using KRT.Goals;

namespace KRT.WeeklyEvents;

/// <summary>Everything authored about the weekly events.</summary>
public sealed class KRTWeeklyEventsData
{
    /// <summary>Tasks of a week in the long list, of which an event takes the first ones.</summary>
    public const int NUM_OBJECTIVES_PER_WEEK = 30;

    public const int NUM_WEEKS_IN_YEAR = 53;

    /// <summary>The years that the long list covers; then it begins again.</summary>
    public const int NUM_YEARS_TO_GENERATE = 5;

    /// <summary>By week of the year, from 0 to 52.</summary>
    public List<KRTWeeklyEventDefinition> eventDefinitions = [];

    public List<KRTGoal> objectiveGoalsLibrary = [];

    /// <summary>Goals that a game finishing itself would spoil.</summary>
    public List<KRTGoal> objectiveGoalsWithoutAutoComplete = [];

    public KRTWeeklyEventsObjectives? allEventObjectives;

    public List<KRTDealObjective>? GetTutorialDealObjectives() =>
        GetList(nameof(GetTutorialDealObjectives), nameof(KRTWeeklyEventsObjectives.tutorialDealObjectives), static all => all.tutorialDealObjectives);

    public List<KRTDealObjective>? GetAllDealObjectives() =>
        GetList(nameof(GetAllDealObjectives), nameof(KRTWeeklyEventsObjectives.allDealObjectives), static all => all.allDealObjectives);

    public List<KRTDealObjective>? GetEasyDealObjectives() =>
        GetList(nameof(GetEasyDealObjectives), nameof(KRTWeeklyEventsObjectives.easyDealObjectives), static all => all.easyDealObjectives);

    public KRTGoal? GetObjectiveGoalFromGoalID(int goalId) => goalId < 0 ? null : objectiveGoalsLibrary.Find(goal => goal.goalID == goalId);

    private List<KRTDealObjective>? GetList(string operation, string list, Func<KRTWeeklyEventsObjectives, List<KRTDealObjective>> select)
    {
        if (allEventObjectives is { } all && select(all) is { Count: > 0 } found)
            return found;
        KRTLogger.LogError(allEventObjectives is null
            ? $"{operation}() failed because allEventObjectives is null." : $"{operation}() failed because {list} is an empty list.");
        return null;
    }
}
