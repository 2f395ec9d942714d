using KRT.Common;

namespace KRT.Goals;

/// <summary>Complete the picture that comes together piece by piece. The goal comes when the next win can do it.</summary>
public sealed class KRTGoalStatCompletePuzzle : KRTGoalStatBase
{
    /// <summary>The day's piece and its bonus.</summary>
    private const int PIECES_FOR_A_WIN = 2;

    // The win's own piece is awarded after the goals have heard of the win.
    public override bool EvaluateGameWin(KRTGameLogic logic) =>
        logic.currDealBase is { type: not KRTDealBase.Type.Daily } ? DoesNextWinCompletePuzzle() : Evaluate(logic);

    public override bool RequirementsForAllowingGoalMet() => DoesNextWinCompletePuzzle();

    public override void GetStringEditorDisplayParameters(List<string> labels) { }

    private static bool DoesNextWinCompletePuzzle() =>
        KRTGameManagerBase.instance?.PuzzleFeaturesEnabled() == true && KRTPuzzleManager.instance is { currPuzzleProgress: { } progress } puzzles &&
        puzzles.CanAwardNewPieceNow() && progress.GetNumPiecesCompleted() + PIECES_FOR_A_WIN >= progress.numPieces;
}
