using System.Globalization;
using KRT.Common;

namespace KRT.Goals;

// For the statistics of how goals are liked.
public partial class KRTGoalsManager
{
    private const string EASE_TYPE_PARAMETER = "progression_goaleasetype", BONUS_PARAMETER = "progression_goalscompletedbonus";

    public static void LogGoalAnalyticEvent(string eventName, KRTGoal goal, params ReadOnlySpan<(string? Key, string? Value)> extra) => LogEvent(eventName,
        [("Goal ID", InvariantText(goal.goalID)), ("Difficulty", goal.difficulty.ToString()), (EASE_TYPE_PARAMETER, goal.isEased ? "eased" : "uneased"), .. extra]);

    /// <summary>Adds what the reports of deals and won games say of the goals.</summary>
    public virtual void AddGoalsParameters(Dictionary<string, string> parameters)
    {
        parameters["progression_goalscompletedeasy"] = InvariantText(numGoalsWon[0]);
        parameters["progression_goalscompletedmedium"] = InvariantText(numGoalsWon[1]);
        parameters["progression_goalscompletedhard"] = InvariantText(numGoalsWon[2]);
        parameters["progression_goalscompletedfourthslot"] = InvariantText(numGoalsWon[FOURTH_SLOT_INDEX]);
        parameters["progression_goalsreplaced"] = InvariantText(numTotalGoalsSkipped);
        parameters["progression_goalscompletedtotal"] = InvariantText(numTotalGoalsWon);
        parameters["setting_goalanimations"] = goalAnimationsEnabled.ToString();
        parameters["setting_goalnotifications"] = goalNotificationsEnabled.ToString();
        parameters["progression_goalsxp"] = InvariantText(totalXPEarnedFromGoals);
        parameters[BONUS_PARAMETER] = InvariantText(numTimesBonusEarned);
    }

    private static void LogEvent(string eventName, params ReadOnlySpan<(string? Key, string? Value)> parameters)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in parameters)
        {
            if (key is not null && value is not null)
                texts[key] = value;
        }
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, eventName, texts);
    }

    private static string InvariantText(int number) => number.ToString(CultureInfo.InvariantCulture);
}
