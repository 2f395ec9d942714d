using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>
/// A goal stat: one condition of a goal. It is authored in the goal's template, copied for the runtime goal, and evaluated at every deal,
/// move, win and loss. A subclass overrides only what it needs.
/// </summary>
public abstract class KRTGoalStatBase : KRTISaveable
{
    /// <summary>Whether the stat's count accumulates over several games.</summary>
    public bool isProgressive { get; set; }

    /// <summary>Whether the count is shown as the goal's progress even though it resets with each game.</summary>
    public bool useStatProgress { get; set; }

    public bool RuntimeInstance { get; set; }

    /// <summary>Set by stats that choose values of their own when the runtime goal is created, which must be saved.</summary>
    protected bool saveGoalStatData { get; set; }

    /// <summary>Identifies the kind of stat.</summary>
    public virtual string name => GetType().Name;

    public bool ShouldUseForGoalProgress => isProgressive || useStatProgress;

    public bool HasSaveData => saveGoalStatData || isProgressive;

    /// <summary>The target value.</summary>
    public virtual int progressMaxVal => 0;

    public virtual int progressCurVal => 0;

    /// <summary>Whether the stat must be evaluated after a move's cards have changed stacks.</summary>
    public virtual bool requiresPostMoveEvaluation => false;

    /// <summary>Whether the stat can be evaluated without a move.</summary>
    public virtual bool canEvaluateAtAnyPoint => !requiresPostMoveEvaluation;

    public virtual void ResetGoalStatProgress() { }

    /// <summary>Evaluates the current game state and returns whether the stat is achieved.</summary>
    public virtual bool Evaluate(KRTGameLogic logic) => IsAchieved();

    public virtual void EvaluateGameDealt() { }

    public virtual bool EvaluateGameWin(KRTGameLogic logic) => Evaluate(logic);

    /// <summary>Called when the game ends without a win.</summary>
    public virtual bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => EvaluateGameLoss(logic);

    public virtual bool EvaluateGameLoss(KRTGameLogic logic) => Evaluate(logic);

    public virtual bool IsAchieved() => false;

    public virtual bool CanBeAchievedThisDeal(KRTGameLogic logic) => true;

    /// <summary>Whether the stat can no longer be achieved in this game.</summary>
    public virtual bool IsFailed() => false;

    /// <summary>A label for the compared value, for content authors.</summary>
    public virtual string GetBackingLogicalOpName() => "LogicalOp";

    /// <summary>Runs once on a new runtime instance, to choose its random values and look up the player's statistics.</summary>
    public virtual void DetermineDynamicGoalInfo() { }

    /// <summary>Called when a game ends with the goal not achieved, to keep or discard that game's progress.</summary>
    public virtual void GameOver() { }

    /// <summary>Adds a label for each parameter of <see cref="GetDescriptionFormatParams"/>, in the same order.</summary>
    public virtual void GetStringEditorDisplayParameters(List<string> labels) => labels.Add(GetBackingLogicalOpName());

    /// <summary>Adds this stat's format parameters for the goal's description.</summary>
    public virtual void GetDescriptionFormatParams(List<string> parameters) { }

    /// <summary>The list of deals to choose from, for a stat that requires a specific deal.</summary>
    public virtual string GetGameDealList() => "";

    /// <summary>Gives the deal that the goal must be played on. Returns false if any deal will do.</summary>
    public virtual bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        description = new KRTDealDescription(KRTDealBase.Type.Invalid, "");
        return false;
    }

    public virtual int GetGoalStatCurrentProgress() => progressCurVal;

    public virtual int GetGoalStatMaxProgress() => progressMaxVal;

    /// <summary>Whether a goal with this stat may be assigned now. Called on the template.</summary>
    public virtual bool RequirementsForAllowingGoalMet() => true;

    public virtual void SuspendGoalProgressIfNeeded() { }

    public virtual void ResumeSuspendedGoalProgressIfNeeded() { }

    /// <summary>Overrides the target with the value of a weekly event's deal objective.</summary>
    public virtual void ImportStatValueFromDealObjective(int value) { }

    public virtual void LoadMyData(KRTIStorageReader reader) => Log.Warning(
        "KRTStatBase.LoadMyData() - empty base class implementation called. " +
        "The stat should override the KRTISaveable interface and not call the base class");

    public virtual void SaveMyData(KRTIStorageWriter writer) => Log.Warning(
        "KRTStatBase.SaveMyData() - empty base class implementation called. " +
        "The stat should override the KRTISaveable interface and not call the base class");

    internal KRTGoalStatBase CreateRuntimeInstance()
    {
        var copy = (KRTGoalStatBase)MemberwiseClone();
        copy.RuntimeInstance = true;
        copy.DetachFromTemplate();
        return copy;
    }

    /// <summary>Copies the objects that a runtime instance would otherwise share with its template.</summary>
    protected virtual void DetachFromTemplate() { }

    protected static string FormatNumber(int number) => number.ToString("N0", KRTLocalization.currentCulture);

    protected static string FormatNumber(int number, bool writtenOut) =>
        writtenOut ? KRTLocalization.GetWrittenOutFormForInt(number, lowerCase: true) : FormatNumber(number);
}
