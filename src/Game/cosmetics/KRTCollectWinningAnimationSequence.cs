namespace KRT.Common;

/// <summary>A card show joins the collection.</summary>
public class KRTCollectWinningAnimationSequence(string animationName) : KRTWinningSequenceStep
{
    public string animationName { get; } = animationName;
}
