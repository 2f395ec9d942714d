/*
 * Supplies the time side of the comparison in the base class, which looks up the average by
 * recordKey and saves its own copy under averageKey.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>Goal stat: win faster than the player's average.</summary>
public sealed class WendrelGoalStatAvgTime : WendrelGoalStatAverage
{
    protected override string recordKey => WendrelStatistics.STAT_AVERAGE_TIME;

    protected override string averageKey => "GoalAverageTime";

    /// <summary>
    /// Strictly less, so a win that takes exactly the average time does not count.
    /// </summary>
    protected override bool IsBetter(KRTGameWonResult result) => result.time < average;

    public override void GetDescriptionFormatParams(List<string> parameters) => parameters.Add(KRTUtil.GetUserFriendlyTimeString(average));

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.Add("Average Time");
}
