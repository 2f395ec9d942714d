using KRT.Core;

namespace KRT.Goals;

/// <summary>Three tasks a day.</summary>
public abstract class KRTGoalsManager : KRTSingletonManagerBehaviour<KRTGoalsManager>
{
    public static bool IsGoalsEnabled => false;

    public bool goalAnimationsEnabled { get; set; }

    public bool goalNotificationsEnabled { get; protected set; }

    public List<object> goalsProgressionDeltas { get; } = [];

    public virtual void SetGoalAnimationsEnabled(bool enabled) => goalAnimationsEnabled = enabled;

    public virtual void SetGoalNotificationsEnabled(bool enabled) => goalNotificationsEnabled = enabled;

    public abstract void GameDealt();

    public abstract void MoveRecorded();

    public abstract void MovePerformed();

    public abstract void GameWon();

    public abstract void GameLost(bool replayingSameDeal);

    public abstract bool IsAnyGoalAwarded();

    public abstract void MarkAllAwardedGoalsAsShown();

    public virtual void AddGoalsParameters(Dictionary<string, string> parameters) { }

    public virtual void UpdateGameStateForGoalsUnlock() { }
}
