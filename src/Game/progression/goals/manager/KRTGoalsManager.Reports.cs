/*
 * Builds the analytics events of goals and adds the goal totals to events of other parts of the
 * game. LogGoalAnalyticEvent puts the goal's own parameters before the caller's extra ones and
 * passes them to LogEvent, which collects them in a dictionary and sends it. Numbers go through
 * InvariantText, so the texts do not depend on the player's language settings.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

// The analytics events and parameters of goals.
public partial class KRTGoalsManager
{
    public static void LogGoalAnalyticEvent(string eventName, KRTGoal goal, params ReadOnlySpan<(string? Key, string? Value)> extra) =>
        LogEvent(eventName,
        [
            ("Goal ID", InvariantText(goal.goalID)), ("Difficulty", goal.difficulty.ToString()),
            (KRTAnalyticsKeys.GOAL_EASED_TYPE, goal.isEased ? "eased" : "uneased"), .. extra,
        ]);

    /// <summary>Adds the goal parameters to the analytics events of deals and wins.</summary>
    public virtual void AddGoalsParameters(Dictionary<string, string> parameters)
    {
        parameters[KRTAnalyticsKeys.GOALS_NUM_COMPLETED_EASY] = InvariantText(numGoalsWon[0]);
        parameters[KRTAnalyticsKeys.GOALS_NUM_COMPLETED_MEDIUM] = InvariantText(numGoalsWon[1]);
        parameters[KRTAnalyticsKeys.GOALS_NUM_COMPLETED_HARD] = InvariantText(numGoalsWon[2]);
        parameters["progression_goalscompletedfourthslot"] = InvariantText(numGoalsWon[FOURTH_SLOT_INDEX]);
        // Counts today's skips only and drops to 0 with each refresh, unlike the completed goals
        // around it, which are all-time totals.
        parameters[KRTAnalyticsKeys.GOALS_NUM_SKIPPED] = InvariantText(numTotalGoalsSkipped);
        parameters[KRTAnalyticsKeys.GOALS_NUM_COMPLETED_TOTAL] = InvariantText(numTotalGoalsWon);
        parameters[KRTAnalyticsKeys.GOALS_ANIMATION_ENABLED] = goalAnimationsEnabled.ToString();
        parameters[KRTAnalyticsKeys.GOALS_NOTIFICATIONS_ENABLED] = goalNotificationsEnabled.ToString();
        parameters[KRTAnalyticsKeys.GOALS_TOTAL_XP_EARNED_FROM_GOALS] = InvariantText(totalXPEarnedFromGoals);
        parameters[KRTAnalyticsKeys.GOALS_NUM_TIMES_BONUS_AWARDED] = InvariantText(numTimesBonusEarned);
    }

    private static void LogEvent(string eventName, params ReadOnlySpan<(string? Key, string? Value)> parameters)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in parameters)
        {
            // Pairs with a null key or value are left out. When a key occurs twice the later value
            // wins, so an extra parameter can replace one of the standard goal parameters.
            if (key is not null && value is not null)
                texts[key] = value;
        }
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, eventName, texts);
    }

    private static string InvariantText(int number) => number.ToString(CultureInfo.InvariantCulture);
}
