/*
 * Turns a relative number of levels into an absolute target when the runtime goal is created, then
 * compares the player's current level with it on each check. Progress is shown as 0 or 1, not as
 * levels gained.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: reach a level, relative to the player's level when the goal was assigned.</summary>
public sealed class KRTGoalStatLevel : KRTGoalStatBase
{
    private const string LEVEL_GOAL = "LEVEL GOAL";

    public int numberOfLevelsToEarn;

    private int levelGoal = 1;

    public override int progressMaxVal => 1;

    public override int progressCurVal => IsAchieved() ? 1 : 0;

    public override void DetermineDynamicGoalInfo()
    {
        // Without this flag a non-progressive stat reports no save data, and the target can't be
        // recomputed once the player has levelled up.
        saveGoalStatData = true;
        // A player at level 12 with 3 levels to earn gets target 15.
        levelGoal = (int)KRTProgressionManager.instance.GetPlayerLevel() + numberOfLevelsToEarn;
    }

    public override bool IsAchieved() => KRTProgressionManager.instance.GetPlayerLevel() >= levelGoal;

    public override string GetBackingLogicalOpName() => "Level";

    public override void GetDescriptionFormatParams(List<string> parameters) =>
        parameters.Add(levelGoal.ToString(CultureInfo.InvariantCulture));

    public override void LoadMyData(KRTIStorageReader reader) => levelGoal = reader.GetInt(LEVEL_GOAL, 0);

    public override void SaveMyData(KRTIStorageWriter writer) => writer.SetInt(LEVEL_GOAL, levelGoal);
}
