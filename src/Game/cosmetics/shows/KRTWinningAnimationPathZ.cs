namespace KRT.Common;

/// <summary>The cards write a Z, forwards and backwards.</summary>
public sealed class KRTWinningAnimationPathZ : KRTWinningAnimationPath
{
    public KRTWinningAnimationPathZ(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect) => customPathSkip = [2, 3, -1, -3, 1, -2];

    public override void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        path = GenerateCirclePath(4, -MathF.PI / 4, flipY: true);
        // Two corners are passed twice, and left another way each time.
        path.Add(path[2]);
        path.Add(path[0]);
    }
}
