namespace KRT.Common;

/// <summary>A puzzle piece finds its place. A click only hurries it; the puzzle view says when it is over.</summary>
public class KRTPuzzlePieceAwardSequence(KRTGameWonResult result) : KRTIWinningSequence
{
    private readonly KRTPuzzleUpdateResult puzzleUpdateResult = result.puzzleResult!;

    public bool canBeSkipped => false;

    public bool canBeAutoSkipped => false;

    private static KRTPuzzleProgressView View => KRTPuzzleManager.instance.puzzleProgressView;

    public void StartSequence(Action? onCompleted) => View.StartPieceAwardAnimationSequence(puzzleUpdateResult, onCompleted);

    public void CancelSequence(bool performCallback, bool immediate) { }

    public void SkipSequence() { }

    public float GetDuration() => View.GetPuzzleAwardAnimationDuration();

    public void DoUpdate(KRTTimeVals timeVals) { }

    public void AdvanceAnimation(bool screenSizeChanged) => View.AdvanceAnimation(screenSizeChanged);
}
