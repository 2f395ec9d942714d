namespace KRT.Common;

/// <summary>A puzzle piece finds its place. A click only hurries it; the puzzle view says when it is over.</summary>
public class KRTPuzzlePieceAwardSequence(KRTGameWonResult result) : KRTWinningSequenceStep
{
    private readonly KRTPuzzleUpdateResult puzzleUpdateResult = result.puzzleResult!;

    private static KRTPuzzleProgressView View => KRTPuzzleManager.instance.puzzleProgressView;

    protected override void Begin() => View.StartPieceAwardAnimationSequence(puzzleUpdateResult, Complete);

    public override float GetDuration() => View.GetPuzzleAwardAnimationDuration();

    public void AdvanceAnimation(bool screenSizeChanged) => View.AdvanceAnimation(screenSizeChanged);
}
