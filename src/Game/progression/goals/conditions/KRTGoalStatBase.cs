using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>
/// One condition of a goal. It is authored with the goal's template, copied with it for a player, and then asked what it makes
/// of the game: at every deal, move, win and loss. A condition overrides only what it needs.
/// </summary>
public abstract class KRTGoalStatBase : KRTISaveable
{
    /// <summary>What the condition counts adds up over several games.</summary>
    public bool isProgressive { get; set; }

    /// <summary>Shows its count as the goal's progress, though it begins anew in each game.</summary>
    public bool useStatProgress { get; set; }

    public bool RuntimeInstance { get; set; }

    /// <summary>Set by conditions that draw something of their own when the goal is made.</summary>
    protected bool saveGoalStatData { get; set; }

    /// <summary>Tells one condition from another.</summary>
    public virtual string name => GetType().Name;

    public bool ShouldUseForGoalProgress => isProgressive || useStatProgress;

    public bool HasSaveData => saveGoalStatData || isProgressive;

    /// <summary>The target.</summary>
    public virtual int progressMaxVal => 0;

    public virtual int progressCurVal => 0;

    /// <summary>Reads the table when the cards of a move have changed piles.</summary>
    public virtual bool requiresPostMoveEvaluation => false;

    /// <summary>Can read a table at rest, without a move.</summary>
    public virtual bool canEvaluateAtAnyPoint => !requiresPostMoveEvaluation;

    /// <summary>Forgets all progress.</summary>
    public virtual void ResetGoalStatProgress() { }

    /// <summary>Reads the current game and says whether the condition is met.</summary>
    public virtual bool Evaluate(KRTGameLogic logic) => IsAchieved();

    public virtual void EvaluateGameDealt() { }

    public virtual bool EvaluateGameWin(KRTGameLogic logic) => Evaluate(logic);

    /// <summary>The game ended without a win.</summary>
    public virtual bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => EvaluateGameLoss(logic);

    public virtual bool EvaluateGameLoss(KRTGameLogic logic) => Evaluate(logic);

    public virtual bool IsAchieved() => false;

    public virtual bool CanBeAchievedThisDeal(KRTGameLogic logic) => true;

    /// <summary>Out of reach for the rest of this game.</summary>
    public virtual bool IsFailed() => false;

    /// <summary>What authors know the compared value by.</summary>
    public virtual string GetBackingLogicalOpName() => "LogicalOp";

    /// <summary>Runs once on a new copy: draws what is left to chance, and looks up the player's own records.</summary>
    public virtual void DetermineDynamicGoalInfo() { }

    /// <summary>The game is over and the goal is not reached: what it has brought is kept or dropped.</summary>
    public virtual void GameOver() { }

    /// <summary>A name for each parameter of <see cref="GetDescriptionFormatParams"/>, in its order.</summary>
    public virtual void GetStringEditorDisplayParameters(List<string> labels) => labels.Add(GetBackingLogicalOpName());

    /// <summary>Adds what the goal's text needs from this condition.</summary>
    public virtual void GetDescriptionFormatParams(List<string> parameters) { }

    /// <summary>The deals to choose from, if the condition is about one.</summary>
    public virtual string GetGameDealList() => "";

    /// <summary>The deal on which a goal with this condition has to be played; false when any will do.</summary>
    public virtual bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        description = new KRTDealDescription(KRTDealBase.Type.Invalid, "");
        return false;
    }

    public virtual int GetGoalStatCurrentProgress() => progressCurVal;

    public virtual int GetGoalStatMaxProgress() => progressMaxVal;

    /// <summary>Whether a goal with this condition may come now. The template is asked.</summary>
    public virtual bool RequirementsForAllowingGoalMet() => true;

    public virtual void SuspendGoalProgressIfNeeded() { }

    public virtual void ResumeSuspendedGoalProgressIfNeeded() { }

    /// <summary>An event sets the target of its own.</summary>
    public virtual void ImportStatValueFromDealObjective(int value) { }

    public virtual void LoadMyData(KRTIStorageReader reader) => Log.Warning(
        "KRTStatBase.LoadMyData() - empty base class implementation called. The stat should override the KRTISaveable interface and not call the base class");

    public virtual void SaveMyData(KRTIStorageWriter writer) => Log.Warning(
        "KRTStatBase.SaveMyData() - empty base class implementation called. The stat should override the KRTISaveable interface and not call the base class");

    internal KRTGoalStatBase CreateRuntimeInstance()
    {
        var copy = (KRTGoalStatBase)MemberwiseClone();
        copy.RuntimeInstance = true;
        copy.DetachFromTemplate();
        return copy;
    }

    /// <summary>Copies what the template and its copy would otherwise share.</summary>
    protected virtual void DetachFromTemplate() { }

    protected static string FormatNumber(int number) => number.ToString("N0", KRTLocalization.currentCulture);

    protected static string FormatNumber(int number, bool writtenOut) =>
        writtenOut ? KRTLocalization.GetWrittenOutFormForInt(number, lowerCase: true) : FormatNumber(number);
}
