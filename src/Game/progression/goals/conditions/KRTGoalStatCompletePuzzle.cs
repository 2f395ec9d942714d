using KRT.Common;

namespace KRT.Goals;

/// <summary>Goal stat: complete the puzzle. The goal is assigned only when the next win can complete it.</summary>
public sealed class KRTGoalStatCompletePuzzle : KRTGoalStatBase
{
    /// <summary>The day's piece and its bonus piece.</summary>
    private const int PIECES_FOR_A_WIN = 2;

    // The win's own piece is awarded only after the goals have evaluated the win.
    public override bool EvaluateGameWin(KRTGameLogic logic) =>
        logic.currDealBase is { type: not KRTDealBase.Type.Daily } ? DoesNextWinCompletePuzzle() : Evaluate(logic);

    public override bool RequirementsForAllowingGoalMet() => DoesNextWinCompletePuzzle();

    public override void GetStringEditorDisplayParameters(List<string> labels) { }

    private static bool DoesNextWinCompletePuzzle() =>
        KRTPuzzleManager.instance is { currPuzzleProgress: { } progress } puzzles &&
        KRTGameManagerBase.instance.PuzzleFeaturesEnabled() &&
        puzzles.CanAwardNewPieceNow() && progress.GetNumPiecesCompleted() + PIECES_FOR_A_WIN >= progress.numPieces;
}
