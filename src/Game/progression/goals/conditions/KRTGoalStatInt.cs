using KRT.Common;

namespace KRT.Goals;

/// <summary>
/// A goal stat that compares an integer with a target. It keeps each game's highest value, so that an undo or a broken streak loses no
/// progress. A progressive stat adds up the games.
/// </summary>
public abstract class KRTGoalStatInt : KRTGoalStatBase
{
    private const string STORED_VALUE_KEY = "StoredValue", PENDING_MAX_KEY = "PendingMax";

    /// <summary>The comparison, with the target as its right-hand side.</summary>
    public KRTLogicOperatorInt backingLogicalOp = new();

    /// <summary>Whether the description writes the target out in words.</summary>
    public bool useWrittenOutNumber;

    /// <summary>Whether the latest value counts instead of the highest.</summary>
    public bool ignoreMaxValue;

    /// <summary>The total from earlier games.</summary>
    protected int storedValue { get; set; }

    /// <summary>The highest value in this game.</summary>
    protected int pendingMaxValue { get; set; }

    /// <summary>The latest value in this game.</summary>
    protected int pendingValue { get; set; }

    public override int progressMaxVal => backingLogicalOp.storedRhs;

    public override int progressCurVal => GetTotalTrackedValues();

    /// <summary>Whether the target is a maximum, which a game can fail by exceeding it.</summary>
    protected bool isUpperLimit =>
        backingLogicalOp.logicOp is KRTLogicOperatorInt.LogicalOperators.LessThan or KRTLogicOperatorInt.LogicalOperators.LessThanOrEqual;

    public int GetTotalTrackedValues() => storedValue + pendingMaxValue;

    public override bool IsAchieved() => backingLogicalOp.Evaluate(GetTotalTrackedValues());

    public override void EvaluateGameDealt() => ResetPendingProgress();

    public override void GameOver()
    {
        if (isProgressive)
            LockInMaxValueIntoStored();
        else
            ResetGoalStatProgress();
    }

    public override void ResetGoalStatProgress()
    {
        storedValue = 0;
        ResetPendingProgress();
    }

    public override void SuspendGoalProgressIfNeeded() => GameOver();

    /// <summary>The same game continues, so the progress stored at suspension must not count twice.</summary>
    public override void ResumeSuspendedGoalProgressIfNeeded()
    {
        if (!isProgressive)
        {
            ResetGoalStatProgress();
            return;
        }
        ResetPendingProgress();
        int before = storedValue;
        Evaluate(KRTGameLogic.instance);
        storedValue = Math.Max(0, before - pendingMaxValue);
    }

    public override void ImportStatValueFromDealObjective(int value) => backingLogicalOp.storedRhs = value;

    public override void GetDescriptionFormatParams(List<string> parameters) =>
        parameters.Add(FormatNumber(backingLogicalOp.storedRhs, useWrittenOutNumber));

    public override void LoadMyData(KRTIStorageReader reader)
    {
        storedValue = reader.GetInt(STORED_VALUE_KEY, 0);
        pendingMaxValue = reader.GetInt(PENDING_MAX_KEY, 0);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(STORED_VALUE_KEY, storedValue);
        writer.SetInt(PENDING_MAX_KEY, pendingMaxValue);
    }

    protected void SetPendingValue(int value)
    {
        pendingValue = value;
        pendingMaxValue = ignoreMaxValue ? value : Math.Max(pendingMaxValue, value);
    }

    /// <summary>Records a value and returns whether the stat is achieved.</summary>
    protected bool Read(int value)
    {
        SetPendingValue(value);
        return IsAchieved();
    }

    protected void ResetPendingProgress() => pendingMaxValue = pendingValue = 0;

    protected void LockInMaxValueIntoStored()
    {
        storedValue += pendingMaxValue;
        ResetPendingProgress();
    }

    protected override void DetachFromTemplate() =>
        backingLogicalOp = new KRTLogicOperatorInt { logicOp = backingLogicalOp.logicOp, storedRhs = backingLogicalOp.storedRhs };
}
