namespace KRT.Common;

/// <summary>A winning animation: the cards trace a Z, forwards and backwards.</summary>
public sealed class KRTWinningAnimationPathZ : KRTWinningAnimationPath
{
    public KRTWinningAnimationPathZ(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => customPathSkip = [2, 3, -1, -3, 1, -2];

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        path = GenerateCirclePath(4, -MathF.PI / 4, flipY: true);
        // Two vertices are visited twice, with a different next point each time.
        path.Add(path[2]);
        path.Add(path[0]);
    }
}
