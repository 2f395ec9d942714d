/*
 * Hands out each difficulty's starter goals one by one and remembers how far the player has got.
 * GetNextGoal reads the difficulty's index, compares it with the library's common list length,
 * advances it and returns a runtime copy of the template found there. The indexes are the only
 * state that changes and the only data saved; the lists stay in the library.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

/// <summary>Assigns a new player's starter goals in order, separately for each difficulty.</summary>
public sealed class KRTStarterGoalsController(KRTStarterGoalLibrary data) : KRTISaveable
{
    private const string NEXT_EASY_INDEX_KEY = "NextEasyGoalIndex", NEXT_MEDIUM_INDEX_KEY = "NextMediumGoalIndex",
        NEXT_HARD_INDEX_KEY = "NextHardGoalIndex";

    // Keys, indexes and lists are ordered by difficulty.
    private static readonly string[] NEXT_INDEX_KEYS = [NEXT_EASY_INDEX_KEY, NEXT_MEDIUM_INDEX_KEY, NEXT_HARD_INDEX_KEY];
    /// <summary>
    /// The numeric value of GoalDifficulty is the position here, in the keys and in goalLists, so a
    /// reordered enum would pair saved indexes with the wrong lists.
    /// </summary>
    private readonly int[] nextGoals = new int[NEXT_INDEX_KEYS.Length];

    private KRTGoal[][] goalLists => [data.easyGoals, data.mediumGoals, data.hardGoals];

    public bool HasMoreGoalsAvailableForDifficulty(KRTGoal.GoalDifficulty difficulty) =>
        NextGoalForDifficulty(difficulty) < data.numGoalsPerDifficulty;

    /// <summary>
    /// The lowest index decides: with three goals per difficulty, indexes 3, 3 and 2 still leave a
    /// goal, while 3, 3 and 3 leave none.
    /// </summary>
    public bool HasAnyRemainingGoals() => nextGoals.Min() < data.numGoalsPerDifficulty;

    public int NextGoalForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        if (Enum.IsDefined(difficulty))
            return nextGoals[(int)difficulty];
        KRTLogger.LogError("KRTStarterGoalLibrary.nextGoalForDifficulty passed invalid difficulty");
        // The largest int fails the "less than the list length" tests, so an invalid difficulty
        // counts as having no goals left.
        return int.MaxValue;
    }

    /// <summary>Returns null when all have been assigned, or if the next one is missing from its list.</summary>
    public KRTGoal? GetNextGoal(KRTGoal.GoalDifficulty difficulty)
    {
        int index = NextGoalForDifficulty(difficulty);
        if (index >= data.numGoalsPerDifficulty || GetDataArrayForDifficulty(difficulty) is not { } goals)
            return null;
        // Advancing before the lookup uses up a missing entry too. If the easy list has three
        // goals and the medium list two, medium index 2 passes the length test, finds nothing, is
        // logged and becomes 3, so the next call ends quietly instead of repeating the error.
        IncrementNextGoalForDifficulty(difficulty);
        if (goals.ElementAtOrDefault(index) is { } template)
            return KRTGoalLibrary.CreateRuntimeGoalFromTemplate(template);
        KRTLogger.LogError(string.Format(
            CultureInfo.InvariantCulture,
            "Starter Goal is missing for {0} Goals at Element {1} - please make sure the starter goal list is configured correctly "
            + "and is not missing any references.",
            difficulty, index));
        return null;
    }

    public KRTGoal[]? GetDataArrayForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        if (Enum.IsDefined(difficulty))
            return goalLists[(int)difficulty];
        KRTLogger.LogError("KRTStarterGoalLibrary.GetDataArrayForDifficulty passed invalid difficulty");
        return null;
    }

    public void IncrementNextGoalForDifficulty(KRTGoal.GoalDifficulty difficulty)
    {
        if (Enum.IsDefined(difficulty))
            nextGoals[(int)difficulty]++;
        else
            KRTLogger.LogError("KRTStarterGoalLibrary.GetNextGoal passed invalid difficulty");
    }

    public void ResetNextGoalIndexes() => Array.Clear(nextGoals);

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        for (int i = 0; i < nextGoals.Length; i++)
            argWriter.SetInt(NEXT_INDEX_KEYS[i], nextGoals[i]);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        for (int i = 0; i < nextGoals.Length; i++)
            nextGoals[i] = argReader.GetInt(NEXT_INDEX_KEYS[i], 0);
    }
}
