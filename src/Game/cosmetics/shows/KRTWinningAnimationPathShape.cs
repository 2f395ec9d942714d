namespace KRT.Common;

/// <summary>The cards run along a polygon; with a step of more than one corner they draw a star.</summary>
public sealed class KRTWinningAnimationPathShape : KRTWinningAnimationPath
{
    private readonly int sideCount;

    public KRTWinningAnimationPathShape(KRTDeck deck, int sideCount, int skipCount, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => (this.sideCount, this.skipCount) = (sideCount, skipCount);

    public override void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        path = GenerateCirclePath(sideCount, MathF.PI / 2);
    }
}
