using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>Win better than the player's own average on the day of the goal.</summary>
public abstract class WendrelGoalStatAverage : KRTGoalStatBase
{
    /// <summary>Games that the average needs before it says something.</summary>
    public int requiredAverageRecordNumber;

    protected int average { get; private set; }

    /// <summary>The name of the record, without its way of drawing.</summary>
    protected abstract string recordKey { get; }

    protected abstract string averageKey { get; }

    protected abstract bool IsBetter(KRTGameWonResult result);

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        if (GetRecord() is { } record)
            average = record.intValue;
    }

    public override bool RequirementsForAllowingGoalMet() => GetRecord() is { } record && record.count >= requiredAverageRecordNumber;

    public override bool IsAchieved() => GameLogic.gameInstance?.gameWonResultBase is { } result && IsBetter(result);

    public override void LoadMyData(KRTIStorageReader reader) => average = reader.GetInt(averageKey, 0);

    public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(averageKey, average);

    private KRTStatistics.AverageRecord? GetRecord() => GameLogic.gameInstance?.stats?.GetAverageRecord(
        WendrelStatistics.GetKeyForDrawType(GameLogic.Settings is { drawOption: DrawOption.DrawThree }, recordKey));
}
