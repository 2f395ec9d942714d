/*
 * Writes the goals, counters and settings to storage and restores them. Every goal is stored under
 * a prefix for its slot, with its type name beside its own data, so that LoadGoal can create the
 * right object before filling it. SaveMyData and LoadMyData must use the same keys and conditions.
 * Loading follows a fixed order: counters, starter goals and skipped ids come before the current
 * goals, because a goal that cannot be restored is replaced by a new roll that depends on them.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

public partial class KRTGoalsManager
{
    /// <summary>
    /// These texts are the storage format: after renaming one, values saved under the old key are
    /// no longer found. With slot 2 and the type key, the current goal format gives
    /// "KRTGoalsManager.CurrentGoals.Slot2.TypeID".
    /// </summary>
    private const string PREFIX = "KRTGoalsManager.", NOTIFICATION_PROMPT_KEY_PREFIX = "KRTDailyGoalsNotificationPrompt",
        NOTIFICATIONS_KEY = PREFIX + "GoalNotificationsEnabled", ANIMATIONS_KEY = PREFIX + "GoalAnimationsEnabled",
        EVER_SKIPPED_KEY = PREFIX + "HasEverSkippedGoal", TUTORIAL_KEY = "HasEverShownGoalsTutorial",
        REFRESH_DATE_KEY = PREFIX + "RefreshDate",
        STARTER_GOALS_PREFIX = PREFIX + "StarterGoals.", HAS_OLD_GOALS_KEY = PREFIX + "HasOldGoals", BONUS_KEY = "numTimesBonusEarned",
        EXPERIENCE_KEY = "totalXPEarnedFromGoals",
        CURRENT_SLOT_FORMAT = PREFIX + "CurrentGoals.Slot{0}.", OLD_SLOT_FORMAT = PREFIX + "OldGoals.Slot{0}.",
        SKIP_FORMAT = PREFIX + "SkippedGoals.Skip{0}", TYPE_KEY = "TypeID";

    // Indexed by slot.
    private static readonly string[]
        SKIPPED_KEYS = ["numEasyGoalsSkipped", "numMediumGoalsSkipped", "numHardGoalsSkipped", "numFourthSlotGoalsSkipped"],
        WON_KEYS = ["numEasyGoalsWon", "numMediumGoalsWon", "numHardGoalsWon", "numFourthSlotGoalsWon"];

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        reminders.isOn = argReader.GetBool(NOTIFICATIONS_KEY, defaultValue: false);
        goalAnimationsEnabled = argReader.GetBool(ANIMATIONS_KEY, defaultValue: true);
        hasEverSkippedGoal = argReader.GetBool(EVER_SKIPPED_KEY, defaultValue: false);
        for (int i = 0; i < MAX_NUM_GOAL_SLOTS; i++)
        {
            numGoalsSkipped[i] = argReader.GetInt(SKIPPED_KEYS[i], 0);
            numGoalsWon[i] = argReader.GetInt(WON_KEYS[i], 0);
        }
        numTimesBonusEarned = argReader.GetInt(BONUS_KEY, 0);
        totalXPEarnedFromGoals = argReader.GetInt(EXPERIENCE_KEY, 0);
        hasEverShownGoalsTutorial = argReader.GetBool(TUTORIAL_KEY, defaultValue: false);
        argReader.LoadMyDataWithPrefix(starterGoals, STARTER_GOALS_PREFIX);
        notificationPrompt = new KRTDailyGoalsNotificationPrompt();
        argReader.LoadMyDataWithPrefix(notificationPrompt, NOTIFICATION_PROMPT_KEY_PREFIX);
        // The refresh date is written with every save, so its absence means that no goals were
        // saved. The time then becomes now, and the next refresh check rolls the first goals.
        bool hasGoals = argReader.HasKey(REFRESH_DATE_KEY);
        nextGoalRefreshTime = hasGoals ? new DateTime(argReader.GetLong(REFRESH_DATE_KEY, 0)) : KRTDateTime.Now;
        // Moves the time back to the first hour of its day: 05:00 becomes 00:00. Minutes are left
        // as they are.
        if (hasGoals)
            nextGoalRefreshTime = nextGoalRefreshTime.AddHours(-nextGoalRefreshTime.Hour);
        // Relies on the skip counts loaded above. With no skips today the ids are not read, just
        // as SaveMyData does not write them then.
        for (int i = 0; i < MAX_NUM_RECORDED_GOALS_SKIPPED && numTotalGoalsSkipped > 0; i++)
            skippedGoals[i] = argReader.GetInt(Format(SKIP_FORMAT, i), 0);
        if (argReader.GetBool(HAS_OLD_GOALS_KEY, defaultValue: false))
            LoadOldGoals(argReader);
        if (hasGoals)
            LoadCurrentGoals(argReader);
    }

    /// <summary>Saves nothing while goals are not available.</summary>
    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        if (!AreGoalsAvailable())
            return;
        argWriter.SetBool(NOTIFICATIONS_KEY, goalNotificationsEnabled);
        argWriter.SetBool(ANIMATIONS_KEY, goalAnimationsEnabled);
        argWriter.SetBool(EVER_SKIPPED_KEY, hasEverSkippedGoal);
        for (int i = 0; i < MAX_NUM_GOAL_SLOTS; i++)
        {
            argWriter.SetInt(SKIPPED_KEYS[i], numGoalsSkipped[i]);
            argWriter.SetInt(WON_KEYS[i], numGoalsWon[i]);
        }
        argWriter.SetInt(BONUS_KEY, numTimesBonusEarned);
        argWriter.SetInt(EXPERIENCE_KEY, totalXPEarnedFromGoals);
        argWriter.SetBool(TUTORIAL_KEY, hasEverShownGoalsTutorial);
        // Besides holding the time, this key tells LoadMyData that there are current goals to
        // load.
        argWriter.SetLong(REFRESH_DATE_KEY, nextGoalRefreshTime.Ticks);
        argWriter.SaveMyDataWithPrefix(starterGoals, STARTER_GOALS_PREFIX);
        argWriter.SaveMyDataWithPrefix(notificationPrompt, NOTIFICATION_PROMPT_KEY_PREFIX);
        ForEachGoal((goal, slot) => SaveGoal(argWriter, goal, Format(CURRENT_SLOT_FORMAT, slot)));
        argWriter.SetBool(HAS_OLD_GOALS_KEY, hasOldGoals);
        // An empty slot is reported and not written. LoadOldGoals then finds a gap and drops the
        // whole set.
        for (int slot = 0; slot < oldGoals.Length && hasOldGoals; slot++)
        {
            if (oldGoals[slot] is { } goal)
                SaveGoal(argWriter, goal, Format(OLD_SLOT_FORMAT, slot));
            else
                KRTLogger.LogError($"GoalManager - SaveMyData() - OldGoal[{slot}] is null");
        }
        for (int i = 0; i < MAX_NUM_RECORDED_GOALS_SKIPPED && numTotalGoalsSkipped > 0; i++)
            argWriter.SetInt(Format(SKIP_FORMAT, i), skippedGoals[i]);
    }

    /// <summary>Merges the save from another of the player's devices.</summary>
    public virtual void MergeNewDataFromCloud(KRTIStorageReader newData, KRTIStorageReader previousData) =>
        hasEverShownGoalsTutorial |= newData.GetBool(TUTORIAL_KEY, defaultValue: false);

    private void LoadCurrentGoals(KRTIStorageReader reader)
    {
        for (int slot = 0; slot < currentGoals.Length; slot++)
        {
            currentGoals[slot] = LoadGoal(reader, Format(CURRENT_SLOT_FORMAT, slot));
            // The loaded state must survive, so only the handler is attached and BeginGoal is not
            // called. Attaching it after loading also keeps goals that were already achieved from
            // being announced again.
            if (currentGoals[slot] is { } goal)
                goal.onGoalStateChanged += HandleGoalStateChanged;
            else if (RollGoalForIndex(slot) is { } replacement)
                BeginGoal(currentGoals[slot] = replacement);
        }
    }

    // If one old goal cannot be loaded all are dropped, because the goals view would otherwise show a gap.
    private void LoadOldGoals(KRTIStorageReader reader)
    {
        for (int slot = 0; slot < oldGoals.Length; slot++)
        {
            oldGoals[slot] = LoadGoal(reader, Format(OLD_SLOT_FORMAT, slot));
            if (oldGoals[slot] is not null)
                continue;
            // Also destroys the goals already loaded for earlier slots.
            ClearOldGoals();
            return;
        }
    }

    private KRTGoal? LoadGoal(KRTIStorageReader reader, string prefix)
    {
        KRTGoal? goal = goalLibrary.CreateGoalInstanceForName(reader.GetString(prefix + TYPE_KEY, ""));
        if (goal is not null)
            reader.LoadMyDataWithPrefix(goal, prefix);
        return goal;
    }

    private static void SaveGoal(KRTIStorageWriter writer, KRTGoal goal, string prefix)
    {
        // This name is what the library gets back to create the goal, so a renamed goal type can
        // no longer be found from older saves.
        writer.SetString(prefix + TYPE_KEY, goal.name);
        writer.SaveMyDataWithPrefix(goal, prefix);
    }

    private static string Format(string format, int index) => string.Format(CultureInfo.InvariantCulture, format, index);
}
