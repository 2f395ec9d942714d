namespace KRT.Goals;

/// <summary>The first goals of a new player, in their order. The three lists are equally long.</summary>
public sealed class KRTStarterGoalLibrary
{
    public KRTGoal[] easyGoals = [];
    public KRTGoal[] mediumGoals = [];
    public KRTGoal[] hardGoals = [];

    public KRTStarterGoalLibrary() { }

    /// <summary>Takes each difficulty's goals in the order given.</summary>
    public KRTStarterGoalLibrary(KRTGoal[] goals)
    {
        easyGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Easy);
        mediumGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Medium);
        hardGoals = Array.FindAll(goals, static goal => goal.difficulty == KRTGoal.GoalDifficulty.Hard);
    }

    public int numGoalsPerDifficulty => easyGoals.Length;
}
