/*
 * Achieved by a win whose deal is marked as a replay; with no current deal, the base evaluation
 * returns false.
 */
using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: win a replayed deal.</summary>
public sealed class KRTGoalStatWinReplay : KRTGoalStatBase
{
    public override bool EvaluateGameWin(KRTGameLogic logic) => logic.currDealBase?.isDealReplay ?? Evaluate(logic);

    public override void GetStringEditorDisplayParameters(List<string> labels) { }
}
