using KRT.Common;

namespace KRT.Goals;

/// <summary>The library of goal templates, and the weighted random roll among them.</summary>
public sealed class KRTGoalLibrary
{
    public KRTGoal[] allGoals = [];
    public KRTStarterGoalLibrary starterGoals = new();

    /// <summary>Rolls a goal for one of the three standard slots. Returns null if no goal is eligible.</summary>
    public KRTGoal? RollGoal(KRTGoal.GoalDifficulty difficulty, int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals) =>
        Roll(gamesWon, playerExp, excludedGoals, goal => MatchesRequiredDifficulty(goal, difficulty));

    public KRTGoal? RollFourthSlotGoal(int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals) =>
        Roll(gamesWon, playerExp, excludedGoals, CanBeFourthSlotGoal);

    public KRTGoal[] GetGoalsForFilter(Predicate<KRTGoal> filter) => Array.FindAll(allGoals, filter);

    public static KRTGoal CreateRuntimeGoalFromTemplate(KRTGoal template) => template.CreateRuntimeInstance();

    /// <summary>Creates the instance for a saved goal. Returns null if its template no longer exists.</summary>
    public KRTGoal? CreateGoalInstanceForName(string name)
    {
        ReadOnlySpan<KRTGoal[]> lists = [allGoals, starterGoals.easyGoals, starterGoals.mediumGoals, starterGoals.hardGoals];
        foreach (KRTGoal[] goals in lists)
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

    /// <summary>Without a maximum, the minimum is ignored too.</summary>
    public static bool HasRequiredXP(KRTGoal goal, uint playerExp) =>
        goal.minExpRequired < 0 || goal.maxExpRequired <= 0 || (playerExp >= goal.minExpRequired && playerExp < goal.maxExpRequired);

    public static bool IsGoalValidForSettings(KRTGoal goal) => goal.IsGoalValidForSettings();

    public static bool CanBeFourthSlotGoal(KRTGoal goal) => goal.canBeFourthSlotGoal;

    private KRTGoal? Roll(int gamesWon, uint playerExp, IReadOnlyCollection<int>? excludedGoals, Predicate<KRTGoal> suitsPlace)
    {
        // No short-circuit: a stat may update its own state in RequirementsForAllowingGoalMet, so every test runs for every goal.
        KRTGoal[] eligible = GetGoalsForFilter(goal =>
            !IsGoalExcluded(goal, excludedGoals) & AreAllAdditionalRequirementsMet(goal) & suitsPlace(goal) &
            HasPlayedRequiredNumberOfGames(goal, gamesWon) & HasRequiredXP(goal, playerExp) & IsGoalValidForSettings(goal));
        return eligible.Length == 0 ? null
            : CreateRuntimeGoalFromTemplate(new KRTWeightedList<KRTGoal>(eligible).GetRandomItem(unchecked((int)KRTDateTime.UtcNow.Ticks)));
    }
}
