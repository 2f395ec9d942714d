/*
 * Supplies the score side of the comparison in the base class, which looks up the average by
 * recordKey and saves its own copy under averageKey.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>Goal stat: win with a higher score than the player's average.</summary>
public sealed class WendrelGoalStatAvgScore : WendrelGoalStatAverage
{
    protected override string recordKey => WendrelStatistics.STAT_AVERAGE_STANDARD_SCORE;

    protected override string averageKey => "GoalAverageScore";

    /// <summary>
    /// Strictly higher: with an average of 500, a score of 500 fails.
    /// </summary>
    protected override bool IsBetter(KRTGameWonResult result) => result.score > average;

    public override void GetDescriptionFormatParams(List<string> parameters) => parameters.Add(FormatNumber(average));

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.Add("Average Score");
}
