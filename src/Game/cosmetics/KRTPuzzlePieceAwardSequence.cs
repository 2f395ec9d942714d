namespace KRT.Common;

/// <summary>A puzzle piece finds its place.</summary>
public class KRTPuzzlePieceAwardSequence(KRTGameWonResult result) : KRTWinningSequenceStep
{
    public KRTGameWonResult result { get; } = result;

    public virtual void AdvanceAnimation(bool screenSizeChanged) { }
}
