using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: compares the score of a won game with a target.</summary>
public sealed class KRTGoalStatScore : KRTGoalStatInt
{
    public override bool EvaluateGameWin(KRTGameLogic logic) => logic.gameWonResultBase is { } result ? Read(result.score) : IsAchieved();

    public override string GetBackingLogicalOpName() => "Score";
}
