using KRT.Common;
using KRT.Goals;

namespace KRT.WeeklyEvents;

/// <summary>The authored data of the weekly events: definitions, goals and objectives.</summary>
public sealed class KRTWeeklyEventsData
{
    /// <summary>The size of each week's block in the full objective list. An event uses the first objectives of its block.</summary>
    public const int NUM_OBJECTIVES_PER_WEEK = 30;

    public const int NUM_WEEKS_IN_YEAR = 53;

    /// <summary>The number of years that the full objective list covers before it wraps around.</summary>
    public const int NUM_YEARS_TO_GENERATE = 5;

    /// <summary>Indexed by week of the year, from 0 to 52.</summary>
    public List<KRTWeeklyEventDefinition> eventDefinitions = [];

    public List<KRTGoal> objectiveGoalsLibrary = [];

    /// <summary>Goals that auto-complete would spoil.</summary>
    public List<KRTGoal> objectiveGoalsWithoutAutoComplete = [];

    public KRTWeeklyEventsObjectives? allEventObjectives;

    public List<KRTDealObjective>? GetTutorialDealObjectives() =>
        GetList(
            nameof(GetTutorialDealObjectives), nameof(KRTWeeklyEventsObjectives.tutorialDealObjectives),
            static all => all.tutorialDealObjectives);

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
