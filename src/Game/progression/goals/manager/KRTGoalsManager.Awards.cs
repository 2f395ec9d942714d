using KRT.Common;

namespace KRT.Goals;

// Awards whose experience is added but not yet shown. They are removed only here, each together with its delta in the progression manager.
public partial class KRTGoalsManager
{
    private readonly LinkedList<KRTProgressionDelta> _goalsProgressionDeltas = [];

    /// <summary>The progression deltas earned by goals, in the order in which they are shown.</summary>
    public IReadOnlyCollection<KRTProgressionDelta> goalsProgressionDeltas => _goalsProgressionDeltas;

    /// <summary>Removes the oldest award once it has been shown or skipped.</summary>
    public void SettleNextAward()
    {
        if (_goalsProgressionDeltas.First is not { Value: { } delta })
            return;
        _goalsProgressionDeltas.RemoveFirst();
        KRTProgressionManager.instance.SettleThrough(delta);
    }

    /// <summary>Removes all awards without showing them.</summary>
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
