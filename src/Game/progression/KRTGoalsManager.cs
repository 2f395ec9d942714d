using KRT.Common;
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

    /// <summary>Whether the fourth goal's place is in use.</summary>
    public virtual bool hasFourGoals => false;

    /// <summary>Whether goals of an earlier set are still to be replaced before the player's eyes.</summary>
    public virtual bool hasOldGoals => false;

    /// <summary>Whether a toast that tells of new goals is still to come.</summary>
    public bool isNewGoalsToastQueued { get; protected set; }

    /// <summary>A new set of goals has begun.</summary>
    public KRTEvent onNewGoalsReady { get; set; } = new();

    public virtual void EvaluateGoals() { }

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
