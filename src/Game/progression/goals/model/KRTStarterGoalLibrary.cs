namespace KRT.Goals;

/// <summary>The starter goals of a new player, in order. The three lists have the same length.</summary>
public sealed class KRTStarterGoalLibrary
{
    public KRTGoal[] easyGoals = [];
    public KRTGoal[] mediumGoals = [];
    public KRTGoal[] hardGoals = [];

    public KRTStarterGoalLibrary() { }

    /// <summary>Splits the goals by difficulty, keeping their order.</summary>
    public KRTStarterGoalLibrary(KRTGoal[] goals)
    {
        easyGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Easy);
        mediumGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Medium);
        hardGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Hard);
    }

    public int numGoalsPerDifficulty => easyGoals.Length;
}
