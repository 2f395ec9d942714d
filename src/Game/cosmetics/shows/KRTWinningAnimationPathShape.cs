namespace KRT.Common;

/// <summary>A winning animation: the cards follow a polygon, or a star when the skip count is greater than one.</summary>
public sealed class KRTWinningAnimationPathShape : KRTWinningAnimationPath
{
    private readonly int sideCount;

    public KRTWinningAnimationPathShape(KRTDeck deck, int sideCount, int skipCount, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => (this.sideCount, this.skipCount) = (sideCount, skipCount);

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        path = GenerateCirclePath(sideCount, MathF.PI / 2);
    }
}
