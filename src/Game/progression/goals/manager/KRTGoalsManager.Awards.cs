using KRT.Common;

namespace KRT.Goals;

// Awards that are paid but not shown yet. Only here do they leave the list, each together with its delta in the progression manager.
public partial class KRTGoalsManager
{
    private readonly LinkedList<KRTProgressionDelta> _goalsProgressionDeltas = [];

    /// <summary>Experience gained by goals, in the order in which the player gets to see it.</summary>
    public IReadOnlyCollection<KRTProgressionDelta> goalsProgressionDeltas => _goalsProgressionDeltas;

    /// <summary>The oldest award has been shown, or skipped.</summary>
    public void SettleNextAward()
    {
        if (_goalsProgressionDeltas.First is not { Value: { } delta })
            return;
        _goalsProgressionDeltas.RemoveFirst();
        KRTProgressionManager.instance.SettleThrough(delta);
    }

    /// <summary>No award will be shown any more.</summary>
    public void SettleAllAwards()
    {
        while (_goalsProgressionDeltas.Count > 0)
            SettleNextAward();
        MarkAllAwardedGoalsAsShown();
    }

    public void MarkAllAwardedGoalsAsShown()
    {
        foreach (KRTGoal goal in currentGoals.Concat(oldGoals).OfType<KRTGoal>())
        {
            if (goal.currentGoalState == KRTGoal.GoalState.Awarded)
                goal.currentGoalState = KRTGoal.GoalState.AwardedAndSeen;
        }
    }
}
