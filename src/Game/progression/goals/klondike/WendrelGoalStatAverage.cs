using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>A goal stat for a win that beats the player's average, as it was when the goal was assigned.</summary>
public abstract class WendrelGoalStatAverage : KRTGoalStatBase
{
    /// <summary>The number of games that the average must cover before the goal can be assigned.</summary>
    public int requiredAverageRecordNumber;

    protected int average { get; private set; }

    /// <summary>The key of the statistics record, without its draw type.</summary>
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

    public override bool IsAchieved() => GameLogic.gameInstance.gameWonResultBase is { } result && IsBetter(result);

    public override void LoadMyData(KRTIStorageReader reader) => average = reader.GetInt(averageKey, 0);

    public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(averageKey, average);

    private KRTStatistics.AverageRecord? GetRecord() => GameLogic.gameInstance.stats.GetAverageRecord(
        WendrelStatistics.GetKeyForDrawType(GameLogic.gameInstance.settings.drawOption == DrawOption.DrawThree, recordKey));
}
