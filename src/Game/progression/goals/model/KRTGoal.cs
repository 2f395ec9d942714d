using System.Globalization;
using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>
/// A goal, such as winning a game with few undos: a description and an ordered list of stats (conditions) that must all be achieved.
/// Templates come from content and never change; the player gets runtime instances, which hold the state and progress.
/// </summary>
public partial class KRTGoal : KRTIWeightedItem, KRTISaveable
{
    public enum GoalState
    {
        New,
        InProgress,

        /// <summary>All stats are achieved; the goal is awarded with the next win.</summary>
        Achieved,

        /// <summary>The experience is added, but the player has not seen the award yet.</summary>
        Awarded,
        AwardedAndSeen,
    }

    public enum GoalDifficulty { Easy, Medium, Hard }

    private GoalState _state;

    /// <summary>A saved goal finds its template by this name.</summary>
    public string name = "";

    public int goalID;
    public GoalDifficulty difficulty;

    /// <summary>The number of wins that a player needs before the goal can be rolled.</summary>
    public int gamesUntilAvailable;

    // The range of total experience in which the goal can be rolled. A negative minimum or a maximum of 0 means no limit.
    public int minExpRequired = -1;
    public int maxExpRequired;

    public int drawWeight = 100;
    public int xpAwarded;

    /// <summary>Extra experience when the goal is in the fourth slot.</summary>
    public int fourthSlotXpBonus;

    /// <summary>Evaluates the goal after a move's cards have changed stacks, instead of when the move is recorded.</summary>
    public bool onlyEvaluatePostMovePerformed;

    public bool onlyEvaluateOnGameOver;
    public bool showProgressBar;
    public bool canBeFourthSlotGoal;

    /// <summary>The description, with a placeholder for each format parameter of the stats.</summary>
    public LocString displayFormatString = new(0);

    /// <summary>The label of the tracked stat, for weekly events, which show its value during play.</summary>
    public LocString trackedStatDisplayName = new(0);

    public virtual int weight => drawWeight;

    /// <summary>In evaluation order. Evaluation stops at the first stat that is not achieved.</summary>
    public List<KRTGoalStatBase> stats { get; internal set; } = [];

    /// <summary>True for a player's copy, false for a template.</summary>
    public bool RuntimeInstance { get; private set; }

    /// <summary>Whether the goal is easier than its slot's difficulty, because the player skipped many.</summary>
    public bool isEased { get; set; }

    public bool isFourthSlotGoal { get; private set; }

    public int numGamesCompletedWhileInProgress { get; set; }

    /// <summary>Triggered whenever <see cref="currentGoalState"/> changes.</summary>
    public KRTEvent<KRTGoal> onGoalStateChanged { get; set; } = new();

    public GoalState currentGoalState
    {
        get => _state;
        set
        {
            if (_state == value)
                return;
            _state = value;
            onGoalStateChanged.Trigger(this);
        }
    }

    public bool isDone => _state is GoalState.Awarded or GoalState.AwardedAndSeen;

    public bool isProgressive => stats.Exists(static stat => stat.isProgressive);

    private KRTGoalStatBase? progressStat => stats.Find(static stat => stat.ShouldUseForGoalProgress);

    /// <param name="alwaysCurrent">Returns the current value even for an achieved goal, instead of its maximum.</param>
    public int GetProgressCurValue(bool alwaysCurrent = false)
    {
        bool isReached = _state is not (GoalState.New or GoalState.InProgress);
        if (progressStat is { } stat)
            return alwaysCurrent || !isReached ? stat.GetGoalStatCurrentProgress() : stat.GetGoalStatMaxProgress();
        return isReached || stats.TrueForAll(static s => s.IsAchieved()) ? 1 : 0;
    }

    public int GetProgressMaxValue() => progressStat?.GetGoalStatMaxProgress() ?? 1;

    public bool HasActiveProgress() => GetProgressCurValue() > 0 || _state == GoalState.Achieved;

    /// <summary>The localized description, with its parameters filled in.</summary>
    public string GetGoalDisplayDescription()
    {
        List<string> parameters = [];
        foreach (KRTGoalStatBase stat in stats)
            stat.GetDescriptionFormatParams(parameters);
        return string.Format(CultureInfo.InvariantCulture, displayFormatString.Get(), [.. parameters]);
    }

    /// <summary>The English format without commas, for export to comma-separated tables.</summary>
    public string GetDisplayFormatForExporting() => displayFormatString.GetEnglish().Replace(",", "", StringComparison.Ordinal);

    public string? GetTrackedStatDisplayName() => trackedStatDisplayName.IsValid ? trackedStatDisplayName.Get() : null;

    /// <summary>Adds a label for each placeholder of the description, for content authors.</summary>
    public void GetInspectorStringParameters(List<string> labels) => stats.ForEach(stat => stat.GetStringEditorDisplayParameters(labels));

    public void DetermineDynamicStatContent() => stats.ForEach(static stat => stat.DetermineDynamicGoalInfo());

    /// <summary>Whether the goal can be achieved with the player's current settings.</summary>
    public virtual bool IsGoalValidForSettings() => true;

    /// <summary>The deals that the goal's stats require.</summary>
    public KRTDealDescription[] GetRequiredDealDescriptions()
    {
        List<KRTDealDescription> required = [];
        foreach (KRTGoalStatBase stat in stats)
        {
            if (stat.GetRequiredDealDescription(out KRTDealDescription description))
                required.Add(description);
        }
        return [.. required];
    }

    public bool MarkGoalAsFourthSlot()
    {
        if (canBeFourthSlotGoal)
            isFourthSlotGoal = true;
        return canBeFourthSlotGoal;
    }

    public T? GetGoalStatOfType<T>() where T : KRTGoalStatBase => stats.OfType<T>().FirstOrDefault();

    public virtual void ResetGoalStats() => stats.ForEach(static stat => stat.ResetGoalStatProgress());

    /// <summary>Creates a runtime instance with its own copies of the stats. A null stat in the template is logged and left out.</summary>
    internal KRTGoal CreateRuntimeInstance()
    {
        var goal = (KRTGoal)MemberwiseClone();
        goal.onGoalStateChanged = new KRTEvent<KRTGoal>();
        goal.RuntimeInstance = true;
        goal.stats = new List<KRTGoalStatBase>(stats.Count);
        for (int i = 0; i < stats.Count; i++)
        {
            if (stats[i] is { } stat)
            {
                goal.stats.Add(stat.CreateRuntimeInstance());
            }
            else
            {
                KRTLogger.LogError(
                    $"Goal Stat MISSING! stat[{i}] on goal \"{name}\" - " +
                    "please make sure the object is configured correctly and is not missing any references.");
            }
        }
        goal.DetermineDynamicStatContent();
        goal.ResetGoalStats();
        return goal;
    }

    /// <summary>Removes all listeners when the goal is discarded.</summary>
    public void Destroy() => onGoalStateChanged = new KRTEvent<KRTGoal>();

    public override string ToString() => $"KRTGoal Name: {name} RuntimeInstance: {RuntimeInstance} Status: {_state}";
}
