/*
 * Supplies the move-count side of the comparison in the base class, which reads the average under
 * recordKey and keeps it under averageKey in the goal's saved data.
 */
using System.Globalization;
using KRT.Common;

namespace Wendrel;

/// <summary>Goal stat: win in fewer moves than the player's average.</summary>
public sealed class WendrelGoalStatAvgMoves : WendrelGoalStatAverage
{
    protected override string recordKey => WendrelStatistics.STAT_AVERAGE_MOVES;

    protected override string averageKey => "GoalAverageMoves";

    /// <summary>
    /// Strictly fewer: an average of 120 needs 119 moves or less.
    /// </summary>
    protected override bool IsBetter(KRTGameWonResult result) => result.moves < average;

    public override void GetDescriptionFormatParams(List<string> parameters) =>
        parameters.Add(average.ToString(CultureInfo.InvariantCulture));

    public override void GetStringEditorDisplayParameters(List<string> labels) => labels.Add("Average Moves");
}
