namespace KRT.Common;

/// <summary>
/// The winning sequence that awards a puzzle piece. A tap only advances the animation; the puzzle view reports when it is complete.
/// </summary>
public class KRTPuzzlePieceAwardSequence(KRTGameWonResult result) : KRTWinningSequenceStep
{
    private readonly KRTPuzzleUpdateResult puzzleUpdateResult = result.puzzleResult!;

    private static KRTPuzzleProgressView View => KRTPuzzleManager.instance.puzzleProgressView;

    protected override void Begin() => View.StartPieceAwardAnimationSequence(puzzleUpdateResult, Complete);

    public override float GetDuration() => View.GetPuzzleAwardAnimationDuration();

    public void AdvanceAnimation(bool screenSizeChanged) => View.AdvanceAnimation(screenSizeChanged);
}
