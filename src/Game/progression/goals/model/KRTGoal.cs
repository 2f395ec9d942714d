using System.Globalization;
using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>
/// One task, such as winning a game with few undos: a text and an ordered list of conditions that all have to hold.
/// Templates come from content and never change; the player gets copies of them, which carry state and progress.
/// </summary>
public partial class KRTGoal : KRTIWeightedItem, KRTISaveable
{
    public enum GoalState
    {
        New,
        InProgress,

        /// <summary>All conditions are met; the reward comes with the next won game.</summary>
        Achieved,

        /// <summary>Rewarded, but the player has not seen it yet.</summary>
        Awarded,
        AwardedAndSeen,
    }

    public enum GoalDifficulty { Easy, Medium, Hard }

    private GoalState _state;

    /// <summary>Saved goals find their template by it.</summary>
    public string name = "";

    public int goalID;
    public GoalDifficulty difficulty;

    /// <summary>Won games that a player needs before the goal can come.</summary>
    public int gamesUntilAvailable;

    // The total experience of players who get the goal. A negative minimum or no maximum means everybody.
    public int minExpRequired = -1;
    public int maxExpRequired;

    public int drawWeight = 100;
    public int xpAwarded;

    /// <summary>Comes on top for the goal of the fourth place.</summary>
    public int fourthSlotXpBonus;

    /// <summary>Looks at the table when the cards of a move have changed piles, not when the move is recorded.</summary>
    public bool onlyEvaluatePostMovePerformed;

    public bool onlyEvaluateOnGameOver;
    public bool showProgressBar;
    public bool canBeFourthSlotGoal;

    /// <summary>What to do, with a place for each parameter of the conditions.</summary>
    public LocString displayFormatString = new(0);

    /// <summary>What is counted, for events that show a number during play.</summary>
    public LocString trackedStatDisplayName = new(0);

    public virtual int weight => drawWeight;

    /// <summary>In the order of their evaluation, which ends at the first one that is not met.</summary>
    public List<KRTGoalStatBase> stats { get; internal set; } = [];

    /// <summary>A copy that a player works on, not a template.</summary>
    public bool RuntimeInstance { get; private set; }

    /// <summary>An easier goal than its place asks for, since the player skipped so many.</summary>
    public bool isEased { get; set; }

    public bool isFourthSlotGoal { get; private set; }

    public int numGamesCompletedWhileInProgress { get; set; }

    /// <summary>Hears of every change of the state.</summary>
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

    /// <param name="alwaysCurrent">Also for a goal that was reached, instead of its maximum.</param>
    public int GetProgressCurValue(bool alwaysCurrent = false)
    {
        bool isReached = _state is not (GoalState.New or GoalState.InProgress);
        if (progressStat is { } stat)
            return alwaysCurrent || !isReached ? stat.GetGoalStatCurrentProgress() : stat.GetGoalStatMaxProgress();
        return isReached || stats.TrueForAll(static s => s.IsAchieved()) ? 1 : 0;
    }

    public int GetProgressMaxValue() => progressStat?.GetGoalStatMaxProgress() ?? 1;

    public bool HasActiveProgress() => GetProgressCurValue() > 0 || _state == GoalState.Achieved;

    /// <summary>What to do, in the player's language.</summary>
    public string GetGoalDisplayDescription()
    {
        List<string> parameters = [];
        foreach (KRTGoalStatBase stat in stats)
            stat.GetDescriptionFormatParams(parameters);
        return string.Format(CultureInfo.InvariantCulture, displayFormatString.Get(), [.. parameters]);
    }

    /// <summary>For tables of goals, in which a comma begins the next column.</summary>
    public string GetDisplayFormatForExporting() => displayFormatString.GetEnglish().Replace(",", "", StringComparison.Ordinal);

    public string? GetTrackedStatDisplayName() => trackedStatDisplayName.IsValid ? trackedStatDisplayName.Get() : null;

    /// <summary>Says to authors what each place of the text is filled with.</summary>
    public void GetInspectorStringParameters(List<string> labels) => stats.ForEach(stat => stat.GetStringEditorDisplayParameters(labels));

    public void DetermineDynamicStatContent() => stats.ForEach(static stat => stat.DetermineDynamicGoalInfo());

    /// <summary>Whether the goal can be reached with the way the player has chosen to play.</summary>
    public virtual bool IsGoalValidForSettings() => true;

    /// <summary>The deals that conditions insist on.</summary>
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

    /// <summary>A copy for a player, with its own conditions. One that the template names but lacks is left out.</summary>
    internal KRTGoal CreateRuntimeInstance()
    {
        var goal = (KRTGoal)MemberwiseClone();
        goal.onGoalStateChanged = new KRTEvent<KRTGoal>();
        goal.RuntimeInstance = true;
        goal.stats = new List<KRTGoalStatBase>(stats.Count);
        for (int i = 0; i < stats.Count; i++)
        {
            if (stats[i] is { } stat)
                goal.stats.Add(stat.CreateRuntimeInstance());
            else
                KRTLogger.LogError($"Goal Stat MISSING! stat[{i}] on goal \"{name}\" - please make sure the object is configured correctly and is not missing any references.");
        }
        goal.DetermineDynamicStatContent();
        goal.ResetGoalStats();
        return goal;
    }

    /// <summary>The goal has left the player's day: nobody hears of it any more.</summary>
    public void Destroy() => onGoalStateChanged = new KRTEvent<KRTGoal>();

    public override string ToString() => $"KRTGoal Name: {name} RuntimeInstance: {RuntimeInstance} Status: {_state}";
}
