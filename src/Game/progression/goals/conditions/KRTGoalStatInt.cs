using KRT.Common;

namespace KRT.Goals;

/// <summary>
/// A condition that compares a number with a target. Of each game it remembers the highest reading, so that a move taken back or
/// a broken row loses nothing; a progressive one adds the games up.
/// </summary>
public abstract class KRTGoalStatInt : KRTGoalStatBase
{
    private const string STORED_VALUE_KEY = "StoredValue", PENDING_MAX_KEY = "PendingMax";

    /// <summary>The comparison, with the target on its right.</summary>
    public KRTLogicOperatorInt backingLogicalOp = new();

    /// <summary>The text names the target in words.</summary>
    public bool useWrittenOutNumber;

    /// <summary>Only the latest reading counts, not the highest.</summary>
    public bool ignoreMaxValue;

    /// <summary>From earlier games.</summary>
    protected int storedValue { get; set; }

    /// <summary>The best of this game.</summary>
    protected int pendingMaxValue { get; set; }

    /// <summary>The latest reading of this game.</summary>
    protected int pendingValue { get; set; }

    public override int progressMaxVal => backingLogicalOp.storedRhs;

    public override int progressCurVal => GetTotalTrackedValues();

    /// <summary>The target must not be passed, so that a game can fail it.</summary>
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

    /// <summary>The game goes on: what it had brought before the break must not count twice.</summary>
    public override void ResumeSuspendedGoalProgressIfNeeded()
    {
        if (!isProgressive)
        {
            ResetGoalStatProgress();
            return;
        }
        ResetPendingProgress();
        int before = storedValue;
        if (KRTGameLogic.instance is { } logic)
            Evaluate(logic);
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

    /// <summary>Takes a reading and says whether the condition is met.</summary>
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
