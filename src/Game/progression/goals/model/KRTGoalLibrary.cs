using KRT.Common;

namespace KRT.Goals;

/// <summary>All goals that can come, and the draw among them.</summary>
public sealed class KRTGoalLibrary
{
    public KRTGoal[] allGoals = [];
    public KRTStarterGoalLibrary starterGoals = new();

    /// <summary>Draws a goal for one of the three places of the day. Null when no goal suits the player.</summary>
    public KRTGoal? RollGoal(KRTGoal.GoalDifficulty difficulty, int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals) =>
        Roll(gamesWon, playerExp, excludedGoals, goal => MatchesRequiredDifficulty(goal, difficulty));

    public KRTGoal? RollFourthSlotGoal(int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals) =>
        Roll(gamesWon, playerExp, excludedGoals, CanBeFourthSlotGoal);

    public KRTGoal[] GetGoalsForFilter(Predicate<KRTGoal> filter) => Array.FindAll(allGoals, filter);

    public static KRTGoal CreateRuntimeGoalFromTemplate(KRTGoal template) => template.CreateRuntimeInstance();

    /// <summary>For a saved goal. Null when its template is gone.</summary>
    public KRTGoal? CreateGoalInstanceForName(string name)
    {
        foreach (KRTGoal[] goals in (ReadOnlySpan<KRTGoal[]>)[allGoals, starterGoals.easyGoals, starterGoals.mediumGoals, starterGoals.hardGoals])
        {
            if (Array.Find(goals, goal => goal?.name == name) is { } template)
                return CreateRuntimeGoalFromTemplate(template);
        }
        return null;
    }

    public static bool IsGoalExcluded(KRTGoal goal, IReadOnlyCollection<int>? excludedGoals) =>
        excludedGoals?.Contains(goal.goalID) == true;

    public static bool AreAllAdditionalRequirementsMet(KRTGoal goal) =>
        goal.stats.TrueForAll(static stat => stat?.RequirementsForAllowingGoalMet() != false);

    public static bool MatchesRequiredDifficulty(KRTGoal goal, KRTGoal.GoalDifficulty difficulty) => goal.difficulty == difficulty;

    public static bool HasPlayedRequiredNumberOfGames(KRTGoal goal, int gamesWon) => gamesWon >= goal.gamesUntilAvailable;

    /// <summary>A window without an upper end is no window at all.</summary>
    public static bool HasRequiredXP(KRTGoal goal, uint playerExp) =>
        goal.minExpRequired < 0 || goal.maxExpRequired <= 0 || (playerExp >= goal.minExpRequired && playerExp < goal.maxExpRequired);

    public static bool IsGoalValidForSettings(KRTGoal goal) => goal.IsGoalValidForSettings();

    public static bool CanBeFourthSlotGoal(KRTGoal goal) => goal.canBeFourthSlotGoal;

    private KRTGoal? Roll(int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals, Predicate<KRTGoal> suitsPlace)
    {
        // Every test runs for every goal: what a condition is asked for, it may keep in mind.
        KRTGoal[] eligible = GetGoalsForFilter(goal =>
            !IsGoalExcluded(goal, excludedGoals) & AreAllAdditionalRequirementsMet(goal) & suitsPlace(goal) &
            HasPlayedRequiredNumberOfGames(goal, gamesWon) & HasRequiredXP(goal, playerExp) & IsGoalValidForSettings(goal));
        return eligible.Length == 0 ? null
            : CreateRuntimeGoalFromTemplate(new KRTWeightedList<KRTGoal>(eligible).GetRandomItem(unchecked((int)KRTDateTime.UtcNow.Ticks)));
    }
}
