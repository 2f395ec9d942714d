/*
 * Restricts a goal to the draw, scoring and quick play settings it supports, which the goal
 * library checks for each template during a roll; the flags start as true, so content needs to
 * state only what a goal excludes.
 */
using KRT.Goals;

namespace Wendrel;

/// <summary>A goal with flags for the Klondike settings that it supports.</summary>
public sealed class WendrelGoal : KRTGoal
{
    public bool supportsDraw1 = true;
    public bool supportsDraw3 = true;
    public bool supportsVegasScoring = true;
    public bool supportsNormalScoring = true;
    public bool supportsQuickPlay = true;

    public override bool IsGoalValidForSettings()
    {
        WendrelUserSettings settings = GameLogic.gameInstance.settings;
        bool suitsDraw = settings.drawOption == DrawOption.DrawThree ? supportsDraw3 : supportsDraw1;
        bool suitsScoring = settings.scoringOption == ScoringOption.Vegas ? supportsVegasScoring : supportsNormalScoring;
        return suitsDraw && suitsScoring && (supportsQuickPlay || !settings.quickPlayEnabled) && base.IsGoalValidForSettings();
    }
}
