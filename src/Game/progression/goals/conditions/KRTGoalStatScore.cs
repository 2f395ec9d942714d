using KRT.Common;

namespace KRT.Goals;

/// <summary>Win with a score.</summary>
public sealed class KRTGoalStatScore : KRTGoalStatInt
{
    public override bool EvaluateGameWin(KRTGameLogic logic) => logic.gameWonResultBase is { } result ? Read(result.score) : IsAchieved();

    public override string GetBackingLogicalOpName() => "Score";
}
