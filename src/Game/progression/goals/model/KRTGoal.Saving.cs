/*
 * Saves and restores what a player's copy of a goal has gathered: its state, flags, game count and
 * the data of its stats. Templates are refused with a warning in both directions. Stats are
 * matched by position, so the instance must already have its stats, in the order in which they
 * were saved, before LoadMyData runs.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

public partial class KRTGoal
{
    private const string STATUS_KEY = "Status", NUM_GAMES_WHILE_IN_PROGRESS_KEY = "NumGamesWhileInProg",
        GOAL_EASED_KEY = KRTAnalyticsKeys.GOAL_EASED, IS_FOURTH_SLOT_GOAL_KEY = "IsFourthSlotGoal";

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        if (!IsSaveable())
            return;
        // Sets the field, not currentGoalState, so that loading does not trigger
        // onGoalStateChanged.
        _state = reader.GetEnum(STATUS_KEY, GoalState.InProgress);
        isEased = reader.GetBool(GOAL_EASED_KEY, defaultValue: false);
        numGamesCompletedWhileInProgress = reader.GetInt(NUM_GAMES_WHILE_IN_PROGRESS_KEY, 0);
        isFourthSlotGoal = reader.GetBool(IS_FOURTH_SLOT_GOAL_KEY, defaultValue: false);
        ForEachSavedStat(reader.LoadMyDataWithPrefix);
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        if (!IsSaveable())
            return;
        writer.SetInt(STATUS_KEY, (int)_state);
        writer.SetBool(GOAL_EASED_KEY, isEased);
        writer.SetInt(NUM_GAMES_WHILE_IN_PROGRESS_KEY, numGamesCompletedWhileInProgress);
        writer.SetBool(IS_FOURTH_SLOT_GOAL_KEY, isFourthSlotGoal);
        ForEachSavedStat(writer.SaveMyDataWithPrefix);
    }

    private void ForEachSavedStat(Action<KRTISaveable, string> action)
    {
        for (int i = 0; i < stats.Count; i++)
        {
            // The number is the position in the whole list, including stats that save nothing: if
            // only the first and third have data, the prefixes are "STAT0." and "STAT2.".
            if (stats[i].HasSaveData)
                action(stats[i], string.Create(CultureInfo.InvariantCulture, $"STAT{i}."));
        }
    }

    private bool IsSaveable()
    {
        if (!RuntimeInstance)
            Log.Warning($"LoadMyData was called on a Goal asset ({name}) and not on a runtime instance. This is not allowed.");
        return RuntimeInstance;
    }
}
