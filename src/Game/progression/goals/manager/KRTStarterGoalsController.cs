using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

/// <summary>Hands out the first goals of a new player in their order, each list on its own.</summary>
public sealed class KRTStarterGoalsController(KRTStarterGoalLibrary data) : KRTISaveable
{
    private const string NEXT_EASY_INDEX_KEY = "NextEasyGoalIndex", NEXT_MEDIUM_INDEX_KEY = "NextMediumGoalIndex", NEXT_HARD_INDEX_KEY = "NextHardGoalIndex";

    private int nextEasyGoal, nextMediumGoal, nextHardGoal;

    public bool HasMoreGoalsAvailableForDifficulty(KRTGoal.GoalDifficulty difficulty) => NextGoalForDifficulty(difficulty) < data.numGoalsPerDifficulty;

    public bool HasAnyRemainingGoals() => Math.Min(nextEasyGoal, Math.Min(nextMediumGoal, nextHardGoal)) < data.numGoalsPerDifficulty;

    public int NextGoalForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        switch (difficulty)
        {
            case KRTGoal.GoalDifficulty.Easy:
                return nextEasyGoal;
            case KRTGoal.GoalDifficulty.Medium:
                return nextMediumGoal;
            case KRTGoal.GoalDifficulty.Hard:
                return nextHardGoal;
            default:
                KRTLogger.LogError("KRTStarterGoalLibrary.nextGoalForDifficulty passed invalid difficulty");
                return int.MaxValue;
        }
    }

    /// <summary>Null when all have been given, or one is missing in its list.</summary>
    public KRTGoal? GetNextGoal(KRTGoal.GoalDifficulty difficulty)
    {
        int index = NextGoalForDifficulty(difficulty);
        if (index >= data.numGoalsPerDifficulty || GetDataArrayForDifficulty(difficulty) is not { } goals)
            return null;
        IncrementNextGoalForDifficulty(difficulty);
        if (goals.ElementAtOrDefault(index) is { } template)
            return KRTGoalLibrary.CreateRuntimeGoalFromTemplate(template);
        KRTLogger.LogError(string.Format(
            CultureInfo.InvariantCulture,
            "Starter Goal is missing for {0} Goals at Element {1} - please make sure the starter goal list is configured correctly and is not missing any references.",
            difficulty, index));
        return null;
    }

    public KRTGoal[]? GetDataArrayForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        switch (difficulty)
        {
            case KRTGoal.GoalDifficulty.Easy:
                return data.easyGoals;
            case KRTGoal.GoalDifficulty.Medium:
                return data.mediumGoals;
            case KRTGoal.GoalDifficulty.Hard:
                return data.hardGoals;
            default:
                KRTLogger.LogError("KRTStarterGoalLibrary.GetDataArrayForDifficulty passed invalid difficulty");
                return null;
        }
    }

    public void IncrementNextGoalForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        switch (difficulty)
        {
            case KRTGoal.GoalDifficulty.Easy:
                nextEasyGoal++;
                break;
            case KRTGoal.GoalDifficulty.Medium:
                nextMediumGoal++;
                break;
            case KRTGoal.GoalDifficulty.Hard:
                nextHardGoal++;
                break;
            default:
                KRTLogger.LogError("KRTStarterGoalLibrary.GetNextGoal passed invalid difficulty");
                break;
        }
    }

    public void ResetNextGoalIndexes() => nextEasyGoal = nextMediumGoal = nextHardGoal = 0;

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(NEXT_EASY_INDEX_KEY, nextEasyGoal);
        argWriter.SetInt(NEXT_MEDIUM_INDEX_KEY, nextMediumGoal);
        argWriter.SetInt(NEXT_HARD_INDEX_KEY, nextHardGoal);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        nextEasyGoal = argReader.GetInt(NEXT_EASY_INDEX_KEY, 0);
        nextMediumGoal = argReader.GetInt(NEXT_MEDIUM_INDEX_KEY, 0);
        nextHardGoal = argReader.GetInt(NEXT_HARD_INDEX_KEY, 0);
    }
}
